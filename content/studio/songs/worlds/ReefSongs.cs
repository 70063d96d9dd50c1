using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>
/// World 2: a marimba wades, glass rings above it, and the bass takes its time. The beat never changes; the tunes go at half or
/// double time over it.
/// </summary>
public static class ReefSongs
{
    private static readonly Line wading = new("D5 F#5 A5 F#5 B5 A5 F#5 D5 E5 G5 B5 G5 A5 A4:3", "D Bm Em7 A")
    {
        Sung = [Marimba.At(0.9), Harp.At(0.4)], Pad = Pad.At(0.9), Bass = "1---5---", BassPlayer = Bass.At(1.3),
        Beat = [(Drums.Rim, "..x...x."), (Drums.SoftKick, "x...o...")], Answer = (Box, 14, "E5:.5 A5:.5 C#6:.5 E6:.5"),
    };

    /// <summary>Four quick notes now and then, always on the first of the bar.</summary>
    public static readonly ShortSong SlackWater = new(96, "D",
        wading,
        new("D5:.5 E5:.5 F#5:.5 G5:.5 A5 D5 B4:.5 C#5:.5 D5:.5 E5:.5 F#5 D5 E5:.5 F#5:.5 G5:.5 A5:.5 B5 G5 F#5 E5:3", "D Bm G A")
        {
            Sung = [Marimba, Box.At(0.5)], Pad = Pad.At(0.8), Below = Harp.At(0.6), Bass = "1--15---", Struck = [(Keys, "..x-..xo")],
            Beat = [(Drums.Kick, "x...x..."), (Drums.Clap, "..o...x."), (Drums.Hat, ",oxo,oxo")],
            Answer = (Box, 14, "C#5:.5 E5:.5 A5:.5 C#6:.5"),
        },
        new("A5:.5 F#5:.5 D5:.5 F#5:.5 A5:.5 F#5:.5 D5:.5 F#5:.5 B5:.5 G5:.5 D5:.5 G5:.5 B5:.5 G5:.5 D5:.5 G5:.5 "
            + "A5 F#5 E5 D5 E5 A5:3", "D G D/A A")
        {
            Sung = [Box.At(1.5), Harp.At(0.9)], Force = (0.8, 1), Pad = Pad.At(0.7), Bass = "1-------",
            Beat = [(Drums.SoftKick, "x......."), (Drums.Shaker, "o,x,")], RiseBeats = 4,
        },
        new("D5:.5 E5:.5 F#5:.5 G5:.5 A5 D5 B4:.5 C#5:.5 D5:.5 E5:.5 F#5 D5 E5:.5 F#5:.5 G5:.5 E5:.5 C#5 E5 D5:8", "D Bm A")
        {
            Sung = [Marimba, Lead.At(0.6)], Force = (1.1, 1.2), Below = Harp, Bass = "1-.15-1-", Struck = [(Keys, ".x-..x-o")],
            Shaker = "o,x,", HasCrash = true, BeatLevel = 1,
            Beat = [(Drums.Kick, "x..xx..."), (Drums.Clap, "..x...x."), (Drums.Hat, "xoXoxoXo")],
        });

    /// <summary>So slow that one hears the glass between the steps.</summary>
    public static readonly ShortSong SnailShell = new(96, "G",
        new("G5:2 D5:2 E5:2 B4:2 C5:2 E5:2 D5 D5:3", "G Em C D")
        {
            Sung = [Marimba.At(0.9), Flute.At(0.7)], Pad = Pad.At(0.8), Bass = "1---5---", BassPlayer = Bass.At(1.3), Broken = [(Harp.At(0.9), "1-2-3-2-")],
            Beat = [(Drums.SoftKick, "x......."), (Drums.Brush, "....x...")],
        },
        new("G4 B4 D5:2 E5 D5 B4:2 C5 E5 G5:2 F#5 D5:3", "G Em7 C D")
        {
            Sung = [Marimba, Flute.At(0.6)], Pad = Pad.At(0.8), Below = Reed.At(0.5), Bass = "1---5---",
            Broken = [(Box.At(0.7), "3-4-5-4-")], Beat = [(Drums.SoftKick, "x...x..o"), (Drums.Rim, "..x...x."), (Drums.Shaker, "o,x,")],
            Answer = (Box, 14, "A5:.5 F#5:.5 D5:.5 A5:.5"), RiseBeats = 3,
        },
        new("G5:2 D5:2 E5:2 B4:2 C5 E5 D5 F#5 G5:8", "G Em C:2 D:2")
        {
            Sung = [Marimba, Lead.At(0.5), Flute.At(0.5)], Force = (1.1, 1.2), Below = Harp, Bass = "1--15-1-", HasCrash = true,
            Struck = [(Keys, "..x-..x-")], Broken = [(Box.At(0.6), "34543454")],
            Beat = [(Drums.Kick, "x...x..o"), (Drums.Clap, "..x...x."), (Drums.Hat, ",oxo,oxo")],
        });

