using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// World 9: a glass harp, a flute and blown bottles. In some levels glass grows while a key is held; in some the tempo breathes
/// like a singer: faster after a breath, slower before the next.
/// </summary>
public static class GlassSongs
{
    /// <summary>Tempo changes from one breath to the next, over four bars.</summary>
    private static readonly (double, double)[] calm = [(0, 92), (5, 104), (8, 104), (13.5, 90), (16, 92)];

    private const string TuneOpening = "G4 A4 B4 D5 E5 D5:.5 B4:.5 A4 B4 ";

    private static readonly Line alone = new(TuneOpening + "C5 D5 E5 G5 F#5 D5:3_", "G Em7 Cmaj7 D")
    {
        Volume = 0.75, Leads = [MusicBox.At(1.4), Glass.At(0.8), Harp.At(0.7).Low], Pad = Pad.At(1.1), Bass = "........", BassPlayer = Bass.At(1.4),
        Strums = [(Bottle.At(0.8), "..x...x.")], Arpeggios = [(Harp.At(0.7), "1-3-2-3-")], Beat = [(Drums.SoftKick, "x...x...")],
        Answer = (Flute.At(1.2), 13.5, "A5:.5 C6:.5 D6"),
    };
    private static readonly Line together = alone with
    {
        Volume = 0.88, Leads = [Marimba.At(0.8), Glass, Harp.Low], SecondVoice = Flute.At(0.8), Pad = Keys.At(1.2), Bass = "1--.5-1-",
        Arpeggios = [(Harp.At(0.6), "1-3-2-3-")],
        Beat = [(Drums.SoftKick, "x..xx..."), (Drums.Rim, "..o...x."), (Drums.Shaker, "o,x,")],
    };
    private static readonly Line everybody = together with
    {
        Volume = 1, Leads = [Marimba, Glass.At(1.2), Lead.At(0.6).Low], SecondVoice = Harp.At(0.9), Pad = Pad.At(1.1), Velocity = (1.1, 1.2),
        HasCrash = true, BeatVolume = 1, Bass = "1-.15-1.", Strums = [(Bottle, "..x-..xo"), (Keys.At(0.8), "x-..x-..")],
        Arpeggios = [(MusicBox.At(0.6), "34543454")], Answer = null,
        Beat = [(Drums.Kick, "x..xx..o"), (Drums.Clap, "..o...x."), (Drums.Hat, ",oxo,oxo")], Shaker = "x,o,",
    };

    private static readonly Line singing = together with { Pad = Pad.At(1.1) };

    /// <summary>
    /// For how many beats a rising breath is heard while the player holds the key to blow glass. It stops when the key is to be
    /// released.
    /// </summary>
    private const double BlowingBeats = 3;

    /// <summary>Most phrases end in a breath: a note that is held.</summary>
    public static readonly ShortSong FirstBreath = new(104, "G",
        alone with { RiserBeats = BlowingBeats },
        together with
        {
            Tune = "E5 G5 F#5 D5 C5 E5 D5 B4 A4 C5 E5 G5 F#5 A5:3_", Chords = "Em7 Cmaj7 Am7 D", SecondVoice = null, RiserBeats = BlowingBeats,
            Leads = [Flute.At(0.8), MusicBox.At(1.2), Glass.At(0.8), Harp.At(0.7).Low],
        },
        together with
        {
            Tune = TuneOpening + "C5 D5 E5 C5 A4 G4:3_", Chords = "G Em7 Am7 D7:1 G:3", Answer = (MusicBox, 13.5, "G5:.5 B5:.5 D6:.5 G6"),
            RiserBeats = BlowingBeats,
            Leads = [MusicBox.At(1.4), Glass.At(0.8), Harp.At(0.7).Low],
        },
        everybody with
        {
            Tune = TuneOpening + "C5 E5 D5 F#5 G5:8", Chords = "G Em7 Am7:2 D7:2", HasCrash = false,
            // The first notes once more, while the glass balls flare up.
            ExtraParts =
            [
                (MusicBox.At(1.4), "-:13 G4 A4 B4 D5 G5:3"), (Harp.At(0.7).Low, "-:13 G4 A4 B4 D5 G5:5"), (Glass.At(0.8), "-:13 G4 A4 B4 D5"),
                (Pad.At(0.9), "-:13 G3+B3+D4:4"), (Harp.At(0.7), "-:13 G3 D4 B3 D4 G3:5"), (Bottle.At(0.8), "-:13 B3 - B3 - B3"),
            ],
        })
        { EndsSoftly = true, LastChordVolume = 0.6 };

