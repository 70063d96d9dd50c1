using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// A skipping rhyme from a schoolyard, with whistle, claps and a plucked bass. The sleeper at one end of the rope is whistled
/// awake, a pig joins in, then a ghost. In the end there are two ropes: one strikes every three half beats, the other at first
/// every four, and the tune follows both.
/// </summary>
public static class RopeSong
{
    private const string Hop = "D5 D5 E5:.5 D5:.5 B4 ";

    /// <summary>The rope is slow at first, with one note for each stroke.</summary>
    private static readonly Line winding = new("D5:4 B4:4 E5:2 D5:2 B4 D5 E5 F#5", "G6 Em7 Cmaj7 D7")
    {
        Volume = 0.72, Leads = [Whistle, Marimba.At(0.9), Harp.At(0.8).Low], Pad = Pad.At(0.5), Bass = "1-------", BassPlayer = UprightBass.At(1.1),
        Arpeggios = [(Harp.At(0.9), "1.2.3.42")], Beat = [(Drums.SoftKick, "x...x..."), (Drums.Clap, "......o.")],
        Shaker = ",o,o", ShakerStepBeats = 0.5,
    };
    private static readonly Line rhyme = winding with
    {
        Volume = 0.86, Tune = Hop + Hop + "C5 E5 G5:.5 E5:.5 C5 A4 D5:3", Chords = "G6 Em7 Cmaj7 D7", Leads = [Whistle, Marimba.At(0.9)],
        BassPlayer = UprightBass.At(0.45), Pad = Pad.At(0.4), Arpeggios = [], Strums = [(Keys.At(0.9), "..x-..x-")],
        Beat = [(Drums.SoftKick, "x...x..."), (Drums.Brush, "..o...o,")], Shaker = "", Answer = (MusicBox, 14, "D5:.5 F#5:.5 A5:.5 F#5:.5"),
    };
    private static readonly Line together = rhyme with
    {
        Volume = 0.95, Tune = Hop + "D5 D5 G5:.5 E5:.5 D5 E5 C5 A4 F#5 G5 G5:3", Chords = "G6 Em7 Am7:2 D7:2 G6",
        Leads = [Whistle, Marimba.At(0.9), Reed.At(0.7).Low], SecondVoice = Harp, Bass = "1-5-1-57", BassPlayer = UprightBass.At(1.2),
        Pad = Pad.At(0.7),
        Strums = [(Keys.At(1.2), "..x-..xo")], Beat = [(Drums.Kick, "x...x..o"), (Drums.Clap, ",......o"), (Drums.Brush, "x,o,x,o,")],
        Shaker = "x,o,", ShakerStepBeats = 0.25, Answer = (MusicBox, 14, "B5:.5 G5:.5 D5:.5 B4:.5"),
    };
    /// <summary>The rope rises while the sleeper breathes in, and comes down with the slide whistle.</summary>
    private static readonly Line snoring = winding with
    {
        Volume = 0.7, Tune = "B4:3 E5 A4:3 C5 F#4:3 A4 B4 D5:3", Chords = "Em7 Am7 D7 G6", Velocity = (0.8, 1),
        Leads = [Marimba, Horn.At(0.7), Harp.At(0.9)], Beat = [(Drums.SoftKick, "x.....x."), (Drums.Brush, "..o...,.")], Shaker = "",
        ExtraParts =
        [
            (Purr.At(0.9), "G3:2 -:2 G3:2 -:2 G3:2 -:2"), (SlideWhistle, "-:2 B5 -:3 A5 -:3 F#5 -:5"), (PeaWhistle, "-:14 G6:.4 -:.1 G6:1.3"),
        ],
    };
    private static readonly Line everybody = together with
    {
        Volume = 1, Leads = [Whistle.At(1.1), Marimba, Trumpet.At(0.45), Reed.At(0.6).Low], Velocity = (1.1, 1.2), HasCrash = true, BeatVolume = 1,
        Beat = [(Drums.Kick, "x...x..o"), (Drums.Clap, ",..o...x"), (Drums.Hat, "o,x,o,x,")], Answer = null,
    };
    /// <summary>The rope turns faster than ever. At the end, a slide whistle sounds as a pig falls from above.</summary>
    private static readonly Line pepper = everybody with
    {
        Volume = 0.92, Leads = [Marimba, Whistle, Dulcimer.At(0.6)], Bass = "1.5.1.5.", BeatVolume = 0.9,
        ExtraParts = [(SlideWhistle.At(1.2), "-:14 B6:2")],
        Tune = "D5:.5 D5:.5 E5 D5:.5 D5:.5 B4 E5:.5 E5:.5 G5 E5:.5 E5:.5 D5 C5:.5 E5:.5 G5 C5:.5 E5:.5 G5 A4:.5 B4:.5 C5:.5 D5:.5 E5:.5 F#5:.5 D5",
        Chords = "G6 Em7 Cmaj7 D7", Beat = [(Drums.Kick, "x.x.x.x."), (Drums.Hat, "xoxoxoxo")],
    };
    /// <summary>The pig makes two hops and a leap in each bar, with a thud.</summary>
    private static readonly Line pig = winding with
    {
        Volume = 0.88, Tune = "G4 B4 D5:2 C5 E5 G5:2 A4 C5 E5:2 D5 F#5 A5:2", Chords = "G6 Cmaj7 Am7 D7",
        Leads = [Reed.At(1.1), Horn.At(1.3), Marimba.At(0.9).Low], SecondVoice = Harp.At(1.2), Bass = "1.5.1...", BassPlayer = UprightBass.At(1.3),
        Pad = Pad.At(0.9), Strums = [(Keys.At(1.4), "..x-..x-")], Beat = [(Drums.LowTom, "......X."), (Drums.Brush, ".o.o..,o")], Shaker = "",
        HasCrash = true, RiserBeats = 2, ExtraParts = [(SlideWhistle.At(0.7), "-:2 D6 -:3 G6 -:3 E6 -:3 A6 -:1"), (WaterDrop.Low, "D3")],
    };
    private static readonly Line ghost = winding with
    {
        Volume = 0.7, Tune = "B4:1.5 E5:1.5 G5 C5:1.5 E5:1.5 G5 A4:1.5 C5:1.5 E5 D5 F#5:3", Chords = "Em7 Cmaj7 Am7 D7", Velocity = (0.7, 1),
        Leads = [Marimba.At(0.9), Glass.At(0.7), MusicBox.At(0.9) with { OctaveShift = 1 }], BassPlayer = UprightBass.At(0.25),
        Arpeggios = [(Harp.At(0.8), "12341234")], Beat = [(Drums.SoftKick, "x..x..x."), (Drums.Rim, "......o.")], Shaker = "",
        Answer = (Flute, 14, "A5 F#5"), RiserBeats = 3,
    };
    /// <summary>
    /// The kick drum comes every three half beats, like the strokes of one rope, and claps every four, like those of the other at
    /// first.
    /// </summary>
    private static readonly Line ropes = everybody with
    {
        BarBeats = 6, Bass = "1--5--1--5--", Strums = [(Keys.At(1.1), "x---x---x---")], BeatVolume = 0.8, Shaker = "",
        Beat = [(Drums.Kick, "x..x..x..x.."), (Drums.Clap, "X...X...X..."), (Drums.Hat, "o,o,o,o,o,o,")],
    };

