using static Tessaroon.Studio.Band;

namespace Tessaroon.Studio;

/// <summary>The songs of the featured levels. Each has one rhythm, from which its road takes its corners.</summary>
public static class FeaturedSongs
{
    /// <summary>Three of them fill two beats.</summary>
    private const string T = ":.66666667 ";

    /// <summary>Three of them fill one.</summary>
    private const string S = ":.33333333 ";

    /// <summary>A step on each beat, and a skip at the end of a bar.</summary>
    public static readonly ShortSong LanternRoad = new(92, "F")
    {
        Lines =
        [
            ("C5 F5 G5 A5 G5 F5 E5:1.5 C5:.5 D5 F5 G5 A5 F5 G5:3", "F C/E Dm C"),
            ("C5 F5 G5 A5 G5 F5 E5:1.5 C5:.5 D5 F5 E5 G5 F5 F5:3", "F C/E Dm:2 C:2 F"),
            ("D5 F5 A5 Bb5 A5 G5 F5:1.5 C5:.5 D5 F5 A5 Bb5 A5 G5:3", "Bb F/A Bb C"),
            ("C5 F5 G5 A5 G5 F5 E5:1.5 C5:.5 D5 F5 E5 G5 F5:8", "F C/E Dm:2 C:2"),
        ],
        Voice = Marimba, Other = Flute, Company = Harp,
        Bass = "1--15---", Figure = "1-2-3-2-", Chops = "..x-..o-",
        Kick = "x...o...", Clap = "....x...", Hat = ",.x.,.x.",
    };

    /// <summary>Long, short, and two even steps: a wave a bar.</summary>
    public static readonly ShortSong PaperBoats = new(104, "G")
    {
        Lines =
        [
            ("B4:1.5 C5:.5 D5 G5 F#5:1.5 E5:.5 D5 B4 B4:1.5 C5:.5 D5 G5 A5:1.5 G5:.5 F#5 A5", "G D/F# Em D"),
            ("B4:1.5 C5:.5 D5 G5 F#5:1.5 E5:.5 D5 B4 C5:1.5 D5:.5 E5 F#5 G5 G5:3", "G D/F# C:2 D:2 G"),
            ("G5:.5 E5:1.5 F#5 G5 G5:.5 D5:1.5 E5 D5 G5:.5 E5:1.5 F#5 G5 A5:.5 F#5:1.5 G5 A5", "C G/B C D"),
            ("B4:1.5 C5:.5 D5 G5 F#5:1.5 E5:.5 D5 B4 C5:1.5 D5:.5 E5 F#5 G5:8", "G D/F# C:2 D:2"),
        ],
        Voice = Harp, Other = Reed, Company = Box,
        Bass = "1--1.5--", Figure = "12324232", Chops = "..xo..x-",
        Kick = "x..o....", Clap = "....x..o", Hat = "x,o,x,o,",
    };

    /// <summary>Tick, and two quick tocks; towards the end the clock runs.</summary>
    public static readonly ShortSong ClockMoss = new(116, "Dm")
    {
        Lines =
        [
            ("D5 E5:.5 F5:.5 E5 D5 B4 C5:.5 D5:.5 C5 B4 D5 E5:.5 F5:.5 E5 D5 C5 D5:.5 E5:.5 D5 A4", "Dm G/D Dm Am/C"),
            ("D5 E5:.5 F5:.5 E5 D5 B4 C5:.5 D5:.5 C5 B4 D5 F5:.5 E5:.5 D5 C5 E5 D5:3", "Dm G/D Dm:2 Am:2 Dm"),
            ("A5 G5:.5 F5:.5 G5 A5 G5 F5:.5 E5:.5 F5 G5 A5 G5:.5 F5:.5 G5 A5 B5 A5:.5 G5:.5 A5 B5", "F C/E F G"),
            ("D5:.5 E5:.5 F5:.5 G5:.5 F5 D5 B4:.5 C5:.5 D5:.5 E5:.5 D5 B4 D5:.5 E5:.5 F5:.5 G5:.5 A5 C5 D5:8",
                "Dm G/D Dm:2 Am:2"),
        ],
        Voice = Box with { Level = 0.34, Pan = 0 }, Other = Marimba, Company = Harp,
        Bass = "1-5-8-5-", Figure = "1.3.2.3.", Chops = "x..ox...",
        Kick = "x...x...", Clap = "..o...x.", Hat = "xoxo,oxo",
    };

