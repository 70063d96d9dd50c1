using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// World 10: bars of seven beats, four and three, on accordion, dulcimer and water drops. A drop falls wherever a held note ends
/// within a line.
/// </summary>
public static class ThawSongs
{
    /// <summary>
    /// The notes of the falling drops: one on each beat, each higher than the last, so that players hear when the bar ends.
    /// </summary>
    private const string DropPattern = "1.2.3.4.5.6.7.";

    private static readonly Line few = new("D5 E5 G5 E5 A5:3_ D5 E5 B5:5_ D6:7_ B5 G5 A5:5_", "G:4 C6:3 Em7:2 G:5 G/B:7 C:2 D:5")
    {
        BarBeats = 7, Volume = 0.75, Leads = [Accordion, Dulcimer.Low], Pad = Pad.At(0.8), Bass = "1---1---1---5-", BassPlayer = Bass.At(1.9),
        Arpeggios = [(WaterDrop.At(0.8), DropPattern)], Beat = [(Drums.SoftKick, "x.......x....."), (Drums.Shaker, "..o.o.o...o.o.")],
    };
    private static readonly Line more = few with
    {
        Volume = 0.9, Leads = [Accordion, Dulcimer.At(0.8), Marimba.At(0.6).Low], Bass = "1--1--5-1--1--", BassPlayer = Bass.At(1.5),
        Strums = [(Keys, "..x-..x-..x-x-")],
        Beat = [(Drums.Kick, "x.....o.x....."), (Drums.LowTom, "...x..o....x.o"), (Drums.Rim, "....x.......x."), (Drums.Shaker, "xoxoxoxoxoxoxo")],
    };
    private static readonly Line everybody = more with
    {
        Volume = 1, Leads = [Accordion.At(1.1), Dulcimer, Marimba.At(0.9).Low], SecondVoice = Horn.At(0.7), Velocity = (1.1, 1.2),
        HasCrash = true, BeatVolume = 1,
        Beat =
        [
            (Drums.Kick, "x..x....x..o.."), (Drums.LowTom, "...o..x....o.x"), (Drums.Clap, "....x.......x."), (Drums.Hat, "xoXoxoXoxoXoXo"),
        ],
        Shaker = ",,o,",
    };

    private const string Rising = "D5:.5 E5:.5 G5:.5 E5:.5 G5:.5 E5:.5 D5:.5 E5:.5 A5:3_ D5:.5 E5:.5 G5:.5 A5:.5 B5:5_ ";

    /// <summary>Held notes of three, five and seven beats. All of them end with the bar.</summary>
    public static readonly ShortSong Icicles = Dripping("G",
        few,
        more with
        {
            Tune = Rising + "E5:.5 G5:.5 A5:.5 B5:.5 C6:.5 B5:.5 A5:.5 G5:.5 E5:3_ D5:.5 E5:.5 G5:.5 B5:.5 A5:5_",
            Chords = "G:4 C6:3 Em7:2 G:5 Am7:4 C6:3 G:2 D:5", RiserBeats = 3,
        },
        everybody with { Tune = Rising + "D6:7_ G5:8", Chords = "G:4 C6:3 Em7:2 G:5 D:7" });

    private const string HeldNotesBass = "1--1----1--1--";
    private const string Down = "F#5:1.5_ E5:1.5_ D5:.5 E5:.5 C#5:1.5_ D5:1.5_ ";

