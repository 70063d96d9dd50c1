using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>World 7: roofs under a big moon. A black cat goes ahead and knocks; where it has been let in, the lights go on.</summary>
public static class RooftopLevels
{
    /// <summary>A small step more at the beginning of the bar, long before anybody knocks.</summary>
    private const string Skip = ".x......";
    internal const string Amber = "a87038", Lamp = "ffc857", Moonlight = "ffe6a8", Brick = "ff9c78";

    private static readonly PaperPicture
        chimney = new("chimney", "M28 100V36H20V24H80V36H72V100ZM30 20L33 4H43L46 20ZM54 20L57 4H67L70 20Z"),
        puff = new("puff", "M24 78A20 20 0 0 1 18 40A22 22 0 0 1 54 22A20 20 0 0 1 84 44A18 18 0 0 1 76 78Z");

    // They hang from their middle, and swing round it.
    private static readonly PaperPicture
        rope = new("rope", "M0 48Q50 60 100 48V52Q50 64 0 52Z"),
        shirt = new("shirt", "M34 50L14 60L20 74L32 69V98H68V69L80 74L86 60L66 50Q50 60 34 50Z"),
        sock = new("sock", "M38 50H60V74L78 84Q84 96 70 97H54L38 84Z"),
        trousers = new("trousers", "M28 50H72L78 98H57L50 68L43 98H22Z"),
        sheet = new("sheet", "M8 50H92V92Q71 100 50 92T8 92Z");

    public static readonly WorldLevel[] All =
    [
        new("7/sub1", "Chimneys", RooftopSongs.Chimneys)
        {
            Steps = ("Sidestick", "Chuck", "ShakerLoud"), Scene = Smoke, ViewAbove = 0.8,
            Pictures = [NineLivesSky.Moon, chimney, NineLivesSky.Gables, NineLivesSky.Window, puff, .. PaperCat.Poses],
            Verses =
            [
                new(new("ffeccc", "2c4a60", 118)) { IsTrial = true },
                new(new("ffe4b8", "30506a", 122) { Tint = Lamp }),
                new(new("fff0dc", "284258", 120) { Tint = Moonlight }),
                new(new("fff2d0", "3a5a70", 126) { Tint = Lamp }),
            ],
        },
        new("7/sub2", "Paws", RooftopSongs.Paws)
        {
            Steps = ("Sidestick", "Stick", "ShakerLoud"), Pictures = PaperCat.Poses, Scene = Skylights.Wake, IsIndoors = true,
            ViewAbove = 0.8,
            Verses =
            [
                new(new("ffeed8", "6a3228", 118)) { IsTrial = true },
                new(new("ffe4c4", "74382a", 122) { Tint = Brick }),
                new(new("fff4e0", "7e4030", 126) { Tint = Lamp }),
            ],
        },
        new("7/sub3", "Washing Line", RooftopSongs.WashingLine)
        {
            Steps = ("Sidestick", "Chuck", "ShakerLoud"), Pictures = [NineLivesSky.Moon, rope, shirt, sock, trousers, sheet, .. PaperCat.Poses],
            Scene = Dry, ViewAbove = 0.8,
            Verses =
            [
                new(new("f4f0dc", "1e4a48", 118)) { IsTrial = true },
                new(new("f0f4d8", "22524e", 122) { Tint = Moonlight }),
                new(new("fff0e0", "1a3e44", 120) { Tint = Brick }),
                new(new("fff8e0", "2a5c54", 126) { Tint = Lamp }),
            ],
        },
        new("7/main", "Nine Lives", RooftopSongs.NineLives)
        {
            Steps = ("Sidestick", "SnareHouse", "ShakerLoud"), Pictures = NineLivesSky.Pictures, Scene = NineLivesSky.LightUp,
            ViewAbove = 0.8,
            Verses =
            [
                new(new("ffeccc", "26305c", 116)),
                new(new("ffe4b8", "2a3464", 122) { Tint = Lamp }),
                new(new("ffd8c0", "342f62", 124) { Tint = Brick }),
                new(new("ffe8b8", "3c3468", 128) { Tint = Lamp }) { HasCheckpoint = true, Strokes = InBars(Skip), ToleranceBeats = 0.19 },
                new(new("d8e0ff", "1a2248", 110) { Tint = Moonlight }) { Volume = 70 },
                new(new("ffe0c8", "2c2a58", 122) { Tint = Brick }) { HasCheckpoint = true, ToleranceBeats = 0.19 },
                new(new("ffe4b8", "40366a", 128) { Tint = Lamp }) { Strokes = InBars(Skip), ToleranceBeats = 0.19 },
                new(new("fff0cc", "4c3c6c", 130) { Tint = Lamp }) { HasCheckpoint = true, Strokes = InBars(Skip), ToleranceBeats = 0.19 },
                new(new("fff4d8", "5a4470", 134) { Tint = Moonlight }) { Strokes = InBars(Skip), ToleranceBeats = 0.19 },
            ],
        },
    ];

