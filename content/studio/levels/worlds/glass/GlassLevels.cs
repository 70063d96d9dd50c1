using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>World 9: the workshop again, where glass is blown now. The planets' circles grow and shrink, and the tempo breathes.</summary>
public static class GlassLevels
{
    /// <summary>Glass on its way from the fire.</summary>
    internal const string Glowing = "ff8a3a", Amber = "ffc878", Pink = "f0a0b0", Water = "9fe0f0", Clear = "d8f4ff";

    /// <summary>Bars of halves of a beat, with quarters where the glass wants a quick turn.</summary>
    private const string Steady = "x.x.x.x.x.x.x.x.", Puff = "x.x.x.x.x.x.xxx.", Rest = "................";

    /// <summary>Walls of glass are brighter at their edge, and hold a piece of each window.</summary>
    internal static readonly PaperPicture Ball = new("ball", "", "M50 2A48 48 0 1 0 50 98A48 48 0 1 0 50 2Z")
    {
        Lines = "M2.6 50A47.4 47.4 0 1 0 97.4 50A47.4 47.4 0 1 0 2.6 50M14 42A37 37 0 0 1 38 15M85 64A38 38 0 0 1 70 82", Pen = 1.5f,
    };
    internal static readonly PaperPicture Bottle = new("bottle", "", "M41 4H59V30Q76 38 76 56V92Q76 98 70 98H30Q24 98 24 92V56Q24 38 41 30Z")
    {
        Lines = "M41 4H59V30Q76 38 76 56V92Q76 98 70 98H30Q24 98 24 92V56Q24 38 41 30ZM34 60V84", Pen = 3,
    };
    private static readonly PaperPicture stairs = new("stairs",
        string.Concat("M0 100V87.5", string.Concat(Enumerable.Range(1, 7).Select(static i => $"H{12.5 * i}V{100 - 12.5 * (i + 1)}")), "H100V100Z"));
    private static readonly PaperPicture marble = new("marble", "M50 10Q80 50 50 90Q64 50 50 10ZM50 10Q20 50 50 90Q36 50 50 10Z",
        "M50 2A48 48 0 1 0 50 98A48 48 0 1 0 50 2Z");
    /// <summary>It hangs from the picture's middle.</summary>
    private static readonly PaperPicture drop = new("drop", "", "M50 78A10 10 0 1 0 50 98A10 10 0 1 0 50 78Z")
    {
        Lines = "M50 50V78M43.5 86A7 7 0 0 1 48 81", Pen = 0.7f,
    };

    /// <summary>The last tone of four bars is held, and the circle swells or sinks while it lasts.</summary>
    private static Func<double, double> Blow(double radius, double next) => beat => beat < 13 ? radius : next;

    /// <summary>Wider while the tune climbs, narrower while it comes down: eight bars of three.</summary>
    private static double Roll(double beat) => Math.Round(1.15 - 0.4 * Math.Cos(Math.PI * beat / 12), 2);

    /// <summary>In beats, where the finale goes quickly: its tempo breathes, and nobody can be as exact as elsewhere.</summary>
    private const double Exact = 0.185;