    private const string Breaker = "B4:.5 E5:.5 F#5:.5 G5:.5 F#5:.75 G5:.25 F#5:.5 E5:.5 ";

    /// <summary>Waves come in, break in quick notes, and run back.</summary>
    public static readonly ShortSong Surf = new(96, "Em",
        new("E5 G5:.5 F#5:.5 E5 B4 C5 E5:.5 D5:.5 C5 G4 A4 C5:.5 E5:.5 G5 F#5:.5 E5:.5 F#5 B4:3", "Em C Am B7")
        {
            Sung = [Marimba, Harp.At(0.5)], Pad = Pad.At(0.7), Bass = "1--1..5.", Struck = [(Keys.At(0.8), "x-------")],
            Beat = [(Drums.SoftKick, "x..ox..."), (Drums.Rim, "..x...x."), (Drums.Shaker, "o,x,")],
            Answer = (Box, 14, "D#5:.5 F#5:.5 A5:.5 B5:.5"),
        },
        new(Breaker + "G5:.5 F#5:.5 E5:.5 D5:.5 E5:.75 D5:.25 C5:.5 G4:.5 A4:.5 C5:.5 E5:.5 A5:.5 G5:.75 F#5:.25 E5:.5 G5:.5 "
            + "F#5:.5 D#5:.5 B4:.5 D#5:.5 F#5:.5 B5:1.5", "Em C Am B7")
        {
            Sung = [Marimba, Lead.At(0.4)], Below = Harp.At(0.6), Pad = Pad.At(0.7), Bass = "1.115.1.", Struck = [(Keys, "..x-..xo")], Answer = (Box, 14, "F#5:.5 A5:.5 B5:.5"),
            Beat = [(Drums.Kick, "x..xx..o"), (Drums.Clap, "..x...x."), (Drums.Hat, "xoXoxoXo")], Shaker = "x,o,", HasCrash = true,
        },
        new("G5:2 F#5 E5 D5:2 B4:2 C5:2 E5 G5 F#5 B4:3", "G Bm C B7")
        {
            Sung = [Box.At(1.6), Flute.At(0.8)], Force = (0.7, 0.9), Bass = "1-------", Broken = [(Harp.At(0.8), "1-3-2-3-")],
            Beat = [(Drums.SoftKick, "x...,...")], RiseBeats = 4,
        },
        new(Breaker + "G5:.5 A5:.5 B5:.5 G5:.5 E5:.75 F#5:.25 G5:.5 E5:.5 A5:.5 G5:.5 F#5:.5 E5:.5 D#5:.75 E5:.25 F#5:.5 D#5:.5 E5:8",
            "Em C Am:2 B7:2")
        {
            Sung = [Marimba, Lead.At(0.7)], Force = (1.1, 1.2), Below = Harp, Bass = "11.15.1.", Struck = [(Keys, ".x-.x-xo")],
            Beat = [(Drums.Kick, "x..xx.x."), (Drums.Clap, "..x...x."), (Drums.Hat, "xoXoxoXo")], Shaker = "x,o,", HasCrash = true,
            BeatLevel = 1,
        });

