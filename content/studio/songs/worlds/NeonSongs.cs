/*
 * Builds the songs of world 6 from the lines `humming`, `driving` and `everybody`, each a fuller
 * copy of the one before. Songs replace tune and chords in these copies, and clear or replace the
 * answer where its notes would not fit. Fields initialize from top to bottom, so base lines,
 * `waiting`, Sign and SignHigher stay above the songs that read them. A song's last line ends on a
 * note of eight beats, and its written chords stop where that note begins. LightsOut also plays
 * Sign and SignHigher, so changes to them reach that song as well.
 */
using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>World 6: bright and electric. Its main tune is that of 1-1, which has moved to the city.</summary>
public static class NeonSongs
{
    /// <summary>
    /// A length of two thirds of a beat with the space that separates notes, so three such notes
    /// fill two beats. It is put directly after a note name: "G5{D}E5{D}" becomes "G5:.66666667
    /// E5:.66666667 ". In GoodNight two plain notes and three of these make a bar of four beats.
    /// </summary>
    private const string D = ":.66666667 ";

    /// <summary>
    /// Four bars of four beats, with the last note starting at beat 13. The answer enters at 14 and
    /// its four half beats end with the line at 16. Its notes B4 D5 G5 B5 belong to the closing G
    /// chord, so a copy that ends on another chord has to change or clear it.
    /// </summary>
    private static readonly Line humming = new("C5:.5~ D5:.5 E5 G5 E5 A5:.5~ G5:.5 E5 D5 C5 D5:.5~ E5:.5 F5 A5 F5 E5 D5:3", "C Am F G")
    {
        Volume = 0.75, Leads = [Lead.At(0.8), Marimba.At(0.5), Marimba.At(0.4).Low], Pad = Pad.At(1.1), Bass = "1.1.1.1.",
        Arpeggios = [(Keys.At(0.6), "12321232")],
        Beat = [(Drums.SoftKick, "x.x.x.x."), (Drums.Rim, "..x...x.")], Answer = (MusicBox, 14, "B4:.5 D5:.5 G5:.5 B5:.5"),
    };
    /// <summary>
    /// Replaces the arpeggio by strummed chords, for which the list has to be emptied explicitly.
    /// `Pad = Pad` is no self-assignment: the right side is the instrument from Band, used plainly
    /// instead of at 1.1. The answer is still that of `humming`, and copies that end on G, such as
    /// the third line of ArrowSign, can keep it.
    /// </summary>
    private static readonly Line driving = humming with
    {
        Volume = 0.9, Leads = [Lead, Marimba.At(0.6), Marimba.At(0.5).Low], SecondVoice = Harp.At(0.9), Bass = "1.118.1.",
        Strums = [(Keys.At(1.2), ".x-.x-.x")], Arpeggios = [], Pad = Pad, Shaker = "oXox",
        Beat = [(Drums.Kick, "x.x.x.x."), (Drums.Snare, "..x...x."), (Drums.Clap, "..x...x."), (Drums.Hat, ",X,X,X,X")],
    };
    /// <summary>
    /// Turns the crash on and drops the answer, and both settings pass on to Sign and SignHigher.
    /// RedLight turns the crash off again for its last line, which continues from a held chord into
    /// quiet extra parts.
    /// </summary>
    private static readonly Line everybody = driving with
    {
        Volume = 1, Leads = [Lead.At(1.1), Marimba.At(0.7), Marimba.At(0.6).Low], Velocity = (1.1, 1.2), HasCrash = true, BeatVolume = 1,
        Shaker = "oXoX", Answer = null, SecondVoice = Horn.At(0.9),
        Beat = [(Drums.Kick, "x.x.x.xo"), (Drums.Snare, "..x...x."), (Drums.Clap, "..x...x."), (Drums.OpenHat, ".x.x.x.x"), (Drums.Hat, "xoxoxoxo")],
    };

    /// <summary>Most bars begin with a midspin, which turns the planets back.</summary>
    public static readonly ShortSong ArrowSign = new(138, "C",
        humming,
        driving with
        {
            Tune = "C5:.5~ D5:.5 E5 G5 E5 A5:.5~ G5:.5 E5 G5 A5 C6:.5~ A5:.5 G5 E5 D5 C5 C5:3", Chords = "C Am F:2 G:2 C",
            Answer = (MusicBox, 14, "G5:.5 E5:.5 C5:.5 G4:.5"),
        },
        driving with
        {
            Tune = "A5:.5~ G5:.5 E5 A5:.5~ G5:.5 E5 F5:.5~ E5:.5 C5 F5:.5~ E5:.5 C5 D5:.5~ E5:.5 F5 D5:.5~ E5:.5 F5 G5 D5:3",
            Chords = "Am F Dm G", RiserBeats = 3,
        },
        everybody with { Tune = "C5:.5~ D5:.5 E5 G5 E5 A5:.5~ G5:.5 E5 G5 A5 C6:.5~ A5:.5 G5 E5 D5 C5:8", Chords = "C Am F:2 G:2" });