    public static readonly WorldLevel[] All =
    [
        new("9/sub1", "First Breath", 8, GlassSongs.FirstBreath)
        {
            Steps = ("Chuck", "Sidestick", "Shaker"), Pictures = [Ball, Papers.Beam, KilnLevels.Bricks], Scene = Float,
            Verses =
            [
                new(new("ffe9d0", "47212c", 112)) { IsTrial = true, Circle = Blow(1, 1.3) },
                new(new("ffe8dc", "44284a", 124) { Tint = Amber }) { IsTrial = true, Circle = Blow(1.3, 1.6) },
                new(new("f4ecf4", "343060", 136) { Tint = Pink }) { Circle = Blow(1.6, 2) },
                new(new("ecf8ff", "20446c", 150) { Tint = Water }) { Circle = _ => 2 },
            ],
        },
        new("9/sub2", "Marbles", 8, GlassSongs.Marbles)
        {
            Steps = ("IceTile", "Stick", "Shaker"), Pictures = [stairs, marble], Scene = Drop, Onward = 2,
            Coming = ("Grow", 6), Going = ("Shrink", 4),
            Verses =
            [
                new(new("f4f4e0", "0f3c3c", 112)) { IsTrial = true, Circle = Roll },
                new(new("f8f4dc", "12463e", 122) { Tint = Amber }) { Circle = Roll },
                new(new("e4f0f0", "0c3444", 112) { Tint = Water }) { Circle = static beat => Roll(2 * beat) },
                new(new("fffbe8", "1a5044", 126) { Tint = Amber }) { Circle = Roll },
            ],
        },
        new("9/sub3", "Cooling Down", 8, GlassSongs.CoolingDown)
        {
            Steps = ("Chuck", "Sidestick", "Shaker"), Pictures = [drop, Bottle, Papers.Beam], Scene = Swing, Onward = 2,
            Coming = ("Fade", 7), Going = ("Fade", 5),
            Verses =
            [
                new(new("ffe8d0", "4c2414", 112)) { IsTrial = true },
                new(new("ffe8e0", "46262c", 118) { Tint = Amber }),
                new(new("f0ecf8", "2c3050", 118) { Tint = Pink }),
                new(new("e8f8ff", "14405c", 124) { Tint = Water }),
            ],
        },
        new("9/main", "One Long Breath", 10, GlassSongs.OneLongBreath)
        {
            Steps = ("Chuck", "Sidestick", "ShakerLoud"), Levelling = 0.15, Scene = GlassBall.Blow, Pictures = GlassBall.Pictures,
            Verses =
            [
                new(new("ffe8d0", "3c1a18", 112)) { Circle = Blow(1, 1.15) },
                new(new("ffe8d4", "3e1e22", 118) { Tint = Glowing }) { Circle = Blow(1.15, 1.3), Strokes = InBars("...x.x.x") },
                new(new("ffeadc", "3c222e", 124) { Tint = Amber }) { Circle = Blow(1.3, 1.3), Strokes = InBars(".x.x.x.x") },
                new(new("fff0e4", "3c2a44", 136) { Tint = Pink })
                {
                    HasCheckpoint = true, Circle = Blow(1.3, 1.3), Pace = Gait.Hare, ToleranceBeats = Exact,
                    Strokes = Steady + Puff + Steady + Rest, StrokeBeats = 0.25,
                },
                new(new("fff0ec", "34305a", 136) { Tint = Pink })
                {
                    Circle = Blow(1.3, 1), Pace = Gait.Hare, ToleranceBeats = Exact, Strokes = InBars(Puff), StrokeBeats = 0.25,
                },
                new(new("d8dcf0", "181c34", 112) { Tint = Glowing }) { HasCheckpoint = true, Volume = 70 },
                new(new("e4ecf8", "1e3050", 122) { Tint = Water }) { Circle = beat => Math.Round(1 + beat / 30, 2), Strokes = InBars(".x.x.x.x") },
                new(new("f0f8ff", "1c4068", 144) { Tint = Water })
                {
                    HasCheckpoint = true, Circle = Blow(1.5, 1.5), Pace = Gait.Hare, ToleranceBeats = Exact, Strokes = InBars(Puff), StrokeBeats = 0.25,
                },
                new(new("f8fcff", "1a4c78", 148) { Tint = Clear })
                {
                    HasCheckpoint = true, Circle = _ => 1.5, Pace = Gait.Hare, ToleranceBeats = Exact, Strokes = Steady + Puff, StrokeBeats = 0.25,
                },
                new(new("ffffff", "1c5884", 140) { Tint = Clear }) { Circle = _ => 1.5, Strokes = "xxx.x.x." },
            ],
        },
    ];