    /// <summary>
    /// Held notes follow each other without a rest. At first they last four and three beats; later most are shorter, with notes
    /// of half a beat between some of them. In these later lines, the shaker and then the hi-hat leave out the first and the
    /// fourth beat, on which the player lets go.
    /// </summary>
    public static readonly ShortSong Meltwater = Dripping("Bm",
        few with
        {
            Tune = "F#5:4_ E5:3_ D5:4_ C#5:3_ B4:4_ D5:3_ C#5:4_ F#5:3_", Chords = "Bm7:4 A/C#:3 G6/D:4 A/E:3 G6/D:4 Bm/D:3 F#7/C#:7",
            Leads = [Accordion, Horn.At(0.5).Low],
        },
        more with
        {
            Tune = Down + "G5:1.5_ F#5:1.5_ E5:.5 F#5:.5 D5:1.5_ E5:1.5_ " + Down + "E5:1.5_ F#5:1.5_ E5:.5 C#5:.5 F#5:3_",
            Chords = "Bm7:4 A/C#:3 G6/B:4 A/C#:3 Bm7/D:4 A/C#:3 F#7:7", RiserBeats = 3, Volume = 0.75,
            Leads = [Accordion, Dulcimer.At(0.7), Marimba.At(0.6).Low], Bass = HeldNotesBass,
            Arpeggios = [(WaterDrop.At(0.8), DropPattern), (Harp, "1.3.5.3.2.4.6.")],
            Beat =
            [
                (Drums.Kick, "x.......x....."), (Drums.LowTom, "...x.......x.o"), (Drums.Rim, "....x.......x."), (Drums.Shaker, ".oxoxo.oxoxoxo"),
            ],
        },
        everybody with
        {
            Tune = Down + "G5:1.5_ A5:1.5_ B5:.5 A5:.5 F#5:1.5_ G5:1.5_ F#5:4_ C#5:3_ B4:8", Chords = "Bm7:4 A/C#:3 G6/D:4 A/C#:3 F#7:7",
            Bass = HeldNotesBass,
            Beat =
            [
                (Drums.Kick, "x..x....x..o.."), (Drums.LowTom, "...o.......o.x"), (Drums.Clap, "....x.......x."), (Drums.Hat, ".oXoxo.oxoXoXo"),
            ],
        });

    /// <summary>The planets turn slowly in holds of four beats, and quickly in those of three.</summary>
    public static readonly ShortSong Floes = Dripping("F",
        few with
        {
            Tune = "C5:4_ F5 G5 A5 A5:4_ G5 F5 D5 D5 F5 G5 F5 C6:3_ Bb5 A5 G5 F5 G5:3_", Chords = "F:4 C:3 Dm7:4 Bb:3 Bb:4 F:3 Gm7:4 C7:3",
            Leads = [Accordion.At(0.8), Horn.At(0.7), Dulcimer.At(0.8).Low], Volume = 0.65,
        },
        more with
        {
            Tune = "C5:4_ F5:.5 G5:.5 A5:.5 G5:.5 C6 A5:4_ G5:.5 A5:.5 G5:.5 F5:.5 D5 "
                + "D5:.5 F5:.5 G5:.5 F5:.5 D5 F5 C6:3_ Bb5:.5 A5:.5 G5 F5:.5 G5:.5 A5 G5:3_",
            Chords = "F:4 C:3 Dm7:4 Bb:3 Bb:4 F:3 Gm7:4 C7:3", RiserBeats = 3,
        },
        everybody with
        {
            Tune = "C5:4_ C6:3_ D5:.5 F5:.5 G5:.5 F5:.5 D5:.5 F5:.5 G5:.5 A5:.5 C6:3_ Bb5:4_ G5:3_ F5:8", Chords = "F:4 C:3 Bb:4 F:3 Gm7:4 C7:3",
        });

    private const string Free = "F#5:1.5_ D5:.5 D5:.5 E5:.5 F#5:.5 E5:.5 A5:.5 A5:.5 B5 A5:.5 F#5:.5 ",
        FreeHigher = "G5:1.5_ E5:.5 E5:.5 F#5:.5 G5:.5 F#5:.5 B5:.5 B5:.5 C#6 B5:.5 G5:.5 ",
        ChorusChords = "D:4 Bm7/D:3 D/F#:4 G6:3 Em7/G:4 G/B:3 A7:7";