    /// <summary>
    /// Five beats: 1 + .5 + .5 + 3. It is a Phrase and not a string constant because RedLight calls
    /// AfterRest on it. The last note of that song starts at beat 12, and these notes enter at 14
    /// and end at 19, with the last A5 held for three beats instead of the six in the opening line.
    /// </summary>
    private static readonly Phrase waiting = "A4 C5:.5 E5:.5 A5:3";

    /// <summary>The band plays on while the planets wait at the crossing.</summary>
    public static readonly ShortSong RedLight = new(138, "Am",
        humming with { Tune = "A4 C5:.5 E5:.5 A5:6 G4 B4:.5 D5:.5 G5:6", Chords = "Am:8 G:8", Answer = null },
        driving with { Tune = "A4 C5:.5 E5:.5 A5 G5:.5 E5:.5 F5 E5:3 D5 F5:.5 A5:.5 D6 C6:.5 A5:.5 G#5 E5:3", Chords = "Am F Dm E", Answer = null },
        driving with
        {
            Tune = "C6:.5~ B5:.5 A5 E5:4 C6:.5~ B5:.5 G5 D5:4 A5:.5~ G5:.5 F5 C5 B4", Chords = "Am:6 G:6 F:2 E:2", Answer = null, RiserBeats = 4,
        },
        everybody with
        {
            Tune = "A4 C5:.5 E5:.5 A5 G5:.5 E5:.5 F5 E5:3 D5:.5~ F5:.5 A5 G#5:.5~ B5:.5 E5 A5:8", Chords = "Am F Dm:2 E:2", HasCrash = false,
            // The notes from the first crossing again, but now nobody has to wait.
            ExtraParts =
            [
                (Lead.At(0.8), waiting.AfterRest(14)), (Marimba.At(0.5), waiting.AfterRest(14)), (Marimba.At(0.4).Low, waiting.AfterRest(14)),
                (Pad, "-:13 E3+A3+C4:5"), (Keys.At(0.6), "-:14 E3:.5 A3:.5 C4:.5 A3:.5 E3:.5 A3:.5 C4:.5 A3:.5 E3+A3+C4:5"),
                (Bass, "-:14 A2 A2 A2 A2 A2:4"),
            ],
        })
        { EndsSoftly = true, LastChordVolume = 0.65 };

    /// <summary>
    /// Two bars, 8 beats, over the chords Em and D, with a trailing space for what follows. Three
    /// lines of RushHour begin with it, and the last of them ends on a long E5 from beat 12.
    /// </summary>
    private const string Cars = "E5:.5~ G5:.5 B5:.5 A5:.5 G5 E5 D5:.5~ F#5:.5 A5:.5 G5:.5 F#5 D5 ";

    /// <summary>
    /// Volume rises and falls by choice of base line: the first and third lines are `driving`
    /// turned down to 0.75 and 0.7, and the last two are `everybody`. Answers follow the closing
    /// chord, D#5 F#5 A5 B5 for B7 and B5 G5 E5 B4 for Em. The fourth line has no long note at its
    /// end, so its tune runs straight on into the last line.
    /// </summary>
    public static readonly ShortSong RushHour = new(138, "Em",
        driving with
        {
            Volume = 0.75, Beat = [(Drums.Kick, "x.x.x.x."), (Drums.Rim, "..x...x.")], Shaker = "",
            Tune = Cars + "C5:.5~ E5:.5 G5:.5 F#5:.5 E5 C5 D#5 B4:3", Chords = "Em D C B7", Answer = (MusicBox, 14, "D#5:.5 F#5:.5 A5:.5 B5:.5"),
        },
        driving with
        {
            Tune = Cars + "C5:.5~ E5:.5 B4:.5~ D#5:.5 F#5 D#5 E5 E5:3", Chords = "Em D C:2 B7:2 Em",
            Answer = (MusicBox, 14, "B5:.5 G5:.5 E5:.5 B4:.5"),
        },
        driving with
        {
            Volume = 0.7, Tune = "G5:.5 A5:.5 B5 G5 D5 F#5:.5 G5:.5 A5 F#5 D5 E5:.5 F#5:.5 G5 E5 C5 D5 B4:3", Chords = "G D C B7",
            RiserBeats = 3, Answer = null,
        },
        everybody with
        {
            Tune = "E5:.5~ G5:.5 E5:.5~ G5:.5 B5 G5 D5:.5~ F#5:.5 D5:.5~ F#5:.5 A5 F#5 C5:.5~ E5:.5 C5:.5~ E5:.5 G5 E5 D#5:.5~ F#5:.5 A5 F#5:.5 D#5:.5 B4",
            Chords = "Em D C B7",
        },
        everybody with { Tune = Cars + "C5:.5~ E5:.5 B4:.5~ D#5:.5 F#5 D#5 E5:8", Chords = "Em D C:2 B7:2" });