    /// <summary>Each held breath blows a ball at the end of the pipe; then it floats to its place and bobs with the bars.</summary>
    private static void Float(Stage stage)
    {
        const double mouthX = -8.5, mouthY = -4.5;
        (double X, double Y, double Size)[] places = [(-9, 5, 44), (8.5, 5.5, 60), (0.5, -5.5, 76)];
        string[] colors = [Glowing, Pink, Water];
        stage.Hang("wall", "bricks", 0, 0, 540, "a05a5a", 12, 270, depth: 110);
        stage.Hang("fire", "glow", -17, -11, 330, Glowing, 34, depth: 109);
        stage.Hang("pipe", "beam", -13.5, -7.7, 120, "8a6a70", 100, 3, depth: 104);
        stage.Turn(0, "pipe", 0, 33);
        for (int i = 0; i < places.Length; i++) stage.Hang($"ball{i}", "ball", mouthX, mouthY, 4, colors[i], 0, depth: 103);
        foreach ((Stage.Step held, _) in stage.Holds)
        {
            string tag = $"ball{held.Line}";
            (double x, double y, double size) = places[held.Line];
            stage.Fade(held.Tile, tag, 0.3, 46);
            stage.Grow(held.Tile, tag, 3, size);
            // Its edge stays at the pipe.
            stage.Move(held.Tile, tag, 3, 0.042 * size, 0.027 * size, "OutBack");
            stage.Move(stage.TileOf(held.Line + 1), tag, 7, x - mouthX, y - mouthY);
        }
        foreach ((Stage.Step step, double beat, double after) in stage.Every(4))
            for (int i = 0; i < step.Line; i++)
            {
                // The newest is still on its way.
                if (beat < 8 && i == step.Line - 1) continue;
                double lift = beat % 8 == 0 ? 0.5 : -0.5;
                stage.Move(step.Tile, $"ball{i}", 3.5, places[i].X - mouthX, places[i].Y - mouthY + (i == 1 ? -lift : lift), afterBeats: after);
            }
    }

    /// <summary>In each bar one marble falls down three stairs, from as high as the tune is there.</summary>
    private static void Drop(Stage stage)
    {
        const double stairWidth = 5, stairHeight = 1.375, left = -17.5, low = -8.6;
        int[] heights = [3, 4, 5, 6, 5, 4, 3, 2];
        string[] colors = ["ff9c7c", "ffd06f", "8fd8ff", "c8a8ff"];
        stage.Hang("stairs", "stairs", 0, -5.5, 400, "2a6a60", 55, 110, depth: 106);
        for (int i = 0; i < colors.Length; i++) stage.Hang($"marble{i}", "marble", 0, 0, 20, colors[i], 0, depth: 104);
        int bar = 0;
        foreach ((Stage.Step step, double beat, double after) in stage.Every(1))
        {
            int inBar = (int)beat % 3, stair = heights[(int)beat / 3 % heights.Length] - inBar;
            if (inBar == 0) bar++;
            string tag = $"marble{bar % colors.Length}";
            double x = left + stairWidth * stair, y = low + stairHeight * stair;
            stage.Move(step.Tile, tag, inBar == 0 ? 0 : 0.7, x, y, "OutBounce", after);
            stage.Turn(step.Tile, tag, 0.7, 120 * inBar, "OutSine", after);
            if (inBar == 0) stage.Fade(step.Tile, tag, 0.2, 100, after);
            if (inBar == 2) stage.Fade(step.Tile, tag, 2, 0, after + 0.8);
        }
    }

    /// <summary>A drop of glass on its thread swings as the band does, quicker and slower; below it bottles cool with every chord.</summary>
    private static void Swing(Stage stage)
    {
        const int bottles = 7;
        string[] colors = [Glowing, Amber, Pink, Water];
        stage.Hang("glow", "glow", 0, -10, 420, Glowing, 26, depth: 110);
        stage.Hang("board", "beam", 0, -9.4, 400, "1c1420", 70, 16, depth: 106);
        for (int i = 0; i < bottles; i++)
            stage.Hang($"bottle{i}", "bottle", -15 + 5 * i, -6.6, 40 + 8 * (i % 3), Glowing, 42, 40, depth: 105);
        stage.Hang("drop", "drop", 0, 13, 330, Glowing, 40, depth: 104);
        int swing = 0, cooled = 0;
        foreach ((Stage.Step step, double beat, double after) in stage.Every(2))
        {
            stage.Turn(step.Tile, "drop", 2, swing++ % 2 == 0 ? 24 : -24, "InOutSine", after);
            if (step.Line == 0 && beat < 4) continue;
            stage.Tint(step.Tile, $"bottle{cooled % bottles}", 2, colors[Math.Min(3, 1 + cooled++ / bottles)], after);
        }
        for (int line = 1; line < 4; line++)
        {
            stage.Tint(stage.TileOf(line), "drop", 8, colors[line]);
            stage.Fade(stage.TileOf(line), "glow", 8, 26 - 8 * line);
        }
    }
}