    private const string Quick = "C5:.5 F5:.5 A5:.75 A5:.25 G5:.5 F5:.5 D5:.75 D5:.25 C5:.5 F5:.5 G5:.5 A5:.5 G5:.5 F5:.5 C5:.75 C5:.25 ";
    /// <summary>Short, short, long: what the sea says all evening.</summary>
    internal static readonly Line Tide = new("C5 F5 A5:2 G5 F5 D5:2 C5 F5 G5 A5 G5 C5:3", "F Bb F/A C")
    {
        Sung = [Marimba, Harp.At(0.4)], Pad = Pad.At(0.9), Bass = "1-------", Broken = [(Box.At(0.5), "3-4-5-4-")],
        Beat = [(Drums.SoftKick, "x.......")],
    };
    internal static readonly Line Flood = new(
        Quick + "D5:.5 F5:.5 Bb5:.75 A5:.25 A5:.5 G5:.5 F5:.75 D5:.25 F5:.5 G5:.5 A5:.5 C6:.5 G5:.5 C5:1.5", "F:2 Bb:2 F/A:2 C:2 Bb:2 F/A:2 Gm:2 C:2")
    {
        Sung = [Marimba, Lead.At(0.6)], Force = (1, 1.15), Below = Harp.At(0.8), Bass = "11.15.1.", Struck = [(Keys, ".x-..x-o")],
        Beat = [(Drums.Kick, "x..xx..o"), (Drums.Clap, "..x...x."), (Drums.Hat, "xoXoxoXo")], Shaker = "x,o,", HasCrash = true,
    };

    /// <summary>2-X: the same tune at half time, in time and at double time, as the sea rises.</summary>
    public static readonly ShortSong SpringTide = new(96, "F",
        Tide,
        new("C5 F5 A5 A5:.5 G5:.5 F5 D5 F5 F5:.5 E5:.5 D5 F5 G5 A5:.5 G5:.5 F5 C5:3", "F Bb Gm C")
        {
            Sung = [Marimba, Flute.At(0.5)], Below = Harp.At(0.6), Pad = Pad.At(0.8), Bass = "1---5-1-", Struck = [(Keys, "..x-..x-")],
            Beat = [(Drums.Kick, "x...x..."), (Drums.Rim, "..x...x."), (Drums.Shaker, "o,x,")], Answer = (Box, 14, "C6:.5 G5:.5 E5:.5 C5:.5"),
        },
        new("A5 C6 A5 G5:.5 F5:.5 Bb5 A5:.5 G5:.5 F5 D5 C5 D5:.5 F5:.5 G5 A5:.5 Bb5:.5 A5 G5:3", "F Bb Dm:2 Gm:2 C")
        {
            Sung = [Marimba, Lead.At(0.4)], Below = Harp.At(0.7), Pad = Pad.At(0.8), Bass = "1-.15-1-", Struck = [(Keys, "..x-..xo")],
            Beat = [(Drums.Kick, "x..xx..."), (Drums.Clap, "..x...x."), (Drums.Hat, ",oxo,oxo")], RiseBeats = 3,
        },
        Flood,
        new("A5:2 G5:2 F5:2 D5:2 Bb4:2 D5:2 C5 C5:3", "Dm Bb Gm C")
        {
            Sung = [Box.At(1.4), Flute], Force = (0.6, 0.8), Bass = "1-------", Broken = [(Harp.At(0.7), "1-2-3-2-")],
            Beat = [(Drums.SoftKick, "x...,...")],
        },
        new("C5 F5 A5 C6 Bb5:.5 A5:.5 G5:.5 F5:.5 D5:.5 F5:.5 G5:.5 Bb5:.5 A5 G5 F5 D5 E5:.5 F5:.5 G5:.5 C5:.5 E5:.5 G5:1.5", "F Bb Dm C")
        {
            Sung = [Marimba, Reed.At(0.5)], Force = (0.9, 1.1), Below = Harp.At(0.6), Pad = Pad.At(0.8), Bass = "1---5-1-",
            Struck = [(Keys, "x-..x-..")], Beat = [(Drums.Kick, "x...x..."), (Drums.Snare, "..o...x."), (Drums.Hat, ",o,x")], RiseBeats = 4,
        },
        Flood with { Sung = [Marimba, Lead.At(0.8)], BeatLevel = 1, Answer = (Box, 14, "E6:.5 C6:.5 G5:.5 E5:.5") },
        Flood with
        {
            Tune = Quick + "D5:.5 F5:.5 Bb5:.75 A5:.25 G5:.5 Bb5:.5 A5:.75 G5:.25 F5:8", Chords = "F:2 Bb:2 F/A:2 C:2 Bb:2 C:2",
            Sung = [Marimba, Lead.At(0.9), Box.At(0.8)], Force = (1.15, 1.25), BeatLevel = 1.05,
        });
}