    /// <summary>10-X: a slow tune that breaks loose, piece by piece, until it runs.</summary>
    public static readonly ShortSong IceGoesOut = Dripping("D",
        few with { Tune = "F#5:2_ D5 E5 F#5 A5 B5 A5:4_ F#5:3_ G5:2_ E5 F#5 G5 B5 C#6 B5:4_ A5:3_", Chords = ChorusChords },
        more with
        {
            Tune = "F#5:2_ D5:.5 E5:.5 F#5:.5 E5:.5 F#5:.5 E5:.5 A5 B5:.5 A5:.5 A5:4_ F#5:.5 E5:.5 F#5:.5 E5:.5 D5 "
                + "G5:2_ E5:.5 F#5:.5 G5:.5 F#5:.5 G5:.5 F#5:.5 B5 C#6:.5 B5:.5 B5:4_ A5:3_",
            Chords = ChorusChords,
        },
        more with
        {
            Tune = "B4:1.5_ D5:1.5_ F#5:.5 E5:.5 D5:1.5_ F#5:1.5_ G5:1.5_ F#5:1.5_ E5:.5 D5:.5 E5:1.5_ G5:1.5_ "
                + "F#5:1.5_ A5:1.5_ B5:.5 A5:.5 F#5:1.5_ D5:1.5_ E5:.5 F#5:.5 G5:.5 E5:.5 C#5:.5 D5:.5 E5 A5:3_",
            Chords = "Bm:7 Em7:7 D/F#:4 Bm/F#:3 A7/E:7", RiserBeats = 3, Leads = [Accordion.Low, Dulcimer.At(1.3), Harp.At(0.7).Low],
        },
        everybody with
        {
            Tune = Free + "A5:1.5_ F#5:.5 E5:.5 F#5:.5 D5:.5 E5:.5 F#5:3_ " + FreeHigher + "B5:1.5_ G5:.5 F#5:.5 G5:.5 E5:.5 F#5:.5 A5:3_",
            Chords = ChorusChords,
        },
        few with
        {
            Tune = "B5:7_ F#5:7_ G5:4_ D5:3_ E5:4_ C#5:3_", Chords = "Bm7:7 F#m:7 G:7 A7:7", Leads = [Accordion.At(0.8), Glass.At(0.6)],
            Velocity = (0.7, 0.8), Bass = "1-------------",
        },
        more with
        {
            Tune = "D5:.5 E5:.5 F#5:.5 G5:.5 A5 F#5 A5:3_ E5:.5 F#5:.5 G5:.5 A5:.5 B5 G5 C#6:3_", Chords = "Bm7:4 G:3 Em7:4 A7:3", RiserBeats = 6,
            Volume = 0.8,
        },
        everybody with
        {
            Tune = Free + "A5:1.5_ F#5:.5 E5:.5 F#5:.5 A5:.5 G5:.5 F#5:1.5_ D5:1.5_ "
                + FreeHigher + "B5:1.5_ G5:.5 F#5:.5 G5:.5 B5:.5 A5:.5 A5:1.5_ C#6:1.5_",
            Chords = ChorusChords, ExtraParts = [(Trumpet.At(0.6), "A4:4 B4:3 A4:4 B4:3 B4:4 D5:3 C#5:4 E5:3")],
        },
        everybody with
        {
            Tune = "F#5:1.5_ D5:.5 D5:.5 E5:.5 F#5:.5 A5:.5 B5:.5 C#6:.5 D6:.5 B5:.5 C#6:.5 A5:.5 "
                + "B5:.5 A5:.5 F#5:.5 G5:.5 A5:.5 F#5:.5 D5:.5 E5:.5 G5:.5 F#5:.5 E5:.5 D5:.5 C#5:.5 D5:.5 E5:7_ D5:8",
            Chords = "D:4 Bm7:3 G:4 A:3 A7:7", BeatVolume = 1.05, ExtraParts = [(Trumpet.At(0.7), "A4:4 D5:3 D5:4 C#5:3 E5:7")],
        });

    /// <summary>
    /// Adds a drop wherever the player lets go of a key within a line. The accordion leaves out the last note, because it would
    /// end abruptly, while the other instruments ring.
    /// </summary>
    private static ShortSong Dripping(string lastChord, params Line[] lines)
    {
        const double ringBeats = 8;
        Line last = lines[^1];
        lines[^1] = last with { Leads = last.Leads[1..],
            ExtraParts = [(last.Leads[0], last.Tune.Part(0, last.Tune.Beats - ringBeats)), .. last.ExtraParts] };
        Line[] dripping = Array.ConvertAll(lines,
            static line => line with { ExtraParts = [.. line.ExtraParts, (WaterDrop.At(1.4), Released(line.Tune))] });
        return new ShortSong(126, lastChord, dripping);
    }

    private static Phrase Released(Phrase tune) => new([.. tune.Notes.Where((_, i) => i > 0 && tune.Notes[i - 1].Press == Press.Hold)], tune.Beats);
}
