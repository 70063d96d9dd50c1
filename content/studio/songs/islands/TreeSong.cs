using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>One tune all year round: flutes in spring, a dance in summer, minor in autumn, a music box under the snow.</summary>
public static class TreeSong
{
    private const string Tune = "C5 F5 A5 G5:.5 F5:.5 D5 G5 Bb5 A5:.5 G5:.5 C6 A5 F5 G5:.5 A5:.5 E5 G5:3";
    private const string TuneHome = "C5 F5 A5 G5:.5 F5:.5 D5 G5 Bb5 A5:.5 G5:.5 C6 Bb5 G5 E5 G5:.5 E5:.5 F5:3";

    private static readonly Line spring = new("C5 F5 A5 F5 D5 G5 Bb5 G5 C6 A5 F5 A5 E5 G5:3", "F Gm Dm7 C")
    {
        Sung = [Flute.At(1.2), Harp.At(1.1)], Pad = Pad.At(0.6), Bass = "1---5---", Broken = [(Harp.At(0.5), "12343234")],
        Beat = [(Drums.SoftKick, "x...o..."), (Drums.Brush, "..x...x.")], Answer = (Box, 14, "C5:.5 E5:.5 G5:.5 C6:.5"),
    };
    private static readonly Line summer = spring with
    {
        Sung = [Marimba.At(0.9), Reed.At(0.7).Low], Below = Harp.At(0.8), Bass = "1-.1-5.7", Struck = [(Keys, "..x-..x-")], Broken = [],
        Beat = [(Drums.Kick, "x..ox..."), (Drums.Clap, "..x...x."), (Drums.Hat, "xoXoxoXo")], Shaker = "x,o,",
    };
    private static readonly Line autumn = spring with
    {
        Sung = [Reed, Harp.At(0.9)], Below = Horn.At(0.7), Bass = "1--5--1-", Struck = [(Keys.At(0.8), "...x..x-")], Broken = [],
        Beat = [(Drums.SoftKick, "x..x..x."), (Drums.Rim, "..x...xo"), (Drums.Brush, ".x.x.x.x")], Answer = (Box, 14, "A4:.5 C#5:.5 E5:.5 A5:.5"),
    };
    private static readonly Line winter = spring with
    {
        Sung = [Box.At(1.6), Flute.At(0.6)], Force = (0.6, 0.8), Bass = "1-------", Broken = [(Box.At(0.4), "4.6.5.6.")],
        Beat = [(Drums.Shaker, "..o...o.")],
        Answer = null, Pad = Pad.At(0.5),
    };
    private static readonly Line everybody = summer with
    {
        Sung = [Lead.At(0.8), Harp.At(1).Low, Box.At(0.6)], Below = Reed.At(0.5), Struck = [(Keys.At(1.2), "..x-..x-")], Pad = Pad.At(0.6),
        Force = (1.1, 1.2), BeatLevel = 0.85, Answer = null,
        Beat = [(Drums.Kick, "x..ox.o."), (Drums.Snare, "..x...x."), (Drums.OpenHat, ".x.x.x.x")],
    };

    /// <summary>Two lines for each season, then two bars for each, and the ending.</summary>
    public static readonly ShortSong Song = new(128, "F",
        spring,
        spring with { Tune = TuneHome, Chords = "F Gm C F", Below = Flute.At(0.5), Answer = (Box, 14, "A5:.5 F5:.5 C5:.5 A4:.5"), RiseBeats = 2 },
        summer with { Tune = Tune, Chords = "F Gm Dm7 C" },
        summer with
        {
            Tune = "C5:.5 F5:.5 A5 G5:.5 F5:.5 A5 D5:.5 G5:.5 Bb5 A5:.5 G5:.5 Bb5 C6 Bb5:.5 G5:.5 E5 G5 F5 F5:3", Chords = "F Gm C F", HasCrash = true,
            Answer = (Box, 14, "A5:.5 F5:.5 C5:.5 A4:.5"),
        },
        autumn with { Tune = "A4 D5 F5 E5:.5 D5:.5 Bb4 E5 G5 F5:.5 E5:.5 A5 F5 D5 E5:.5 F5:.5 C#5 E5:3", Chords = "Dm C7 Bb A" },
        autumn with
        {
            Tune = "A4 D5:.5 E5:.5 F5 D5 G5 F5:.5 E5:.5 D5 Bb4 A5 G5:.5 F5:.5 E5 C#5 E5 D5:3", Chords = "Dm Gm A Dm", RiseBeats = 0,
            Answer = (Box, 14, "F5:.5 D5:.5 A4:.5 F4:.5"),
        },
        winter with { Tune = "C5:2 F5 A5 G5:2 Bb5 G5 A5:2 F5 A5 G5:4", Chords = "F Gm Dm7 C" },
        winter with
        {
            Tune = "C5 F5 A5 F5 D5 G5 Bb5 G5 C6 A5 F5 A5 Bb5:.5 A5:.5 G5:.5 E5:.5 C5:2", Chords = "F Gm Dm7 C", Force = (0.7, 1), RiseBeats = 4,
            Beat = [(Drums.SoftKick, "x...o..."), (Drums.Rim, "..x...x.")], Bass = "1---5---",
        },
        everybody with { Tune = "C5 F5 A5 G5:.5 F5:.5 D5 G5 Bb5 A5:.5 G5:.5", Chords = "F Gm", HasCrash = true },
        everybody with { Tune = "C5:.5 F5:.5 A5 G5:.5 F5:.5 A5 D5:.5 G5:.5 Bb5 A5:.5 G5:.5 Bb5", Chords = "F Gm" },
        everybody with { Tune = "A4 D5 F5 E5:.5 D5:.5 Bb4 E5 G5 F5:.5 E5:.5", Chords = "Dm C7" },
        everybody with { Tune = "C5 F5 A5 F5 D5 G5 Bb5:.5 A5:.5 G5:.5 E5:.5", Chords = "F C7", RiseBeats = 2 },
        everybody with
        {
            Tune = "C6 Bb5 G5 E5 G5:.5 E5:.5 F5 G5:.5 E5:.5 C5 F5:8", Chords = "Gm:2 C:2 F:2 C:2", HasCrash = true,
            Sung = [Lead.At(0.9), Marimba.At(0.7), Harp, Box.At(0.8)],
        });
}
