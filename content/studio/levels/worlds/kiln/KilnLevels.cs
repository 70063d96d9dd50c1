using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>World 3: a workshop at night, and rhythms that swing in thirds of a beat.</summary>
public static class KilnLevels
{
    private const double Third = 1 / 3.0;

    public static readonly WorldLevel[] All =
    [
        new("3/sub1", "Bellows", KilnSongs.Bellows)
        {
            Steps = ("Chuck", "Sidestick", "Shaker"), IsIndoors = true, Scene = SleepyFire.Play, Onward = 2,
            Verses =
            [
                new(new("ffe7c4", "2c1210", 112)) { IsTrial = true },
                new(new("ffdcae", "38160f", 120) { Tint = "ffb06f" }),
                new(new("f0cfc0", "220e14", 108) { Tint = "e07c6f" }),
                new(new("fff0cc", "451a0e", 122) { Tint = "ffc04a" }),
            ],
        },
        new("3/sub2", "Anvil", KilnSongs.Anvil)
        {
            Steps = ("Hammer", "SnareAcoustic2", "Stick"), IsIndoors = true, Scene = Smithy.Play, Onward = 1,
            Coming = ("Drop", 6), Going = ("Fade", 4),
            Verses =
            [
                new(new("f6e0d0", "1c1214", 118)) { IsTrial = true, Pace = Gait.Swing, ToleranceBeats = 0.3 },
                new(new("ffe2c0", "281618", 124) { Tint = "ffb48c" }) { Pace = Gait.Swing, ToleranceBeats = 0.3 },
                new(new("ffd49c", "34181a", 126) { Tint = "ffa05c" }) { Pace = Gait.Swing, ToleranceBeats = 0.3 },
                new(new("fff4dc", "40201a", 130) { Tint = "ffd08c" }) { Pace = Gait.Swing, ToleranceBeats = 0.3 },
            ],
        },
        new("3/sub3", "Three Sparks", KilnSongs.ThreeSparks)
        {
            Steps = ("Chuck", "Sidestick", "SnareAcoustic2"), IsIndoors = true, Scene = ThreeEmbers.Play, Coming = ("Grow", 6), Going = ("Shrink", 4),
            Verses =
            [
                new(new("ffe0c8", "4a160c", 114)) { IsTrial = true },
                new(new("ffecc8", "581c0c", 120) { Tint = "ffb04a" }),
                new(new("f0c8b0", "38100c", 110) { Tint = "f0702a" }),
                new(new("fff6dc", "6a260c", 124) { Tint = "ffd06f" }),
            ],
        },
        new("3/main", "Night Shift", KilnSongs.NightShift)
        {
            Steps = ("Hammer", "SnareHouse", "ShakerLoud"), IsIndoors = true, Scene = FourHammers.Play,
            Verses =
            [
                new(new("f0d8b8", "260f10", 116)) { Pace = Gait.Swing, ToleranceBeats = 0.25 },
                new(new("ffe7c4", "2a1010", 122) { Tint = "f0702a" }) { Pace = Gait.Swing, ToleranceBeats = 0.25, Strokes = InBars("........x..."), StrokeBeats = Third },
                new(new("ffdcb0", "2e1210", 122) { Tint = "ffa04a" }) { Pace = Gait.Swing, ToleranceBeats = 0.25, Strokes = InBars("........x..x"), StrokeBeats = Third },
                new(new("ffe7c4", "341410", 130) { Tint = "ffc04a" })
                {
                    HasCheckpoint = true, Pace = Gait.Swing, ToleranceBeats = 0.25, Strokes = InBars("........x..x"), StrokeBeats = Third,
                },
                new() { Pace = Gait.Swing, ToleranceBeats = 0.25, Strokes = InBars("........x..x"), StrokeBeats = Third },
                new(new("e0b8a0", "1a0a0c", 108) { Tint = "b8361a" }) { HasCheckpoint = true, Volume = 70 },
                new(new("ffe0b8", "28100e", 122) { Tint = "f0702a" })
                {
                    Pace = Gait.Plain, ToleranceBeats = 0.25, Strokes = "..............x..x..x..x........................", StrokeBeats = Third,
                },
                new(new("fff0d0", "3a1610", 132) { Tint = "ffc04a" })
                {
                    Pace = Gait.Swing, ToleranceBeats = 0.25, HasCheckpoint = true, Strokes = InBars("..x.....x..x"), StrokeBeats = Third,
                },
                new() { Pace = Gait.Swing, ToleranceBeats = 0.25, Strokes = InBars(".....x..x..x"), StrokeBeats = Third },
                new(new("fff8e4", "44190f", 134) { TurnDeg = 3, Tint = "ffe08c" }) { Pace = Gait.Swing, ToleranceBeats = 0.25, Strokes = "..x..x..x..x", StrokeBeats = Third },
            ],
        },
    ];
}