    private static readonly Line rolling = together with
    {
        BarBeats = 3, Volume = 0.75, Leads = [MusicBox.At(1.5), Harp.Low], SecondVoice = null, Bass = "1-----", BassPlayer = Bass.At(1.6),
        Strums = [(Bottle, "..x.x.")], Arpeggios = [(Harp.At(0.7), "1-34-2")], Shaker = ",.o.",
        Beat = [(Drums.SoftKick, "x....."), (Drums.Rim, "..x.o.")], Answer = (Flute.At(1.1), 22, "E5:.5 A5:.5 C#6"),
    };

    /// <summary>The sound of a drop in each bar, never lower than the one before, as marbles fill the jar.</summary>
    private static readonly (Instrument, Phrase)[] filling = [(WaterDrop, "A4:3 A4:3 B4:3 C#5:3 D5:3 E5:3 E5:3 A5:3")];

    /// <summary>
    /// The tune begins in groups of three falling notes, like marbles that drop down stairs. At first, each group starts higher
    /// than the last.
    /// </summary>
    public static readonly ShortSong Marbles = new(126, "A",
        rolling with
        {
            Tune = "E5 C#5 A4 F#5 D5 A4 G#5 E5 B4 A5 E5 C#5 F#5 E5 D5 E5 D5 C#5 D5 C#5 B4 A4:3",
            Chords = "A:3 D/F#:3 E/G#:3 A:3 Bm7:3 A/C#:3 E7:3 A:3", ExtraParts = filling,
        },
        rolling with
        {
            Tune = "E5 F#5:.5 E5:.5 C#5 F#5 G#5:.5 F#5:.5 D5 G#5 A5:.5 G#5:.5 E5 A5:.5 G#5:.5 F#5:.5 E5:.5 C#5 "
                + "F#5 E5:.5 F#5:.5 D5 E5 D5:.5 E5:.5 C#5 D5 C#5 B4 A4:3",
            Chords = "A:3 D/F#:3 E/G#:3 A:3 Bm7:3 A/C#:3 E7:3 A:3", Volume = 0.88, Leads = [Marimba.At(0.9), Glass.At(0.8), Harp.Low],
            SecondVoice = Flute.At(0.7), Bass = "1-5-5-", Beat = [(Drums.SoftKick, "x....o"), (Drums.Rim, "..x.o."), (Drums.Shaker, "o,x,x,")],
            Answer = (MusicBox, 22, "E6:.5 C#6:.5 A5"), ExtraParts = filling,
        },
        rolling with
        {
            Tune = "C#5 F#5 A5 B4 E5 G#5 A4 D5 F#5 E5:3", Chords = "F#m7:3 E:3 D:3 E7:3",
            Answer = (MusicBox, 10, "G#5:.5 B5:.5 E6"), Velocity = (0.8, 1), RiserBeats = 3, Shaker = "x,o,",
            ExtraParts = [(WaterDrop, "C#5:3 E5:3 F#5:3 G#5:3")],
        },
        everybody with
        {
            BarBeats = 3, Tune = "E5 F#5:.5 E5:.5 C#5 F#5 G#5:.5 F#5:.5 D5 G#5:.5 F#5:.5 E5:.5 G#5:.5 B5 A5:8", Chords = "A:3 D/F#:3 E7:3",
            Bass = "1---8-", BassPlayer = Bass.At(1.7), Strums = [(Bottle, "..x-x-"), (Keys.At(0.8), "..x-x-")],
            Arpeggios = [(MusicBox.At(0.6), "345654")],
            Beat = [(Drums.Kick, "x....o"), (Drums.Clap, "..o.x."), (Drums.Hat, "Xoxoxo")], HasCrash = false,
            ExtraParts = [(WaterDrop, "A5:3 A5:3 B5:3"), (WaterDrop.At(1.2), "-:11 A5 C#6 E6")],
        });