    /// <summary>Chimneys smoke in turn, one a bar; each knock lights one more window under the roofs.</summary>
    private static void Smoke(Stage stage)
    {
        (double X, double Size)[] chimneys = [(-12.5, 40), (-2, 34), (13, 44)];
        stage.Hang("moon", "moon", 8, 3, 120, Amber, 100, depth: 109);
        stage.Hang("roofs", "gables", 2, -6.4, 480, "234054", 100, 74, depth: 107);
        foreach ((double x, double size) in chimneys) stage.Hang("chimney", "chimney", x, -6, size, "5c342e", 100, 1.3 * size, depth: 105);
        stage.Hang("roofs", "gables", -3, -9, 400, "1a3042", 100, 70, depth: 104);
        int smoked = 0, lit = 0;
        foreach (Stage.Step bar in stage.Bars)
        {
            (double x, double size) = chimneys[smoked % chimneys.Length];
            string tag = $"puff{smoked++}";
            stage.Hang(tag, "puff", x, -6 + 0.07 * size, 8, "9cb4c0", 0, depth: 106);
            stage.Fade(bar.Tile, tag, 0.5, 28);
            stage.Move(bar.Tile, tag, 8, 2.5, 9, "OutSine");
            stage.Grow(bar.Tile, tag, 8, 34);
            stage.Fade(bar.Tile, tag, 4, 0, afterBeats: 4);
        }
        foreach (Stage.Step door in stage.Doors) Light(stage, door, $"lamp{lit}", -15.6 + 5.2 * (lit * 5 % 7), -8.2 - 1.4 * (lit++ / 7), 11);
        PaperCat.GoAhead(stage);
    }

    /// <summary>The washing swings with the beat, each piece against its neighbour. In the second verse somebody hangs out more of it.</summary>
    private static void Dry(Stage stage)
    {
        const string red = "7c4644", ochre = "8c6a3a";
        (string Picture, string Color)[] pieces =
            [("shirt", red), ("sock", ochre), ("sock", ochre), ("sheet", "3c6c68"), ("trousers", "30506c"), ("shirt", ochre), ("sock", red)];
        const int lines = 2;
        const double hidden = 9;
        stage.Hang("moon", "moon", 9, 1, 120, "4a7868", 100, depth: 109);
        for (int line = 0; line < lines; line++)
        {
            double y = line == 0 ? 9 : -6.4 - hidden;
            stage.Hang($"wash{line}", "rope", 0, y, 400, "0e2c2e", 100, 24, depth: 105 + line);
            for (int i = 0; i < pieces.Length; i++)
            {
                (string picture, string color) = pieces[(i + 3 * line) % pieces.Length];
                double x = -15.5 + 5.2 * i;
                stage.Hang($"wash{line} piece{i % 2}", picture, x, y - 0.6 + 0.0035 * x * x, 56, color, 100, depth: 105 + line);
            }
        }
        stage.Move(stage.TileOf(1), "wash1", 6, 0, hidden, "OutBack");
        foreach (Stage.Step beat in stage.Steps.Where(static step => step.IsOn(2)))
        {
            int swingDeg = beat.IsOn(4) ? 8 : -8;
            stage.Turn(beat.Tile, "piece0", 1.9, swingDeg, "InOutSine");
            stage.Turn(beat.Tile, "piece1", 1.9, -0.6 * swingDeg, "InOutSine");
        }
        PaperCat.GoAhead(stage);
    }

    private static void Light(Stage stage, Stage.Step door, string tag, double x, double y, double size)
    {
        stage.Hang(tag, "window", x, y, size, "c8883a", 0, depth: 103);
        stage.Fade(door.Tile, tag, 0.3, 100);
    }
}
