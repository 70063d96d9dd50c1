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
        Level = 0.72, Sung = [Whistle, Marimba.At(0.9), Harp.At(0.8).Low], Pad = Pad.At(0.5), Bass = "1-------", BassPlayer = Upright.At(1.1),
        Broken = [(Harp.At(0.9), "1.2.3.42")], Beat = [(Drums.SoftKick, "x...x..."), (Drums.Clap, "......o.")],
        Shaker = ",o,o", ShakerStepBeats = 0.5,
    };
    private static readonly Line rhyme = winding with
    {
        Level = 0.86, Tune = Hop + Hop + "C5 E5 G5:.5 E5:.5 C5 A4 D5:3", Chords = "G6 Em7 Cmaj7 D7", Sung = [Whistle, Marimba.At(0.9)],
        BassPlayer = Upright.At(0.45), Pad = Pad.At(0.4), Broken = [], Struck = [(Keys.At(0.9), "..x-..x-")],
        Beat = [(Drums.SoftKick, "x...x..."), (Drums.Brush, "..o...o,")], Shaker = "", Answer = (Box, 14, "D5:.5 F#5:.5 A5:.5 F#5:.5"),
    };
    private static readonly Line together = rhyme with
    {
        Level = 0.95, Tune = Hop + "D5 D5 G5:.5 E5:.5 D5 E5 C5 A4 F#5 G5 G5:3", Chords = "G6 Em7 Am7:2 D7:2 G6",
        Sung = [Whistle, Marimba.At(0.9), Reed.At(0.7).Low], Below = Harp, Bass = "1-5-1-57", BassPlayer = Upright.At(1.2), Pad = Pad.At(0.7),
        Struck = [(Keys.At(1.2), "..x-..xo")], Beat = [(Drums.Kick, "x...x..o"), (Drums.Clap, ",......o"), (Drums.Brush, "x,o,x,o,")],
        Shaker = "x,o,", ShakerStepBeats = 0.25, Answer = (Box, 14, "B5:.5 G5:.5 D5:.5 B4:.5"),
    };
    /// <summary>The rope rises while the sleeper breathes in, and comes down with the slide whistle.</summary>
    private static readonly Line snoring = winding with
    {
        Level = 0.7, Tune = "B4:3 E5 A4:3 C5 F#4:3 A4 B4 D5:3", Chords = "Em7 Am7 D7 G6", Force = (0.8, 1),
        Sung = [Marimba, Horn.At(0.7), Harp.At(0.9)], Beat = [(Drums.SoftKick, "x.....x."), (Drums.Brush, "..o...,.")], Shaker = "",
        Guests =
        [
            (Purr.At(0.9), "G3:2 -:2 G3:2 -:2 G3:2 -:2"), (Slide, "-:2 B5 -:3 A5 -:3 F#5 -:5"), (Pea, "-:14 G6:.4 -:.1 G6:1.3"),
        ],
    };
    private static readonly Line everybody = together with
    {
        Level = 1, Sung = [Whistle.At(1.1), Marimba, Trumpet.At(0.45), Reed.At(0.6).Low], Force = (1.1, 1.2), HasCrash = true, BeatLevel = 1,
        Beat = [(Drums.Kick, "x...x..o"), (Drums.Clap, ",..o...x"), (Drums.Hat, "o,x,o,x,")], Answer = null,
    };
    /// <summary>The rope turns faster than ever. At the end, a slide whistle sounds as a pig falls from above.</summary>
    private static readonly Line pepper = everybody with
    {
        Level = 0.92, Sung = [Marimba, Whistle, Dulcimer.At(0.6)], Bass = "1.5.1.5.", BeatLevel = 0.9, Guests = [(Slide.At(1.2), "-:14 B6:2")],
        Tune = "D5:.5 D5:.5 E5 D5:.5 D5:.5 B4 E5:.5 E5:.5 G5 E5:.5 E5:.5 D5 C5:.5 E5:.5 G5 C5:.5 E5:.5 G5 A4:.5 B4:.5 C5:.5 D5:.5 E5:.5 F#5:.5 D5",
        Chords = "G6 Em7 Cmaj7 D7", Beat = [(Drums.Kick, "x.x.x.x."), (Drums.Hat, "xoxoxoxo")],
    };
    /// <summary>The pig makes two hops and a leap in each bar, with a thud.</summary>
    private static readonly Line pig = winding with
    {
        Level = 0.88, Tune = "G4 B4 D5:2 C5 E5 G5:2 A4 C5 E5:2 D5 F#5 A5:2", Chords = "G6 Cmaj7 Am7 D7",
        Sung = [Reed.At(1.1), Horn.At(1.3), Marimba.At(0.9).Low], Below = Harp.At(1.2), Bass = "1.5.1...", BassPlayer = Upright.At(1.3),
        Pad = Pad.At(0.9), Struck = [(Keys.At(1.4), "..x-..x-")], Beat = [(Drums.LowTom, "......X."), (Drums.Brush, ".o.o..,o")], Shaker = "",
        HasCrash = true, RiseBeats = 2, Guests = [(Slide.At(0.7), "-:2 D6 -:3 G6 -:3 E6 -:3 A6 -:1"), (Drop.Low, "D3")],
    };
    private static readonly Line ghost = winding with
    {
        Level = 0.7, Tune = "B4:1.5 E5:1.5 G5 C5:1.5 E5:1.5 G5 A4:1.5 C5:1.5 E5 D5 F#5:3", Chords = "Em7 Cmaj7 Am7 D7", Force = (0.7, 1),
        Sung = [Marimba.At(0.9), Glass.At(0.7), Box.At(0.9) with { Octaves = 1 }], BassPlayer = Upright.At(0.25),
        Broken = [(Harp.At(0.8), "12341234")], Beat = [(Drums.SoftKick, "x..x..x."), (Drums.Rim, "......o.")], Shaker = "",
        Answer = (Flute, 14, "A5 F#5"), RiseBeats = 3,
    };
    /// <summary>
    /// The kick drum comes every three half beats, like the strokes of one rope, and claps every four, like those of the other at
    /// first.
    /// </summary>
    private static readonly Line ropes = everybody with
    {
        BarBeats = 6, Bass = "1--5--1--5--", Struck = [(Keys.At(1.1), "x---x---x---")], BeatLevel = 0.8, Shaker = "",
        Beat = [(Drums.Kick, "x..x..x..x.."), (Drums.Clap, "X...X...X..."), (Drums.Hat, "o,o,o,o,o,o,")],
    };

    public static readonly ShortSong Song = new(132, "G6",
        winding, rhyme, together, snoring, pepper, pig,
        everybody with
        {
            Tune = "D5:.5 D5:.5 D5 E5:.5 D5:.5 B4 E5:.5 E5:.5 E5 G5:.5 E5:.5 D5 C5 E5 G5:.5 E5:.5 C5 D5 A5:3", Chords = "G6 Em7 Cmaj7 D7",
            BeatLevel = 0.8, Answer = (Box, 14, "A5:.5 F#5:.5 D5:.5 F#5:.5"),
        },
        ghost,
        // First the rope that strikes every three half beats, then the one that strikes every four, then both.
        ropes with
        {
            Tune = "D5:1.5 E5:1.5 G5:1.5 E5:1.5 D5:2 B4:2 G4:2 C5:1.5 C5:.5 E5 C5 G4:.5 C5:1.5 D5:1.5 D5:.5 F#5 D5 A4:.5 D5:1.5",
            Chords = "G6:6 Em7:6 Cmaj7:6 D7:6", Level = 0.9, BassPlayer = Upright.At(0.5), Pad = Pad.At(0.3), HasCrash = false,
            Beat = [(Drums.SoftKick, "x..x..x..x.."), (Drums.Clap, "x...x...x...")],
        },
        ropes with
        {
            Tune = "D5:1.5 D5:.5 E5 D5 B4:.5 D5:1.5 E5:1.5 E5:.5 G5 E5 D5:.5 E5:1.5", Chords = "G6:6 Em7:6", Pad = Pad.At(0.9), Below = Harp.At(1.3),
            Broken = [(Harp, "123423123423")],
        },
        ropes with
        {
            Tune = "C5:1.5 E5:.5 G5 E5 C5:.5 E5:1.5 D5:1.5 F#5:.5 A5 F#5 D5:.5 F#5:1.5", Chords = "Cmaj7:6 D7:6", Level = 1.05, Pad = Pad.At(0.9),
            Sung = [Whistle.At(1.1), Marimba, Trumpet.At(0.7), Dulcimer.At(0.7), Horn.At(0.8).Low], Shaker = "x,o,", RiseBeats = 3,
        },
        everybody with
        {
            Tune = Hop + "D5:.5 E5:.5 G5:.5 E5:.5 A5:.5 F#5:.5 D5 G5:8", Chords = "G6 Cmaj7:2 D7:2",
            // The hare has had enough and falls asleep. The dormouse wakes up and would like to go on.
            Guests = [(Purr, "-:9.5 G3:2.5"), (Box.At(1.5), "-:9 D5:.5 D5:.5 E5:.5 D5:.5 B4"), (Whistle.At(0.6), "-:12 D6:.5 G6:.5")],
        });
}
