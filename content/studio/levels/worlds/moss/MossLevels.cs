/*
 * Holds the settings of the four levels of world 5 in one static table. Each entry ties a level id
 * and a song to the method that plays its picture, and lists the verses in the order in which they
 * are sung. The pictures rely on that order: they look up a step's verse by its index and count in
 * fixed song beats. Roots, for example, keeps one depth for each of its six verses. The ids 5/sub1
 * to 5/sub3 also appear in the pictures, which pass them to stage.Add.
 */
using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>World 5: undergrowth with fireflies. A third planet joins the ring, and leaves it again.</summary>
public static class MossLevels
{
    private const string Coral = "ff7d6b", Blue = "6fd0ff", Gold = "ffc857";

    /// <summary>Patterns of additional steps for five beats: one on each half beat, and one or two more between them.</summary>
    private const string OneRollPattern = "x.x.x.x.x.x.x.x.x.xx", TwoRollPattern = "x.x.x.x.x.xxx.x.x.xx";

    /// <summary>
    /// The cap is a half ellipse drawn clockwise, and its two dots run the other way round, so by
    /// the fill rules of SVG paths they are holes and not extra blobs. The stem starts at y = 52,
    /// where the cap ends, and widens from 24 to 32 units.
    /// </summary>
    internal static readonly PaperPicture Mushroom = new("mushroom",
        "M4 52A46 44 0 0 1 96 52ZM30 34A7 7 0 1 0 30 20A7 7 0 1 0 30 34ZM62 40A9 9 0 1 0 62 22A9 9 0 1 0 62 40Z",
        "M38 52H62L66 98H34Z");

    public static readonly WorldLevel[] All =
    [
        new("5/sub1", "Firefly", MossSongs.Firefly)
        {
            // Scene takes the method itself and doesn't call it here. Firefly.Play lets three
            // fireflies take turns where step.Line is 1, so the verse with three planets has to
            // stay the second one.
            HitSounds = ("Chuck", "Stick", "Shaker"), Scene = Firefly.Play, IsIndoors = true,
            Verses =
            [
                new(new("f0f0cf", "163a22", 112)),
                new(new("fff0c0", "224a22", 122) { Tint = Gold }) { ForgivesMisses = true, Planets = 3 },
                new(new("f0f0cf", "1a442c", 118) { Tint = "b7cf4a" }) { ExtraSteps = "...x.....x" },
            ],
        },
        new("5/sub2", "Mushroom Ring", MossSongs.MushroomRing)
        {
            HitSounds = ("Chuck", "Sidestick", "Stick"), Scene = MushroomRing.Play, IsIndoors = true, CameraOffsetY = -0.7, HeadingWeight = 0.8,
            AppearAnimation = ("Grow", 6), DisappearAnimation = ("Shrink", 4),
            Verses =
            [
                new(new("ffe8d8", "2a2c1c", 120)) { ForgivesMisses = true, Planets = 3 },
                new(new("ffd8cc", "34301c", 126) { Tint = "ff9c8c" }) { Planets = 3, ExtraSteps = InBars(".......x.x") },
                new(new("fff0e0", "40341c", 130) { Tint = Gold }) { Planets = 3, ExtraSteps = ".....x.x.x" },
            ],
        },
        new("5/sub3", "Roots", MossSongs.Roots)
        {
            HitSounds = ("Sidestick", "Stick", "Shaker"), Scene = Roots.Play, IsIndoors = true, AppearAnimation = ("Drop", 6),
            Verses =
            [
                new(new("e8e8b0", "1c2c14", 116)) { HeadingDeg = -60 },
                new(new("f0dca0", "1f2711", 120) { Tint = Gold }) { ForgivesMisses = true, HeadingDeg = -60, Planets = 3 },
                new(new("e0e8a0", "21230f", 120) { Tint = "b7cf4a" }) { HeadingDeg = -60 },
                new(new("f0d498", "221e0c", 122) { Tint = Gold }) { HeadingDeg = -60, ExtraSteps = ".......x.x.........." },
                new(new("d8e0b8", "120f08", 112) { Tint = "8cb06f" }) { HeadingDeg = -60, HitVolume = 70 },
                new(new("fff0c0", "2a220e", 126) { Tint = Gold }) { HeadingDeg = -60, ExtraSteps = ".x.....x.x" },
            ],
        },
        new("5/main", "Canon", MossSongs.Canon)
        {
            HitSounds = ("Chuck", "Sidestick", "ShakerLoud"), Scene = Canon.Play, IsIndoors = true,
            Verses =
            [
                new(new("f0f0cf", "163a22", 114)),
                new(new("e4f0d8", "183e28", 120) { Tint = Blue }) { ExtraSteps = InBars("...x.x...x") },
                new(new("fff0c0", "20442a", 128) { Tint = Gold }) { Planets = 3, ToleranceBeats = 0.22, ExtraSteps = InBars(".x.x.....x") },
                new(new("f0f0cf", "1c4a2a", 124) { Tint = "b7cf4a" })
                {
                    // The roll patterns have 20 characters, and 20 × 0.25 makes the five beats of
                    // a bar, so they need this ExtraStepBeats. The last x of OneRollPattern has
                    // index 19 and falls on beat 4.75, a quarter after the one on 4.5.
                    HasCheckpoint = true, Pace = Gait.Hare, ToleranceBeats = 0.22, ExtraSteps = InBars(OneRollPattern), ExtraStepBeats = 0.25,
                },
                new(new("c8d8b8", "0e2616", 110) { Tint = Blue }) { HitVolume = 70 },
                new(new("fff0c0", "1c3c22", 128) { Tint = Gold })
                {
                    // In this level, each verse with three planets or with Gait.Hare also sets
                    // ToleranceBeats to 0.22, just under the quarter beat between the steps of a
                    // roll.
                    Planets = 3, ToleranceBeats = 0.22, HasCheckpoint = true, ExtraSteps = InBars(OneRollPattern), ExtraStepBeats = 0.25,
                },
                new(new("f8f8dc", "205030", 126) { Tint = Coral }) { Pace = Gait.Hare, ToleranceBeats = 0.22, ExtraSteps = InBars(TwoRollPattern),
                    ExtraStepBeats = 0.25 },
                new(new("fffff0", "2a5c30", 132) { Tint = Gold }) { Planets = 3, ToleranceBeats = 0.22, ExtraSteps = OneRollPattern,
                    ExtraStepBeats = 0.25 },
            ],
        },
    ];
}