    /// <summary>Three drops to two beats.</summary>
    public static readonly ShortSong TinRain = new(112, "Am")
    {
        Lines =
        [
            ($"A4{T}B4{T}C5{T}E5 D5 F5{T}E5{T}D5{T}C5 A4 A4{T}B4{T}C5{T}E5 D5 D5{T}C5{T}B4{T}E5 B4", "Am F/A Am E/G#"),
            ($"A4{T}B4{T}C5{T}E5 D5 F5{T}E5{T}D5{T}C5 A4 D5{T}E5{T}F5{T}E5 G#4 A4 A4:3", "Am F/A Dm:2 E:2 Am"),
            ($"E5{T}F5{T}G5{T}C6{T}B5{T}A5{T}B5{T}A5{T}G5{T}D5{T}E5{T}F5{T}E5{T}F5{T}G5{T}C6{T}B5{T}A5{T}G#5{T}F5{T}E5{T}B5 B5",
                "C G/B C E"),
            ($"A4{T}B4{T}C5{T}E5 D5 F5{T}E5{T}D5{T}C5 A4 D5{T}E5{T}F5{T}E5 G#4 A4:8", "Am F/A Dm:2 E:2"),
        ],
        Voice = Marimba, Other = Harp, Company = Keys with { Pan = -0.3 },
        Bass = "1---1-5-", Figure = "1---3---", Chops = "....x-..",
        Kick = "x...x...", Clap = "..x...x.", Hat = "x.o.x.o.",
    };

    /// <summary>Two long steps and a short one: the beat is never where the foot is, and then it is.</summary>
    public static readonly ShortSong GlassComets = new(128, "Em")
    {
        Lines =
        [
            ("E5:.75 F#5:.75 G5:.5 B5 A5 G5:.75 F#5:.75 E5:.5 C5 E5 E5:.75 F#5:.75 G5:.5 B5 A5 A5:.75 G5:.75 F#5:.5 D5 F#5",
                "Em C/E Em D"),
            ("E5:.75 F#5:.75 G5:.5 B5 A5 G5:.75 F#5:.75 E5:.5 C5 E5 F#5:.75 G5:.75 A5:.5 B5 D#5 E5 E5:3", "Em C/E B7 Em"),
            ("C6:.75 B5:.75 A5:.75 G5:.75 E5:.5 G5:.5 B5:.75 A5:.75 G5:.75 D5:.75 E5:.5 D5:.5 "
                + "C6:.75 B5:.75 A5:.75 G5:.75 E5:.5 G5:.5 A5:.75 G5:.75 F#5:.75 D#5:.75 B4:.5 B5:.5", "C G/B C B7"),
            ("E5:.75 F#5:.75 G5:.5 B5 A5 G5:.75 F#5:.75 E5:.5 C5 E5 F#5:.75 G5:.75 A5:.5 B5 D#5 E5:8", "Em C/E B7"),
        ],
        Voice = Lead, Other = Box with { Level = 0.34, Pan = 0 }, Company = Harp,
        Bass = "1..1..1.", Figure = "12342341", Chops = "x..x..x.",
        Kick = "x..x..x.", Clap = "..x...x.", Hat = "xoxoxoxo",
    };

    /// <summary>Pistons: runs of halves, with quarters where they slip.</summary>
    public static readonly ShortSong OldEngine = new(150, "Cm")
    {
        Lines =
        [
            ("C5:.5 D5:.5 Eb5:.5 F5:.5 G5 Eb5 Ab5:.5 G5:.5 F5:.5 Eb5:.5 C5 Eb5 "
                + "C5:.5 D5:.5 Eb5:.5 F5:.5 G5 Eb5 F5:.5 Eb5:.5 D5:.5 C5:.5 B4 D5", "Cm Ab/C Cm G/B"),
            ("C5:.25 D5:.25 Eb5:.5 F5:.5 Eb5:.5 G5 Eb5 Ab5:.25 G5:.25 F5:.5 Eb5:.5 D5:.5 C5 Eb5 "
                + "F5:.25 G5:.25 Ab5:.5 G5:.5 F5:.5 D5 B4 C5 C5:3", "Cm Ab/C Fm:2 G:2 Cm"),
            ("G5 Ab5:.5 Bb5:.5 Bb5 G5 F5 G5:.5 Ab5:.5 F5 D5 G5 Ab5:.5 Bb5:.5 Bb5 G5 F5 Eb5:.5 D5:.5 B4 D5", "Eb Bb/D Eb G/B"),
            ("C5:.25 D5:.25 Eb5:.25 F5:.25 G5:.5 Eb5:.5 G5 Eb5 Ab5:.25 G5:.25 F5:.25 Eb5:.25 C5:.5 D5:.5 Eb5 C5 "
                + "F5:.25 G5:.25 Ab5:.5 G5:.5 F5:.5 D5 B4 C5:8", "Cm Ab/C Fm:2 G:2"),
        ],
        Voice = Lead, Other = Horn with { Level = 0.3 }, Company = Keys with { Pan = -0.3 },
        Bass = "1.181.18", Figure = "1.2.3.2.", Chops = "..x...x.",
        Kick = "x.x.x.xo", Clap = "..x...x.", Hat = "oXoXoXoX",
    };

