/*
 * Builds four songs as static data from three shared lines of growing size: alone is copied into
 * joined, and joined into everybody, with only the named settings replaced. The songs copy these
 * lines again, adding tunes and chords. FarWind puts one more layer between, a line for each land,
 * which it plays once as it stands and once with a closing tune. Because fields initialise in the
 * order they are written, the shared lines must stay above the lines and songs that use them.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>World 11: hand drums, fast harp arpeggios and a whistle. As companions join on the way, the band grows.</summary>
public static class SeedsSongs
{
    /// <summary>
    /// Makes a pattern of 16 characters fill one bar: 16 × 0.25 = 4 beats. It is set in alone and
    /// reaches the other lines by copying, so a pattern of eight characters would cover only half a
    /// bar here.
    /// </summary>
    private const double QuarterBeat = 0.25;

    /// <summary>A flute with a light accompaniment.</summary>
    private static readonly Line alone = new("F5 A5 C6 A5 G5 F5 D5 C5 D5 F5 G5 A5 G5 C5:3", "F Dm7 Bb6 C7")
    {
        StepBeats = QuarterBeat, Volume = 0.75, Leads = [Flute.At(1.3), Harp.At(0.9).Low], Pad = Pad.At(1.2), Bass = "1-------5-------",
        BassPlayer = Bass.At(1.3), Beat = [(Drums.SoftKick, "x.......o......."), (Drums.LowTom, "..,...o..,....X."), (Drums.Rim, "..,.o.,...,.X.,,")],
        Answer = (Harp, 14, "E5:.25 G5:.25 Bb5:.25 C6:.25 E6:.5"),
    };
    /// <summary>Like <see cref="alone"/>, but with fast harp arpeggios and more drums.</summary>
    private static readonly Line joined = alone with
    {
        Volume = 0.85, Leads = [Flute.At(1.2), Marimba.At(0.8).Low], SecondVoice = Reed.At(0.5), Bass = "1-----1-5-----5-",
        Arpeggios = [(Harp.At(0.8), "1232343212323432")], Answer = null,
        Beat =
        [
            (Drums.Kick, "x.......x....,.."), (Drums.LowTom, "..,...o..,.o..X."), (Drums.HighTom, "....x..,....X.o,"), (Drums.Shaker, ",.X,,.x,,.X,,.xo"),
        ],
    };
    /// <summary>
    /// Keeps the harp arpeggios of joined and adds Strums on top, since Arpeggios is not named
    /// here. Answer stays null from joined as well. The tune it inherits is replaced in every song
    /// line that uses it.
    /// </summary>
    private static readonly Line everybody = joined with
    {
        Volume = 1, Leads = [Flute.At(1.3), Marimba.Low, Lead.At(0.5).Low], SecondVoice = Horn.At(0.8), Velocity = (1.1, 1.2), HasCrash = true,
        BeatVolume = 1,
        Strums = [(Keys, "....x-....x-..x-")],
        Beat =
        [
            (Drums.Kick, "X.....o.x.....o."), (Drums.LowTom, "..,....o..,..o.,"), (Drums.HighTom, "....x..,....X.o,"), (Drums.Clap, "....x.......X..."),
            (Drums.Shaker, ",.X,,.X,,.X,,.Xo"),
        ],
    };

    /// <summary>
    /// Shared by the second and third lines of Dandelion, so a change here alters both. The first
    /// and last lines list their own instruments, with a slightly stronger whistle.
    /// </summary>
    private static readonly Instrument[] whistled = [Whistle.At(1.1), Marimba.At(0.8).Low];

    /// <summary>The seeds of a dandelion set out one by one.</summary>
    public static readonly ShortSong Dandelion = new(132, "F",
        alone with { Leads = [Whistle.At(1.2), Harp.At(0.9).Low] },
        joined with
        {
            Volume = 0.8, Tune = "F5 A5 C6 A5 G5 F5 D5 C5 F5 A5 C6 A5 G5 E5 F5:2", Chords = "F Dm7 F C7:2 F:2", Bass = "1...............",
            Leads = whistled,
            Arpeggios = [], Strums = [(Keys, "X-....o-x-....o-")], Beat = [(Drums.HighTom, "..,.X..,..o.X.o,"), (Drums.Shaker, ",.X,,.x,,.X,,.xo")],
        },
        joined with
        {
            Tune = "F5 A5:.5 Bb5:.5 C6 A5 G5 F5:.5 E5:.5 D5 C5 F5 A5:.5 Bb5:.5 C6 A5 G5 F5:.5 E5:.5 G5:2", Chords = "F Dm7 F C7", RiserBeats = 3,
            Leads = whistled,
        },
        everybody with
        {
            Tune = "F5 A5:.5 Bb5:.5 C6 A5 G5 F5:.5 E5:.5 D5 C5 F5 A5:.5 Bb5:.5 C6 E5 F5:8", Chords = "F Dm7 F:2 C7:2",
            Leads = [Whistle.At(1.2), Marimba.Low, Lead.At(0.5).Low],
        });

    /// <summary>
    /// A phrase that begins higher in each of the first three lines, as more companions join. The fourth line is quieter.
    /// </summary>
    public static readonly ShortSong Updraft = new(132, "Gm",
        alone with
        {
            Tune = "G4 Bb4 D5 G5 F5 D5 Bb4 D5 Eb5 G5 Bb5 G5 A5 F5:3", Chords = "Gm Bb Eb F", Leads = [Harp.At(1.4), Flute.At(0.7)],
            Answer = (MusicBox, 14, "C5:.5 F5:.5 A5:.5 C6:.5"),
        },
        joined with { Volume = 0.75, Tune = "Bb4 D5 F5 Bb5 A5 F5 D5 F5 G5 Bb5 D6 Bb5 C6 A5 F5:2", Chords = "Bb Dm7 Gm F" },
        joined with
        {
            Volume = 0.9, Tune = "D5 G5:.5 A5:.5 Bb5 D6 C6 A5:.5 F5:.5 A5 C6 Bb5 G5:.5 Eb5:.5 G5 Bb5 A5 F#5:.5 A5:.5 D6:2", Chords = "Gm F Eb6 D7",
        },
        alone with
        {
            Tune = "D6 C6:.5 Bb5:.5 G5 D5 Eb5 G5:.5 Bb5:.5 C6 Bb5 A5 G5:.5 F5:.5 D5 F5 G5 A5 F#5:2", Chords = "Gm Cm7 Dm7 D7", RiserBeats = 4,
            Answer = null, Velocity = (0.7, 0.9),
        },
        everybody with { Tune = "G4 Bb4:.5 D5:.5 G5 Bb5 A5 F5:.5 A5:.5 C6 A5 Bb5 G5:.5 Bb5:.5 D6 A5 G5:8", Chords = "Gm F Eb:2 D7:2" });

    /// <summary>
    /// Two bars, or 8 beats, ending in a space so that more notes can be appended. The first and
    /// third lines add 8 beats to reach 16. The last adds 4 and then an E5 of 8 beats, which is why
    /// its chords stop after 12: 4 + 4 + 2 + 2.
    /// </summary>
    private const string Call = "E5:1.5 B5:.5 A5 F#5 G5:1.5 F#5:.5 E5 D5 ";

    /// <summary>Two cranes set out, and three more join them in the second line.</summary>
    public static readonly ShortSong BirdsOfPassage = new(132, "Em",
        alone with { Tune = Call + "C5:1.5 E5:.5 G5 E5 F#5 B4:3", Chords = "Em G C B7", Answer = (Reed, 14, "D#5:.5 F#5:.5 A5:.5 B5:.5") },
        joined with { Volume = 0.75, Tune = "E5 G5 B5 A5 G5 F#5 E5 D5 C5 E5 G5 E5 F#5 D#5 E5:2", Chords = "Em G C B7:2 Em:2" },
        joined with { Tune = Call + "C5:.5 D5:.5 E5 G5 C6 B5 A5:.5 F#5:.5 B5:2", Chords = "Em G C B7", RiserBeats = 3 },
        everybody with { Tune = "B5 G5:.5 E5:.5 G5 B5 A5 F#5:.5 D5:.5 F#5 A5 G5 E5:.5 C5:.5 E5 G5 F#5 A5:.5 F#5:.5 B4:2", Chords = "Em D C B7" },
        everybody with { Tune = Call + "C5:.5 D5:.5 E5 F#5 D#5 E5:8", Chords = "Em G C:2 B7:2", BeatVolume = 1.05 });

    /// <summary>
    /// Four bars of 4 beats in A major that stop on E5 over the E chord, so the tune sounds open
    /// and needs Home to finish it.
    /// </summary>
    private const string Theme = "E5:1.5 F#5:.5 A5 E5 F#5 E5:.5 C#5:.5 B4:2 C#5:1.5 E5:.5 F#5 A5 B5 A5:.5 F#5:.5 E5:2";
    /// <summary>
    /// The answering four bars. They start like Theme, turn to A4 instead of B4 in the second bar,
    /// and end on A4, the home note.
    /// </summary>
    private const string Home = "E5:1.5 F#5:.5 A5 E5 F#5 E5:.5 C#5:.5 A4:2 D5:1.5 E5:.5 F#5 D5 E5 C#5:.5 B4:.5 A4:2";
    /// <summary>
    /// Both come to 16 beats; HomeChords splits its last bar into E:2 and A:2 so that the A chord
    /// arrives with the final A4 of Home.
    /// </summary>
    private const string ThemeChords = "A C#m7 F#m7 E", HomeChords = "A F#m7 D E:2 A:2";
    /// <summary>The tune in half time, for the eight bars over the sea.</summary>
    private const string Wide = "E5:3 F#5 A5:2 E5:2 F#5:2 E5 C#5 B4:4", WideHome = "D5:3 E5 F#5:2 D5:2 E5:2 C#5 B4 A4:4";

    /// <summary>The tune in the rhythm of a city: two beats, then four quick notes.</summary>
    private const string Blocks = "E5 F#5 A5:.5 A5:.5 E5:.5 E5:.5 F#5 E5 C#5:.5 C#5:.5 B4:.5 B4:.5 C#5 E5 F#5:.5 F#5:.5 A5:.5 A5:.5 B5 A5 F#5 E5";
    /// <summary>Leads out of the city, and up into the last key.</summary>
    private const string BlocksAway = "E5 F#5 A5:.5 A5:.5 E5:.5 E5:.5 F#5 E5 C#5:.5 C#5:.5 A4:.5 A4:.5 D5 E5 F#5:.5 F#5:.5 D5:.5 D5:.5 E5 C#5 E5 F#5";
    /// <summary>
    /// Raises Theme from A to B in the last part of FarWind. Only that one line is computed from
    /// it: its chords, the notes of the final line and the closing B chord are already written two
    /// semitones up, for example C#m7 as D#m7. A new value means rewriting those too, and the F#7
    /// before them that leads into B.
    /// </summary>
    private const double LiftSemitones = 2;

    /// <summary>
    /// Answer is cleared because the harp reply of alone contains G5, Bb5 and C6, which fit its own
    /// F major but would clash with this tune in A. It would also start at beat 14, together with
    /// the last E5.
    /// </summary>
    private static readonly Line moss = alone with { Tune = Theme, Chords = ThemeChords, Answer = null };
    /// <summary>
    /// SecondVoice is cleared because joined gives it to the reed, which already leads here. The
    /// second pass fills the place with a harp.
    /// </summary>
    private static readonly Line roofs = joined with
    {
        Tune = Theme, Chords = ThemeChords, Leads = [Reed, Marimba.At(0.6).Low], SecondVoice = null, Bass = "1...5...1...5.7.",
        Arpeggios = [(MusicBox.At(0.5), "..3...4...5...4.")],
        Beat = [(Drums.SoftKick, "x.......x......."), (Drums.Brush, "....x..o....x..o"), (Drums.Rim, "..o...,...o...x.")],
    };
    /// <summary>
    /// Wide moves in notes of up to four beats yet still fills 16, so this land is as long as the
    /// others. The running marimba arpeggio keeps the quick pulse that the tune gives up.
    /// </summary>
    private static readonly Line sea = alone with
    {
        Volume = 0.8, Tune = Wide, Chords = "A F#m7 D E", Leads = [Glass.At(1.2), Marimba.At(0.8)], Bass = "1---------------",
        Arpeggios = [(Marimba.At(0.4), "1.2.3.4.5.4.3.2.")],
        Beat = [(Drums.SoftKick, "x.......o......."), (Drums.Shaker, "x,,,o,,,x,,,o,,,")], Answer = null,
    };
    /// <summary>
    /// Theme keeps its notes, but chords around F# minor replace those in A major and darken it.
    /// The same holds for Home, whose last A4 is also part of the F#m chord.
    /// </summary>
    private static readonly Line kiln = joined with
    {
        Volume = 0.9, Tune = Theme, Chords = "F#m C#m7 D E", Leads = [Reed.At(1.1), Marimba.Low, Horn.At(0.6).Low], Bass = "1..1..1.5..5..1.",
        Arpeggios = [(Harp.At(0.7), "1.3.2.3.1.3.2.4.")],
        Beat = [(Drums.Kick, "x.....x.x......."), (Drums.Anvil, "....x.......x..o"), (Drums.Hat, "x.o.x.o.x.o.x.o."), (Drums.LowTom, "...o..,....o..o.")],
    };
    /// <summary>
    /// The quietest land, with a Volume of 0.65 and a lower Velocity. Neither carries over into
    /// street, which is copied from joined and not from this line.
    /// </summary>
    private static readonly Line snow = alone with
    {
        Volume = 0.65, Tune = Theme, Chords = ThemeChords, Leads = [MusicBox.At(1.5), Glass.At(0.7).Low], Velocity = (0.6, 0.8),
        Bass = "1---------------",
        Arpeggios = [(Harp.At(0.9), "1...3...2...4...")], Beat = [(Drums.SoftKick, "x.......,......."), (Drums.Brush, "....o.......o...")],
        Answer = null,
    };
    /// <summary>
    /// Blocks follows the same four chords as Theme, one bar each. The harp arpeggios of joined
    /// have to be emptied by name to make room for the strummed keys.
    /// </summary>
    private static readonly Line street = joined with
    {
        Volume = 0.95, Tune = Blocks, Chords = ThemeChords, Leads = [Lead, Marimba.At(0.7), Marimba.At(0.6).Low], SecondVoice = Harp.At(0.8),
        Bass = "1.1.1.8.1.1.5.1.",
        Arpeggios = [], Strums = [(Keys.At(1.2), "..x-..x-..x-.xx-")],
        Beat = [(Drums.Kick, "x...x...x...x..."), (Drums.Snare, "....x.......x..,"), (Drums.Clap, "....x.......x..."), (Drums.Hat, "o,X,o,X,o,X,o,X,")],
    };

    /// <summary>11-X: one tune for all the lands, eight bars each, with the instruments of that land.</summary>
    public static readonly ShortSong FarWind = new(132, "B",
        moss,
        moss with { Tune = Home, Chords = HomeChords, Arpeggios = [(Harp.At(0.7), "1232343212323432")], Volume = 0.8 },
        roofs,
        roofs with { Tune = Home, Chords = HomeChords, SecondVoice = Harp.At(0.7) },
        sea,
        sea with { Tune = WideHome, Chords = "D Bm7 E A", RiserBeats = 4 },
        kiln,
        kiln with { Tune = Home, Chords = "F#m D Bm7 C#m7:2 F#m:2" },
        snow,
        snow with { Tune = Home, Chords = HomeChords, RiserBeats = 4, SecondVoice = Flute.At(0.6) },
        street,
        street with { Tune = BlocksAway, Chords = "A F#m7 D F#7", RiserBeats = 4 },
        everybody with { Tune = ((Phrase)Theme).Transpose(LiftSemitones), Chords = "B D#m7 G#m7 F#" },
        everybody with
        {
            Tune = "F#5:1.5 G#5:.5 B5 F#5 G#5 F#5:.5 D#5:.5 B5:2 E5:1.5 F#5:.5 G#5 A#5 B5:8", Chords = "B G#m7 E:2 F#:2", BeatVolume = 1.05,
            Leads = [Flute.At(1.3), Marimba.Low, Lead.At(0.7).Low, MusicBox.At(0.6)],
        });
}