    private const string Falling = "F#5 A5:.5 F#5:.5 E5 C#5 D5 F#5:.5 D5:.5 C#5 A4 ", StairsChords = "D:2 A/C#:2 Bm7:2 F#m7/A:2 ";

    /// <summary>
    /// In most lines, the bass descends step by step while the fire burns down. Cooling glass ticks, so that players can hear how
    /// the tempo changes.
    /// </summary>
    public static readonly ShortSong CoolingDown = new(104, "D",
        alone with { Tune = Falling + "B4 D5:.5 B4:.5 A4 F#4 G4 A4:3", Chords = StairsChords + "G:2 D/F#:2 Em7:1 A7:3", TempoChanges = calm,
            Bass = "1---" },
        singing with
        {
            Tune = "A4 D5 F#5 E5:.5 D5:.5 B4 E5 G5 F#5:.5 E5:.5 C#5 F#5 A5 G5:.5 F#5:.5 B5 A5:3", Chords = "D/F# Em7 F#m7 G:1 A7:3",
            Leads = [Flute.At(1.1), Marimba.At(0.5), Harp.Low], SecondVoice = Glass.At(0.7),
            TempoChanges = [(0, 92), (6, 108), (8, 109), (14, 92), (16, 92)],
            Velocity = (0.8, 1.1), Answer = null, Beat = [(Drums.SoftKick, "x...o..."), (Drums.Rim, "o.o.o.o.")],
        },
        singing with
        {
            Tune = Falling + "B4 E5:.5 D5:.5 C#5 E5 E5 D5:3", Chords = StairsChords + "G:2 A7:2 D",
            TempoChanges = [(0, 92), (5, 107), (8, 107), (14, 90), (16, 94)],
            Bass = "1-5-", Answer = (MusicBox, 13.5, "F#5:.5 A5:.5 D6:.5 F#6"), RiserBeats = 2,
            Beat = [(Drums.SoftKick, "x..xx..."), (Drums.Rim, "o.o.o.x.")],
        },
        everybody with
        {
            Tune = Falling + "B4 D5 C#5 E5 D5:8", Chords = StairsChords + "G:2 A7:2", TempoChanges = [(0, 94), (5, 108), (12, 88)], Bass = "1-5-",
            HasCrash = false, Beat = [(Drums.Kick, "x..xx..o"), (Drums.Clap, "..o...x."), (Drums.Hat, "XoXoXoXo")],
        })
        { EndsSoftly = true, LastChordVolume = 0.8 };

    private const string Breaths = "A4 F#5:1.5 E5:.5 D5 B4 G5:1.5 F#5:.5 E5 ";
    /// <summary>Shaker patterns that also play the quick steps of the path.</summary>
    private const string PuffPattern = "x,o,x,o,x,o,xXx,", TwoPuffsPattern = "x,o,xXx,x,o,xXx,";
    /// <summary>The tune of 9-X: a leap up and steps down again, each time from a little higher.</summary>
    internal static readonly Line Breath = everybody with
    {
        Tune = Breaths + "C#5 A5:1.5 G5:.5 F#5 D5 E5:3_", Chords = "D Em7/B A7/C# D:1 A7:3",
        TempoChanges = [(0, 96), (5, 110), (9, 111), (14, 96), (16, 96)],
        Answer = (Flute.At(1.3), 13.5, "A5:.5 C#6:.5 E6"), Shaker = PuffPattern, RiserBeats = BlowingBeats,
    };
    private static readonly Line breathHome = Breath with
    {
        Tune = Breaths + "C#5 A5:.5 G5:.5 F#5 E5 C#5 D5:3_", Chords = "D Em7/B A7/C# A7:1 D:3", Answer = (MusicBox, 13.5, "D6:.5 A5:.5 F#5:.5 D5"),
        Shaker = TwoPuffsPattern,
    };
    private static readonly Phrase last = "B4 G#5:1.5 F#5:.5 E5 C#5 A5:1.5 G#5:.5 F#5 D#5 B5:1.5 A5:.5 G#5 ";

