using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>World 5: undergrowth with fireflies. A third planet joins the ring, and leaves it again.</summary>
public static class MossLevels
{
    private const string Coral = "ff7d6b", Blue = "6fd0ff", Gold = "ffc857";

    /// <summary>Patterns of additional steps for five beats: one on each half beat, and one or two more between them.</summary>
    private const string OneRoll = "x.x.x.x.x.x.x.x.x.xx", TwoRolls = "x.x.x.x.x.xxx.x.x.xx";

    internal static readonly PaperPicture Mushroom = new("mushroom",
        "M4 52A46 44 0 0 1 96 52ZM30 34A7 7 0 1 0 30 20A7 7 0 1 0 30 34ZM62 40A9 9 0 1 0 62 22A9 9 0 1 0 62 40Z",
        "M38 52H62L66 98H34Z");

    public static readonly WorldLevel[] All =
    [
        new("5/sub1", "Firefly", MossSongs.Firefly)
        {
            Steps = ("Chuck", "Stick", "Shaker"), Scene = Firefly.Play, IsIndoors = true,
            Verses =
            [
                new(new("f0f0cf", "163a22", 112)),
                new(new("fff0c0", "224a22", 122) { Tint = Gold }) { IsTrial = true, Planets = 3 },
                new(new("f0f0cf", "1a442c", 118) { Tint = "b7cf4a" }) { Strokes = "...x.....x" },
            ],
        },
        new("5/sub2", "Mushroom Ring", MossSongs.MushroomRing)
        {
            Steps = ("Chuck", "Sidestick", "Stick"), Scene = MushroomRing.Play, IsIndoors = true, ViewAbove = -0.7, Onward = 0.8, Coming = ("Grow", 6), Going = ("Shrink", 4),
            Verses =
            [
                new(new("ffe8d8", "2a2c1c", 120)) { IsTrial = true, Planets = 3 },
                new(new("ffd8cc", "34301c", 126) { Tint = "ff9c8c" }) { Planets = 3, Strokes = InBars(".......x.x") },
                new(new("fff0e0", "40341c", 130) { Tint = Gold }) { Planets = 3, Strokes = ".....x.x.x" },
            ],
        },
        new("5/sub3", "Roots", MossSongs.Roots)
        {
            Steps = ("Sidestick", "Stick", "Shaker"), Scene = Roots.Play, IsIndoors = true, Coming = ("Drop", 6),
            Verses =
            [
                new(new("e8e8b0", "1c2c14", 116)) { HeadDeg = -60 },
                new(new("f0dca0", "1f2711", 120) { Tint = Gold }) { IsTrial = true, HeadDeg = -60, Planets = 3 },
                new(new("e0e8a0", "21230f", 120) { Tint = "b7cf4a" }) { HeadDeg = -60 },
                new(new("f0d498", "221e0c", 122) { Tint = Gold }) { HeadDeg = -60, Strokes = ".......x.x.........." },
                new(new("d8e0b8", "120f08", 112) { Tint = "8cb06f" }) { HeadDeg = -60, Volume = 70 },
                new(new("fff0c0", "2a220e", 126) { Tint = Gold }) { HeadDeg = -60, Strokes = ".x.....x.x" },
            ],
        },
        new("5/main", "Canon", MossSongs.Canon)
        {
            Steps = ("Chuck", "Sidestick", "ShakerLoud"), Scene = Canon.Play, IsIndoors = true,
            Verses =
            [
                new(new("f0f0cf", "163a22", 114)),
                new(new("e4f0d8", "183e28", 120) { Tint = Blue }) { Strokes = InBars("...x.x...x") },
                new(new("fff0c0", "20442a", 128) { Tint = Gold }) { Planets = 3, ToleranceBeats = 0.22, Strokes = InBars(".x.x.....x") },
                new(new("f0f0cf", "1c4a2a", 124) { Tint = "b7cf4a" })
                {
                    HasCheckpoint = true, Pace = Gait.Hare, ToleranceBeats = 0.22, Strokes = InBars(OneRoll), StrokeBeats = 0.25,
                },
                new(new("c8d8b8", "0e2616", 110) { Tint = Blue }) { Volume = 70 },
                new(new("fff0c0", "1c3c22", 128) { Tint = Gold })
                {
                    Planets = 3, ToleranceBeats = 0.22, HasCheckpoint = true, Strokes = InBars(OneRoll), StrokeBeats = 0.25,
                },
                new(new("f8f8dc", "205030", 126) { Tint = Coral }) { Pace = Gait.Hare, ToleranceBeats = 0.22, Strokes = InBars(TwoRolls), StrokeBeats = 0.25 },
                new(new("fffff0", "2a5c30", 132) { Tint = Gold }) { Planets = 3, ToleranceBeats = 0.22, Strokes = OneRoll, StrokeBeats = 0.25 },
            ],
        },
    ];
}
