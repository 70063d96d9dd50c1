/*
 * Builds the song from a few base lines and then doubles single notes of the tune wherever
 * ToyBoxScore has a toy arrive. Song passes its lines through AddToyInstruments, which calls Notes
 * once for each entry in voices and keeps the phrases that aren't empty. A line's position in the
 * array is the index used to look up its arrivals, so inserting or moving a line shifts the
 * arrivals of those after it. The base lines and voices must stand above Song, because static
 * fields are set in the order in which they are written.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// A march for toys. Each toy has its own instrument, which plays when the toy arrives: a music box for the sweet, horn and
/// clarinet for the bears, a flute for the costume, and a synthesizer for the television.
/// </summary>
public static class ToyBoxSong
{
    /// <summary>
    /// Eight beats, the first two bars of the march. Users append the other two and rely on the
    /// trailing space.
    /// </summary>
    private const string Hop = "D5:.5 E5:.5 D5 B4 G4 E5:.5 F#5:.5 G5 E5 C5 ";

    /// <summary>
    /// Semitones shift the copied note into the toy's register: 12 turns a C5 of the tune into C6,
    /// -12 turns it into C4, and 0 leaves it alone.
    /// </summary>
    private static readonly (char Toy, Instrument Instrument, int Semitones)[] voices =
    [
        (ToyBoxScore.Sweet, MusicBox.At(2.2), 12), (ToyBoxScore.BlueBear, Horn.At(1.9), -12), (ToyBoxScore.PinkBear, Reed.At(1.7), 0),
        (ToyBoxScore.Costume, Flute.At(1.9), 12), (ToyBoxScore.Television, Lead.At(1.6), 0),
    ];

    /// <summary>
    /// The answer lasts four half beats from beat 14, so it ends with the line at 16, while the
    /// tune holds F#5.
    /// </summary>
    private static readonly Line winding = new("G4 A4 B4 D5 C5 E5 D5 B4 A4 B4 C5 E5 D5 F#5:3", "G6 Cmaj7:2 G6:2 Am7 D7")
    {
        Volume = 0.75, Leads = [Marimba.At(0.85), Flute.At(0.6).Low], Pad = Pad.At(0.6), Bass = "1---5---", BassPlayer = Keys.At(3.4),
        Arpeggios = [(Harp.At(0.8), "1.3.2.3.")], Strums = [(Keys.At(0.9), "..x...x.")],
        Beat = [(Drums.SoftKick, "x...x..."), (Drums.Rim, "..x...o.")], Shaker = ",,x,",
        Answer = (Harp, 14, "D5:.5 F#5:.5 A5:.5 D6:.5"),
    };
    /// <summary>
    /// The line ends on G6 instead of D7, so the answer is rewritten with notes of the G chord.
    /// </summary>
    private static readonly Line marching = winding with
    {
        Volume = 0.9, Tune = Hop + "A4 B4:.5 C5:.5 D5 F#5 G5 D5:3", Chords = "G6 Cmaj7 Am7:2 D7:2 G6", SecondVoice = Harp.At(0.7),
        Answer = (Harp, 14, "B4:.5 D5:.5 G5:.5 B5:.5"), Strums = [(Keys.At(1.3), "..x...xo")],
        Beat = [(Drums.SoftKick, "x...x..."), (Drums.Brush, "..X...Xo"), (Drums.Hat, "o,x,o,x,")],
    };
    /// <summary>
    /// Copies marching, so the tune and chords stay unless a line in Song replaces them. The answer
    /// is dropped, not inherited.
    /// </summary>
    private static readonly Line everybody = marching with
    {
        Volume = 1, Leads = [Marimba.At(0.95), Lead.At(0.45)], Velocity = (1.1, 1.2), SecondVoice = Horn.At(0.8), Bass = "1-5-1-57",
        BassPlayer = Bass.At(1.6), Pad = Pad.At(0.8), HasCrash = true, BeatVolume = 1, Answer = null,
        Beat = [(Drums.Kick, "x...x..o"), (Drums.Snare, "..X...X,"), (Drums.Hat, "o,X,o,X,")], Shaker = "x,,,",
    };
    /// <summary>
    /// Starts from winding, not marching, and so keeps the lower volume and has no second voice.
    /// Strums and shaker carry over too.
    /// </summary>
    private static readonly Line haunted = winding with
    {
        Tune = "E5:1.5 F#5:.5 G5 E5 D#5:1.5 E5:.5 F#5 B4 E5:1.5 F#5:.5 G5 B5 F#5 D#5:3", Chords = "Em B7 Em B7",
        Leads = [Glass.At(1.1), Marimba.At(0.6)],
        Velocity = (0.7, 0.9), Bass = "1-------", Arpeggios = [(Harp, "12321232")], Beat = [(Drums.SoftKick, "x...,..."), (Drums.Rim, "......o.")],
        Answer = (Flute, 14, "B5 F#5"),
    };
    /// <summary>
    /// Answer is null because marching's notes of G would clash with the D7 in the last bar.
    /// </summary>
    private static readonly Line channels = marching with
    {
        Tune = "E5:.5 E5:.5 G5 C5:.5 C5:.5 E5 D5:.5 D5:.5 G5 B4:.5 B4:.5 D5 E5:.5 E5:.5 G5 C5:.5 C5:.5 E5 D5 F#5:3", Chords = "Cmaj7 G6 Cmaj7 D7",
        Leads = [Marimba.At(0.8), Harp.At(0.8)], Bass = "1.1.5.5.", RiserBeats = 3, Answer = null,
        Beat = [(Drums.Kick, "x...x..."), (Drums.Clap, "..x...x."), (Drums.Hat, "x.o.x.o.")],
    };
    /// <summary>The hammer comes down on the fourth beat of the first three bars, each time on a higher note.</summary>
    private static readonly Line hammering = marching with
    {
        Tune = "D5 E5 F#5 G5 D5 E5 F#5 A5 D5 E5 F#5 B5 A5 D5:3", Chords = "Gmaj7 D6 Em7 D6", Leads = [Marimba, Horn.At(0.6)], Velocity = (0.8, 1.2),
        Bass = "1.1.1.1.",
        Beat = [(Drums.SoftKick, "x.x.x..."), (Drums.Anvil, "......X."), (Drums.LowTom, "..o.o...")], Answer = null, RiserBeats = 4,
    };
    /// <summary>The march again, with two beats for each toy, in the order in which they came.</summary>
    private static readonly Line tidying = marching with
    {
        Tune = Hop + "A4 B4:.5 C5:.5 D5 F#5 G5 D5 B4 D5 G4:8", Chords = "G6 Cmaj7 Am7:2 D7:2 G",
        Leads = [Marimba.At(0.7)], SecondVoice = Harp, Pad = Pad.At(0.9), Velocity = (1, 0.9), Answer = null,
        ExtraParts =
        [
            (MusicBox.At(2), "D6:.5 E6:.5 D6"), (Horn.At(1.6), "-:2 B4 G4"), (Reed.At(1.4), "-:4 E5:.5 F#5:.5 G5"), (Flute.At(1.5), "-:6 E5 C5"),
            (Lead.At(1.3), "-:8 A4 B4:.5 C5:.5"),
        ],
        Beat = [(Drums.SoftKick, "x...x..."), (Drums.Brush, "..x...x.")],
    };

    public static readonly ShortSong Song = new(132, "G",
        [.. new[]
        {
            winding, marching,
            marching with { Tune = "G4 A4 B4:.5 C5:.5 D5 C5 E5 D5 B4 A4 B4 C5:.5 D5:.5 E5 D5 F#5:3", Chords = winding.Chords, Answer = null },
            everybody with { Tune = Hop + "A4 B4:.5 C5:.5 D5 F#5 G5 G5:3", HasCrash = true },
            haunted, channels, hammering,
            everybody with { Tune = "D5:.5~ E5:.5 D5 B4 G4 E5:.5~ F#5:.5 G5 E5 C5 A4 B4:.5 C5:.5 D5 F#5 G5 D5:3" },
            everybody with
            {
                Tune = "D5:.5~ E5:.5 D5 B4 G4 E5:.5~ F#5:.5 G5 C6 G5 A5:.5 G5:.5 E5 F#5:.5 E5:.5 A5 G5 G5:3", HasCrash = false, RiserBeats = 2,
            },
        }.Select(AddToyInstruments), tidying]);

    /// <summary>When a toy arrives, its instrument plays the tune's note in its own octave.</summary>
    private static Line AddToyInstruments(Line line, int lineIndex) => line with
    {
        ExtraParts = [.. voices.Select(voice => (voice.Instrument, Notes(line.Tune, lineIndex, voice.Toy, voice.Semitones)))
            .Where(static part => part.Item2.Notes.Count > 0)],
    };

    /// <summary>
    /// Finds the tune's note at each arrival of this toy, makes it one beat long even if the tune
    /// has a half beat there, and transposes the result. The phrase keeps the tune's full length. A
    /// note must begin exactly on the arrival's beat: otherwise First throws, and since Song is
    /// built in a static initializer, the class then fails to load. Changing a tune's rhythm
    /// therefore means checking it against ToyBoxScore. A toy with no arrivals gives an empty
    /// phrase, which the caller filters out.
    /// </summary>
    private static Phrase Notes(Phrase tune, int lineIndex, char toy, int semitones) => new Phrase(
        [.. ToyBoxScore.ArrivalsIn(lineIndex).Where(arrival => arrival.Sign == toy)
            .Select(arrival => tune.Notes.First(note => note.Beat == arrival.Beat) with { Beats = 1 })], tune.Beats).Transpose(semitones);
}