    /// <summary>9-X: one breath after the other goes into the same glass, and the song climbs from D to E.</summary>
    public static readonly ShortSong OneLongBreath = new(104, "E",
        alone with { Tune = Breath.Tune, Chords = Breath.Chords, TempoChanges = calm, Velocity = (0.8, 1), RiserBeats = BlowingBeats },
        singing with
        {
            Tune = breathHome.Tune, Chords = breathHome.Chords, Answer = breathHome.Answer,
            TempoChanges = [(0, 92), (6, 106), (9, 106), (14, 93), (16, 96)], RiserBeats = BlowingBeats,
        },
        singing with
        {
            Tune = "B4 D5 F#5:.5 E5:.5 D5 A4 C#5 F#5:.5 E5:.5 C#5 G4 B4 D5:.5 E5:.5 F#5 G5 E5:3_", Chords = "Bm7 F#m7/A G Em7:1 A7:3",
            TempoChanges = [(0, 96), (6, 108), (9, 110), (14, 97), (16, 96)], Leads = [Marimba, Flute.At(0.6), Harp.Low], SecondVoice = Glass.At(0.8),
            RiserBeats = BlowingBeats,
        },
        Breath,
        breathHome,
        // The tune of 3-X, but in major and without its anvil.
        alone with
        {
            Tune = "D5:.5 E5:.5 F#5 A5 F#5 G5:.5 F#5:.5 E5 C#5 E5 F#5:.5 G5:.5 A5 D6 A5 G5 E5:3_", Chords = "D A/C# Bm7 Em7:1 A7:3",
            Leads = [Glass.At(1.3), MusicBox.Low, Flute.At(0.5).Low], Velocity = (0.6, 0.8), Bass = "1-------", Strums = [],
            Arpeggios = [(Harp.At(0.7), "1-2-3-2-")],
            Beat = [(Drums.SoftKick, "x......."), (Drums.Bellows, "....x...")], TempoChanges = [(0, 96), (4, 88), (8, 94), (13.5, 85), (16, 88)],
        },
        singing with
        {
            Tune = "A4 B4 C#5 E5 B4 C#5 D5 F#5 C#5 E5 A5:.5 G#5:.5 E5 F#5 B5:3_", Chords = "A Bm7 A/C# B7",
            TempoChanges = [(0, 88), (8, 106), (13, 112), (16, 106)],
            RiserBeats = 4, Answer = (Flute.At(1.2), 13.5, "D#5:.5 F#5:.5 B5"),
        },
        Breath with
        {
            Tune = Breath.Tune.Transpose(2), Chords = "E F#m7/C# B7/D# E:1 B7:3", TempoChanges = [(0, 106), (5, 114), (9, 116), (14, 102), (16, 104)],
            Answer = (Flute.At(1.3), 13.5, "B5:.5 D#6:.5 F#6"), BeatVolume = 1.05, Shaker = TwoPuffsPattern,
            ExtraParts = [(Horn.At(1.2), "B4:4 A4:4 A4:2 F#4:2 G#4 A4:3")],
        },
        Breath with
        {
            Tune = last.Then("E5 C#6:1.5 B5:.5 A5"), Chords = "E F#m7/C# B7/D# A/E", TempoChanges = [(0, 104), (6, 116), (12, 119), (16, 112)],
            Leads = [Marimba, Glass.At(0.8), Lead.Low], SecondVoice = null, Answer = null, BeatVolume = 1.05, RiserBeats = 2, HasCrash = false,
            ExtraParts = [(Horn.At(1.2), "G#4:2 B4:2 A4:2 C#5:2 B4:2 D#5:2 C#5:2 E5:2")],
        },
        Breath with
        {
            Tune = "G#5 B5:.5 G#5:.5 F#5 E5 C#5 E5 D#5 F#5 E5:8", Chords = "E A:2 B7:2", TempoChanges = [(0, 112), (8, 90)], Answer = null,
            Leads = [Marimba, Glass.At(0.8), Lead.Low], SecondVoice = null, BeatVolume = 1.05, RiserBeats = 0,
        });
}