    /// <summary>
    /// Two bars, 8 beats, used for the first and the last line of GoodNight. Sign has the same
    /// notes in another rhythm: 1 + .5 + .5 becomes .5~ + .5 + 1, still two beats, so the chords
    /// fit both.
    /// </summary>
    private const string Home = "C5 D5:.5 E5:.5 G5 A5:.5 G5:.5 E5 D5:.5 C5:.5 A4 G4:.5 A4:.5 ";
    /// <summary>The tune of 1-1 with midspins.</summary>
    internal static readonly Line Sign = everybody with
    {
        Tune = "C5:.5~ D5:.5 E5 G5 A5:.5 G5:.5 E5:.5~ D5:.5 C5 A4 G4:.5 A4:.5 C5:.5~ D5:.5 E5 D5 E5:.5 D5:.5 C5 G5:3", Chords = "C Am F:2 G:2 C",
    };
    /// <summary>
    /// Begins like Sign, but its second bar starts on A5 instead of E5, and it ends on a G chord
    /// where Sign returns to C. That leaves it open, so another line should follow; LightsOut,
    /// which closes with it, therefore gives it a tune ending on C5. When GoodNight adds a music
    /// box, it lists the other leads again, because Leads is replaced as a whole.
    /// </summary>
    internal static readonly Line SignHigher = everybody with
    {
        Tune = "C5:.5~ D5:.5 E5 G5 A5:.5 G5:.5 A5:.5~ G5:.5 E5 C5 D5:.5 E5:.5 F5:.5~ G5:.5 A5 G5 F5:.5 E5:.5 D5 G5:3", Chords = "C Am F G",
    };

    /// <summary>6-X: the tune passes through everything that the worlds have taught, and then returns home.</summary>
    public static readonly ShortSong GoodNight = new(138, "C",
        humming with { Tune = Home + "C5 D5:.5 E5:.5 D5 E5:.5 D5:.5 C5 G5:3", Chords = "C Am F:2 G:2 C", Answer = null },
        driving with { Tune = Sign.Tune, Chords = Sign.Chords, Answer = null },
        driving with { Tune = "E5 E5:.5 D5:.5 C5 E5 F5 F5:.5 E5:.5 D5 F5 G5:.5 A5:.5 G5:.5 E5:.5 C5 E5 D5 G4:3", Chords = "Am F C G",
            RiserBeats = 3 },
        SignHigher,
        driving with
        {
            Tune = $"C5 E5 G5{D}E5{D}C5{D}A4 C5 E5{D}C5{D}A4{D}F5{D}A5{D}F5{D}G5{D}B5{D}G5{D}E5 C5:3", Chords = "C Am F:2 G:2 C",
            Answer = (MusicBox, 14, "G5:.5 E5:.5 C5:.5 G4:.5"),
        },
        humming with
        {
            Tune = "A4:3_ C5 E5:3_ D5 C5:3_ E5 G5 D5:3", Chords = "Am C F G", Leads = [Glass.At(1.2), MusicBox.Low], Velocity = (0.6, 0.8),
            Bass = "1-------",
            Beat = [(Drums.SoftKick, "x...,...")], Answer = null,
        },
        driving with { Tune = "A4 C5 E5 A5 G5 E5 C5 E5 F5 A5 C6 A5 G5 D5:3", Chords = "Am C F G", RiserBeats = 4, Answer = null },
        Sign,
        SignHigher with { Leads = [Lead.At(1.1), Marimba.At(0.7), Marimba.At(0.6).Low, MusicBox.At(0.5)] },
        driving with
        {
            Tune = "A5:.5~ G5:.5 E5 A5:.5~ G5:.5 E5 F5:.5~ E5:.5 C5 F5:.5~ E5:.5 C5 D5:.5~ F5:.5 A5 G5:.5~ F5:.5 D5 G5 G5:3",
            Chords = "Am F Dm G", RiserBeats = 4, Answer = null,
        },
        everybody with
        {
            Tune = Home + "C5:.5~ D5:.5 E5 D5 B4 C5:8", Chords = "C Am F:2 G:2",
            Leads = [Lead.At(1.1), Marimba.At(0.7), Marimba.At(0.6).Low, MusicBox.At(0.6)], BeatVolume = 1.05,
        });
}