    public static readonly ShortSong Song = new(132, "G6",
        winding, rhyme, together, snoring, pepper, pig,
        everybody with
        {
            Tune = "D5:.5 D5:.5 D5 E5:.5 D5:.5 B4 E5:.5 E5:.5 E5 G5:.5 E5:.5 D5 C5 E5 G5:.5 E5:.5 C5 D5 A5:3", Chords = "G6 Em7 Cmaj7 D7",
            BeatVolume = 0.8, Answer = (MusicBox, 14, "A5:.5 F#5:.5 D5:.5 F#5:.5"),
        },
        ghost,
        // First the rope that strikes every three half beats, then the one that strikes every four, then both.
        ropes with
        {
            Tune = "D5:1.5 E5:1.5 G5:1.5 E5:1.5 D5:2 B4:2 G4:2 C5:1.5 C5:.5 E5 C5 G4:.5 C5:1.5 D5:1.5 D5:.5 F#5 D5 A4:.5 D5:1.5",
            Chords = "G6:6 Em7:6 Cmaj7:6 D7:6", Volume = 0.9, BassPlayer = UprightBass.At(0.5), Pad = Pad.At(0.3), HasCrash = false,
            Beat = [(Drums.SoftKick, "x..x..x..x.."), (Drums.Clap, "x...x...x...")],
        },
        ropes with
        {
            Tune = "D5:1.5 D5:.5 E5 D5 B4:.5 D5:1.5 E5:1.5 E5:.5 G5 E5 D5:.5 E5:1.5", Chords = "G6:6 Em7:6", Pad = Pad.At(0.9),
            SecondVoice = Harp.At(1.3),
            Arpeggios = [(Harp, "123423123423")],
        },
        ropes with
        {
            Tune = "C5:1.5 E5:.5 G5 E5 C5:.5 E5:1.5 D5:1.5 F#5:.5 A5 F#5 D5:.5 F#5:1.5", Chords = "Cmaj7:6 D7:6", Volume = 1.05, Pad = Pad.At(0.9),
            Leads = [Whistle.At(1.1), Marimba, Trumpet.At(0.7), Dulcimer.At(0.7), Horn.At(0.8).Low], Shaker = "x,o,", RiserBeats = 3,
        },
        everybody with
        {
            Tune = Hop + "D5:.5 E5:.5 G5:.5 E5:.5 A5:.5 F#5:.5 D5 G5:8", Chords = "G6 Cmaj7:2 D7:2",
            // The hare has had enough and falls asleep. The dormouse wakes up and would like to go on.
            ExtraParts = [(Purr, "-:9.5 G3:2.5"), (MusicBox.At(1.5), "-:9 D5:.5 D5:.5 E5:.5 D5:.5 B4"), (Whistle.At(0.6), "-:12 D6:.5 G6:.5")],
        });
}
