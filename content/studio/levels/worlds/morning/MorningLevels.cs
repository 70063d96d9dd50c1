using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>
/// World 12: the street of world 6 at six in the morning. Its levels alternate between the things that the worlds since then have
/// taught, and the accompaniment usually pauses before each change.
/// </summary>
public static class MorningLevels
{
    private const string Cream = "fff3dc", Ink = "2a2244", Gold = "ffc857", Rose = "ff9c8c", Blue = "9fc4ff";

    private static readonly FieldPlan yard = new(" ..*... ", ">.....*>", " .*.... ");

    /// <summary>Drums that can be heard over the whole band.</summary>
    private static readonly (string Strong, string Weak, string Between) loudHitSounds = ("Hammer", "SnareHouse", "ShakerLoud");

    /// <summary>At half pace, so that two beats are a straight line.</summary>
    private static Verse RollSlowly(LevelStyle style) => Roll(2, style, sideBeats: 2);

    /// <summary>The size of the planets' circle in each bar.</summary>
    private static Func<double, double> Bars(params double[] radii) => beat => radii[(int)(beat / 4) % radii.Length];

    /// <summary>A ring of four planets rolls along the path, with a step on every beat.</summary>
    /// <param name="end">
    /// Pattern of steps in the last two beats. Their number determines which planets stay afterwards, and is chosen so that these
    /// are red and blue.
    /// </param>
    private static Verse RollTogether(LevelStyle style, string end = "xxxx") =>
        Roll(4, style) with { ExtraSteps = "x.x.x.x.x.x.x.x.x.x.x.x.x.x." + end };

    /// <summary>Tolerances for most verses of the finale, in beats. They get stricter towards the end.</summary>
    private const double ExactTolerance = 0.235, MoreExactTolerance = 0.225, MostExactTolerance = 0.215;

    /// <summary>Half beats bend the path a little, and whole beats run straight on.</summary>
    private static double LivelyPace(double beats) => beats <= 0.5 ? 1.5 : 1;

    public static readonly WorldLevel[] All =
    [
        new("12/sub1", "Milk Round", MorningSongs.MilkRound)
        {
            HitSounds = ("IceTile", "Sidestick", "ShakerLoud"), Scene = MilkRound.Play, IsIndoors = true,
            Verses =
            [
                new(new(Cream, "1b2550", 112)) { ForgivesMisses = true },
                new(new("f4f0ff", "25326a", 120) { Tint = Blue }),
                new(new(Cream, "2c3c78", 124) { Tint = Gold }) { ForgivesMisses = true, Field = yard },
                new(new("fff8e8", "3c4c88", 126) { Tint = Gold }),
            ],
        },
        new("12/sub2", "Street Lamps", MorningSongs.StreetLamps)
        {
            HitSounds = ("Stick", "Sidestick", "ShakerLoud"), Scene = LampOwl.Play,
            AppearAnimation = ("Fade", 7), DisappearAnimation = ("Fade", 4),
            Verses =
            [
                new(new("ffe8c8", "221a3c", 128)) { ForgivesMisses = true, OrbitRadius = Bars(1, 1.25, 1.5, 1.75) },
                new(new("ffeedc", "382a54", 132) { Tint = Gold }) { OrbitRadius = Bars(1.75, 1.5, 1.75, 1.5) },
                new(new("fff0e4", "523c68", 128) { Tint = Rose }) { OrbitRadius = Bars(1.5, 1.25, 1.5, 1.25) },
                new(new("fff6ec", "6c5074", 116) { Tint = Rose }) { OrbitRadius = Bars(1.25, 1) },
            ],
        },
        new("12/sub3", "First Tram", MorningSongs.FirstTram)
        {
            HitSounds = ("Chuck", "Sidestick", "ShakerLoud"), Scene = FirstTram.Play,
            AppearAnimation = ("Rise", 6), HasIconOutlines = true,
            Verses =
            [
                new(new("20394c", "9cc4d0", 118)) { ForgivesMisses = true },
                new(new("1f3a54", "a8ccd0", 124) { Tint = "ffffff" }) { ExtraSteps = InBars(".......x") },
                RollTogether(new("3c2c50", "b4d2cc", 126) { Tint = "ffffff" }, end: "x.xx") with { ForgivesMisses = true },
                new(new("20394c", "a8c8c0", 120) { Tint = "ffffff" }),
                new(new("4c2838", "e4e6cc", 128) { Tint = "ffffff" }) { ExtraSteps = ".....x.x" },
            ],
        },
        new("12/main", "Good Morning", MorningSongs.GoodMorning)
        {
            HitSounds = ("Chuck", "SnareHouse", "ShakerLoud"), Scene = Daybreak.Play, HeightWeight = 2, CameraOffsetY = 1.5,
            HasIconOutlines = true,
            Verses =
            [
                RollSlowly(new(Cream, "10132c", 106)) with { HitVolume = 70 },
                new(new(Cream, "171b3a", 118) { Tint = Blue }),
                new(new("fff0c8", "1f2448", 122) { Tint = Gold }) { HasCheckpoint = true, ToleranceBeats = ExactTolerance },
                new(new("e8f4ff", "2a2e56", 130) { Tint = Blue }) { OrbitRadius = Bars(1.25, 1.5, 1.75, 1.25), ExtraSteps = InBars("...x...x"),
                    ToleranceBeats = ExactTolerance },
                new(new(Cream, "383662", 126) { Tint = Gold }) { HasCheckpoint = true, HitSounds = loudHitSounds, Pace = LivelyPace,
                    ToleranceBeats = MoreExactTolerance },
                new(new("e4fff4", "363f68", 120) { Tint = Blue }) { ToleranceBeats = MoreExactTolerance },
                RollTogether(new("fffbe0", "46446c", 126) { Tint = Gold }) with { HasCheckpoint = true, ToleranceBeats = MoreExactTolerance },
                new(new(Cream, "584c74", 126) { Tint = Rose }) { HitSounds = loudHitSounds, ExtraSteps = InBars(".....x.."), Pace = Gait.Swing,
                    ToleranceBeats = MoreExactTolerance },
                new(new("e8f0ff", "4a4c78", 124) { Tint = Blue }) { Field = yard, HasCheckpoint = true, HitVolume = 70 },
                new(new("fff6ec", "a07a8a", 122) { Tint = Rose }) { ExtraSteps = "...x.x.x", Pace = Gait.Swing, ToleranceBeats = MostExactTolerance },
                new(new(Ink, "f2b596", 130) { Tint = "ffffff" })
                {
                    HasCheckpoint = true, HitSounds = loudHitSounds, OrbitRadius = Bars(1, 1.25), ExtraSteps = InBars(".....x.."),
                    ToleranceBeats = MostExactTolerance,
                },
                RollTogether(new(Ink, "f8c9a4", 132) { Tint = "ffffff" }) with { HitSounds = loudHitSounds, ToleranceBeats = MostExactTolerance },
                RollSlowly(new(Ink, "fbdcbc", 118) { Tint = "ffffff" }) with { HitSounds = loudHitSounds },
                RollSlowly(new(Ink, Cream, 104) { Tint = "ffffff" }) with { HitVolume = 70 },
            ],
        },
    ];
}
