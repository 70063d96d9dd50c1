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
    private static readonly (string Strong, string Weak, string Between) firmly = ("Hammer", "SnareHouse", "ShakerLoud");

    /// <summary>At half pace, so that two beats are a straight line.</summary>
    private static Verse Slowly(Look look) => Roll(2, look, sideBeats: 2);

    /// <summary>The size of the planets' circle in each bar.</summary>
    private static Func<double, double> Bars(params double[] circles) => beat => circles[(int)(beat / 4) % circles.Length];

    /// <summary>A ring of four planets rolls along the path, with a step on every beat.</summary>
    /// <param name="end">
    /// Pattern of steps in the last two beats. Their number determines which planets stay afterwards, and is chosen so that these
    /// are red and blue.
    /// </param>
    private static Verse Together(Look look, string end = "xxxx") =>
        Roll(4, look) with { Strokes = "x.x.x.x.x.x.x.x.x.x.x.x.x.x." + end };

    /// <summary>Tolerances for most verses of the finale, in beats. They get stricter towards the end.</summary>
    private const double Exact = 0.235, MoreExact = 0.225, MostExact = 0.215;

    /// <summary>Half beats bend the path a little, and whole beats run straight on.</summary>
    private static double Lively(double beats) => beats <= 0.5 ? 1.5 : 1;

    public static readonly WorldLevel[] All =
    [
        new("12/sub1", "Milk Round", MorningSongs.MilkRound)
        {
            Steps = ("IceTile", "Sidestick", "ShakerLoud"), Scene = MilkRound.Play, IsIndoors = true,
            Verses =
            [
                new(new(Cream, "1b2550", 112)) { IsTrial = true },
                new(new("f4f0ff", "25326a", 120) { Tint = Blue }),
                new(new(Cream, "2c3c78", 124) { Tint = Gold }) { IsTrial = true, Field = yard },
                new(new("fff8e8", "3c4c88", 126) { Tint = Gold }),
            ],
        },
        new("12/sub2", "Street Lamps", MorningSongs.StreetLamps)
        {
            Steps = ("Stick", "Sidestick", "ShakerLoud"), Scene = LampOwl.Play,
            Coming = ("Fade", 7), Going = ("Fade", 4),
            Verses =
            [
                new(new("ffe8c8", "221a3c", 128)) { IsTrial = true, Circle = Bars(1, 1.25, 1.5, 1.75) },
                new(new("ffeedc", "382a54", 132) { Tint = Gold }) { Circle = Bars(1.75, 1.5, 1.75, 1.5) },
                new(new("fff0e4", "523c68", 128) { Tint = Rose }) { Circle = Bars(1.5, 1.25, 1.5, 1.25) },
                new(new("fff6ec", "6c5074", 116) { Tint = Rose }) { Circle = Bars(1.25, 1) },
            ],
        },
        new("12/sub3", "First Tram", MorningSongs.FirstTram)
        {
            Steps = ("Chuck", "Sidestick", "ShakerLoud"), Scene = FirstTram.Play,
            Coming = ("Rise", 6), HasIconOutlines = true,
            Verses =
            [
                new(new("20394c", "9cc4d0", 118)) { IsTrial = true },
                new(new("1f3a54", "a8ccd0", 124) { Tint = "ffffff" }) { Strokes = InBars(".......x") },
                Together(new("3c2c50", "b4d2cc", 126) { Tint = "ffffff" }, end: "x.xx") with { IsTrial = true },
                new(new("20394c", "a8c8c0", 120) { Tint = "ffffff" }),
                new(new("4c2838", "e4e6cc", 128) { Tint = "ffffff" }) { Strokes = ".....x.x" },
            ],
        },
        new("12/main", "Good Morning", MorningSongs.GoodMorning)
        {
            Steps = ("Chuck", "SnareHouse", "ShakerLoud"), Scene = Daybreak.Play, Levelling = 2, ViewAbove = 1.5,
            HasIconOutlines = true,
            Verses =
            [
                Slowly(new(Cream, "10132c", 106)) with { Volume = 70 },
                new(new(Cream, "171b3a", 118) { Tint = Blue }),
                new(new("fff0c8", "1f2448", 122) { Tint = Gold }) { HasCheckpoint = true, ToleranceBeats = Exact },
                new(new("e8f4ff", "2a2e56", 130) { Tint = Blue }) { Circle = Bars(1.25, 1.5, 1.75, 1.25), Strokes = InBars("...x...x"), ToleranceBeats = Exact },
                new(new(Cream, "383662", 126) { Tint = Gold }) { HasCheckpoint = true, Steps = firmly, Pace = Lively, ToleranceBeats = MoreExact },
                new(new("e4fff4", "363f68", 120) { Tint = Blue }) { ToleranceBeats = MoreExact },
                Together(new("fffbe0", "46446c", 126) { Tint = Gold }) with { HasCheckpoint = true, ToleranceBeats = MoreExact },
                new(new(Cream, "584c74", 126) { Tint = Rose }) { Steps = firmly, Strokes = InBars(".....x.."), Pace = Gait.Swing, ToleranceBeats = MoreExact },
                new(new("e8f0ff", "4a4c78", 124) { Tint = Blue }) { Field = yard, HasCheckpoint = true, Volume = 70 },
                new(new("fff6ec", "a07a8a", 122) { Tint = Rose }) { Strokes = "...x.x.x", Pace = Gait.Swing, ToleranceBeats = MostExact },
                new(new(Ink, "f2b596", 130) { Tint = "ffffff" })
                {
                    HasCheckpoint = true, Steps = firmly, Circle = Bars(1, 1.25), Strokes = InBars(".....x.."), ToleranceBeats = MostExact,
                },
                Together(new(Ink, "f8c9a4", 132) { Tint = "ffffff" }) with { Steps = firmly, ToleranceBeats = MostExact },
                Slowly(new(Ink, "fbdcbc", 118) { Tint = "ffffff" }) with { Steps = firmly },
                Slowly(new(Ink, Cream, 104) { Tint = "ffffff" }) with { Volume = 70 },
            ],
        },
    ];
}