    /// <summary>The shuttle flies three times in a beat, then the loom answers twice.</summary>
    public static readonly ShortSong NightLoom = new(118, "Dm")
    {
        Lines =
        [
            ($"D5{S}E5{S}F5{S}A5 G5:.5 F5:.5 E5 F5{S}E5{S}D5{S}C5 D5:.5 C5:.5 A4 D5{S}E5{S}F5{S}A5 G5:.5 F5:.5 E5 "
                + $"E5{S}D5{S}C5{S}A4 C5:.5 D5:.5 E5", "Dm F/C Dm Am/C"),
            ($"D5{S}E5{S}F5{S}A5 G5:.5 F5:.5 E5 F5{S}E5{S}D5{S}C5 D5:.5 C5:.5 A4 Bb4{S}C5{S}D5{S}F5 E5:.5 D5:.5 C5 D5 D5:3",
                "Dm F/C Bb:2 C:2 Dm"),
            ($"A5{S}G5{S}F5{S}C5{S}D5{S}F5{S}A5 G5 G5{S}F5{S}E5{S}C5{S}D5{S}E5{S}G5 F5 "
                + $"A5{S}G5{S}F5{S}C5{S}D5{S}F5{S}A5 G5 A5{S}G5{S}E5{S}C#5{S}E5{S}G5{S}A5 E5", "F C/E F A/C#"),
            ($"D5{S}E5{S}F5{S}A5 G5:.5 F5:.5 E5 F5{S}E5{S}D5{S}C5 D5:.5 C5:.5 A4 Bb4{S}C5{S}D5{S}F5 E5:.5 D5:.5 C5 D5:8",
                "Dm F/C Bb:2 C:2"),
        ],
        Voice = Marimba, Other = Flute, Company = Harp,
        Bass = "1---5-1-", Figure = "1---2---", Chops = "..x-..x-",
        Kick = "x...x...", Clap = "..x...x.", Hat = "x.x.x.x.",
    };

    /// <summary>A gallop: long, short, long, short, up the stairs and down.</summary>
    public static readonly ShortSong SaltStairs = new(138, "Am")
    {
        Lines =
        [
            ("A4:.75 B4:.25 C5:.75 D5:.25 E5 C5 F5:.75 E5:.25 D5:.75 C5:.25 A4 C5 "
                + "A4:.75 B4:.25 C5:.75 D5:.25 E5 C5 D5:.75 C5:.25 B4:.75 G#4:.25 B4 E5", "Am F/A Am E/G#"),
            ("A4:.75 B4:.25 C5:.75 D5:.25 E5 C5 F5:.75 E5:.25 D5:.75 C5:.25 A4 C5 "
                + "D5:.75 E5:.25 F5:.75 E5:.25 D5 B4 A4 A4:3", "Am F/A Dm:2 E:2 Am"),
            ("G5:.5 E5:.75 F5:.25 G5:.5 C6 B5 B5:.5 G5:.75 A5:.25 B5:.5 D5 G5 "
                + "G5:.5 E5:.75 F5:.25 G5:.5 C6 B5 B5:.5 G#5:.75 A5:.25 B5:.5 E5 G#5", "C G/B C E/B"),
            ("A4:.75 B4:.25 C5:.75 D5:.25 E5:.75 F5:.25 E5 F5:.75 E5:.25 D5:.75 C5:.25 A4:.75 B4:.25 C5 "
                + "D5:.75 E5:.25 F5:.75 E5:.25 D5 B4 A4:8", "Am F/A Dm:2 E:2"),
        ],
        Voice = Lead, Other = Reed, Company = Keys with { Pan = -0.3 },
        Bass = "1..11.5.", Figure = "1..23..2", Chops = "..x...xo",
        Kick = "x..xx..o", Clap = "..x...x.", Hat = "xoxoxoxo",
    };
}
