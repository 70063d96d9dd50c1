using static Tessaroon.Studio.MorningPictures;
using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>
/// World 12: the street of signs at six in the morning. All that the worlds since have taught takes turns, and silence comes before each.
/// </summary>
public static class MorningLevels
{
    private const string Cream = "fff3dc", Ink = "2a2244", Gold = "ffc857", Rose = "ff9c8c", Blue = "9fc4ff";

    private static readonly FieldPlan yard = new(" ..*... ", ">.....*>", " .*.... ");

    /// <summary>Loud enough for the whole band.</summary>
    private static readonly (string Strong, string Weak, string Between) firmly = ("Hammer", "SnareHouse", "ShakerLoud");

    /// <summary>Two beats are a straight line.</summary>
    private static Verse Slowly(Look look) => Roll(2, look, sideBeats: 2);

    /// <summary>Circles that change by the bar.</summary>
    private static Func<double, double> Bars(params double[] circles) => beat => circles[(int)(beat / 4) % circles.Length];

    /// <summary>The ring of four rolls along, a step on every beat.</summary>
    /// <param name="end">The last two beats have as many steps as it takes for coral and blue to be those who stay.</param>
    private static Verse Together(Look look, string end = "xxxx") =>
        Roll(4, look) with { Strokes = "x.x.x.x.x.x.x.x.x.x.x.x.x.x." + end };

    /// <summary>In beats, in the finale: the higher the sun, the more exactly its steps are to be met.</summary>
    private const double Exact = 0.235, MoreExact = 0.225, MostExact = 0.215;

    /// <summary>Halves of a beat bend the road a little, and beats run straight on.</summary>
    private static double Lively(double beats) => beats <= 0.5 ? 1.5 : 1;

    public static readonly WorldLevel[] All =
    [
        new("12/sub1", "Milk Round", MorningSongs.MilkRound)
        {
            Steps = ("IceTile", "Sidestick", "ShakerLoud"), Scene = Deliver,
            Pictures = [Front, Flat, Shop, Papers.Beam, Bottle],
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
            Steps = ("Chuck", "Sidestick", "ShakerLoud"), Pictures = [NeonLevels.Town, Tram, Papers.Beam, Papers.Disc], Scene = Ride,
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

    /// <summary>Two bottles at a door for each double knock; a beat later somebody is awake behind it.</summary>
    private static void Deliver(Stage stage)
    {
        const int doors = 7, seen = 5;
        const double apart = 7.7, size = 96;
        string[] colors = ["2a3566", "303a70", "28386a", "363a6c"];
        stage.Hang("pavement", "beam", 0, -10.6, 640, "1a2248", 100, 34, depth: 105);
        for (int i = 0; i < doors; i++)
        {
            double x = apart * (i - 3);
            stage.Hang($"flat{i}", "flat", x, -5.6, size, Gold, 0, depth: 108);
            stage.Hang($"shop{i}", "shop", x, -5.6, size, Gold, 0, depth: 108);
            stage.Hang("fronts", "front", x, -5.6, size, colors[i % colors.Length], 100, depth: 107);
            for (int bottle = 0; bottle < 2; bottle++) stage.Hang($"milk{i}", "bottle", x + 0.4 + 0.75 * bottle, -8.6, 11, "f4f8ff", 0, depth: 104);
        }
        foreach ((int count, Stage.Step door) in stage.Doors.Index())
        {
            stage.Fade(door.Tile, $"milk{1 + count % seen}", 0, 90);
            stage.Fade(door.Tile, $"flat{1 + count % seen}", 0.5, 70, afterBeats: 1);
        }
        for (int i = 0; i < doors; i++) stage.Fade(stage.TileOf(3), $"shop{i}", 1, 55, afterBeats: 2 * i);
    }

    /// <summary>The street goes by while a key is held, and stands at the stops. Whoever joins the ring sits at a window.</summary>
    private static void Ride(Stage stage)
    {
        (double X, string Color)[] faces = [(-6.3, "ff5c56"), (-3.6, "38b8ff"), (3.6, Gold), (6.3, "5fc890")];
        for (int row = 0; row < 6; row++) stage.Hang("street", "houses", 19.5 * row - 34.5, -4.4, 242, "86b0bc", 100, 130, depth: 109);
        stage.Hang("rail", "beam", 0, -10.6, 640, "6f98a2", 100, 18, depth: 108);
        foreach ((int i, (double x, string color)) in faces.Index()) stage.Hang($"face{i}", "disc", x, -5.5, 20, color, 0, depth: 106);
        stage.Hang("tram", "tram", 0, -6, 210, "e0705c", 100, 100, depth: 105);
        double way = 0;
        foreach (Stage.Step step in stage.Steps)
        {
            if (step.Note.Press == Press.Hold) stage.Move(step.Tile, "street", step.Note.Beats, way -= 8, 0);
            if (step.Line == 2 && step.IsOn(4)) stage.Fade(step.Tile, $"face{(int)step.Note.Beat / 4}", 0.5, 100);
        }
    }
}
