namespace Tessaroon.Studio;

/// <summary>What lives beside the roads of world 8's short levels; <see cref="DeepWhale"/> has the last one for itself.</summary>
internal static class DeepScenes
{
    private const string Gold = "ffd27a";
    /// <summary>So much of a picture is one unit of the view.</summary>
    private const double Percent = 11.3;

    public static readonly PaperPicture[] BellPictures =
    [
        ReefLevels.Bubble with { Name = "air", Pen = 6 },
        new("cliff", "M0 0H40Q56 8 48 20Q44 28 62 30Q84 34 76 46Q68 54 52 56Q48 66 66 70Q72 82 50 86Q42 92 46 100H0Z"),
        new("bell", "M50 12Q86 14 88 62V74H12V62Q14 14 50 12ZM50 34A14 14 0 1 0 50 62A14 14 0 1 0 50 34Z", "M8 74H92V82H8ZM44 0H56V12H44Z")
        {
            Lines = "M22 82V96M78 82V96M16 96H84", Pen = 4,
        },
        new("shaft", "M46 0H54L100 100H0Z"),
    ];
    public static readonly PaperPicture[] AnglerPictures =
    [
        new("angler", "M14 44Q22 16 54 14Q80 14 90 40L100 26V74L90 58Q82 86 52 88Q22 90 8 64Q30 72 46 60Q30 56 14 44Z"
            + "M43 28A6 6 0 1 0 43 40A6 6 0 1 0 43 28Z")
        {
            Lines = "M52 16Q50 2 30 4Q12 6 10 20", Pen = 1.2f,
        },
        new("teeth", "M16 45L19 55L23 49ZM25 50L28 59L32 54ZM34 55L37 61L41 58ZM12 66L17 57L20 69ZM22 69L26 61L30 69ZM32 68L35 62L39 65Z"),
    ];
    public static readonly PaperPicture[] JellyPictures =
    [
        new("jelly", "M6 50Q6 6 50 6Q94 6 94 50Q84 42 74 50Q62 42 50 50Q38 42 26 50Q16 42 6 50Z")
        {
            Lines = "M20 54Q12 74 22 97M35 52Q44 76 34 92M50 54Q42 78 52 98M65 52Q74 76 64 92M80 54Q88 74 78 97", Pen = 2.2f,
        },
        new("kelp", "M46 100Q36 80 46 62T44 28Q44 12 52 0Q54 14 52 30T54 62Q44 82 56 100ZM46 84Q26 82 20 66Q38 66 47 78Z"
            + "M52 66Q74 66 80 48Q60 48 52 60ZM45 46Q26 44 22 28Q40 30 46 40ZM52 30Q68 28 72 14Q56 16 51 24Z"),
    ];

    /// <summary>The bell sinks with us, past cliffs; its lamp looks for the ground.</summary>
    public static void Dive(Stage stage)
    {
        stage.Hang("surface", "glow", -5, 13, 520, "6fe0e0", 34, 340, depth: 110);
        HangCliffs(stage);
        const double x = 13.2;
        stage.Hang("beam", "shaft", x, -4.2, 170, "ffe9b0", 5, 190, depth: 106);
        stage.Hang("core", "shaft", x, -4.2, 90, "ffe9b0", 5, 190, depth: 106);
        stage.Hang("rope", "dot", x, 12, 1.6, "163c48", 100, 90, depth: 106);
        stage.Hang("lamp", "glow", x, 5.9, 90, Gold, 75, depth: 105);
        stage.Hang("bell", "bell", x, 5.7, 46, "c98a4a", 100, depth: 104);
        stage.Hang("pane", "dot", x, 5.8, 11, "ffe9b0", 90, depth: 103);
        foreach ((int i, (Stage.Step step, _, double after)) in stage.Every(3).Index())
        {
            stage.Squeeze(step.Tile, "beam", 3, i % 2 == 0 ? 130 : 170, 190, after);
            string tag = $"air{i}";
            stage.Hang(tag, "air", x - 1 + i % 3, 6, 5 + 2 * (i % 3), "b6fff0", 0, depth: 103);
            stage.Fade(step.Tile, tag, 0.3, 55, after);
            stage.Move(step.Tile, tag, 6, i % 2, 12, "InSine", after);
        }
    }

    /// <summary>They rise as long as we sink, the near ones faster.</summary>
    private static void HangCliffs(Stage stage)
    {
        const int cliffs = 5, lines = 5;
        const double farSinks = 5.6, nearSinks = 8, lightSinks = 2.5, darkerByLine = 18;
        for (int i = 0; i < cliffs; i++)
        {
            stage.Hang("far", "cliff", -16.5 + i % 2 * 1.5, 3 - 12.5 * i, 120, "0d3b4a", 100, 130, depth: 109);
            stage.Hang("far", "cliff", 17.5 - i % 2 * 2, -4 - 12.5 * i, -130, "0d3b4a", 100, 130, depth: 109);
            stage.Hang("near", "cliff", -18.5 + i % 2, -5 - 15 * i, 110, "06222e", 100, 160, depth: 107);
            stage.Hang("near", "cliff", 19 - i % 2, 2 - 15 * i, -100, "06222e", 100, 160, depth: 107);
        }
        for (int line = 0; line < lines; line++)
        {
            int tile = stage.TileOf(line);
            double beats = stage.BeatsOf(line);
            stage.Move(tile, "far", beats, 0, farSinks * (line + 1), "Linear");
            stage.Move(tile, "near", beats, 0, nearSinks * (line + 1), "Linear");
            stage.Move(tile, "surface", beats, 0, lightSinks * (line + 1), "Linear");
            stage.Fade(tile, "far", beats, 100 - darkerByLine * line);
        }
    }

    /// <summary>A small light leads the tune, and a school follows it. In the end one sees whose light it is.</summary>
    public static void Lure(Stage stage)
    {
        const double size = 24, x = 6, y = -1, lureX = x - 0.4 * size, lureY = y + 0.29 * size;
        stage.Drift("motes", "dot", "ffe9b070", 3);
        stage.Hang("angler", "angler", x, y, Percent * size, "0e2a3c", 0, depth: 110);
        stage.Hang("teeth", "teeth", x, y, Percent * size, "3c5c68", 0, depth: 109);
        stage.Hang("eye", "dot", x - 0.07 * size, y + 0.16 * size, 12, Gold, 0, depth: 109);
        stage.Hang("lure", "glow", lureX, lureY, 110, Gold, 60, depth: 106);
        stage.Hang("lure", "dot", lureX, lureY, 9, "fff0c0", 100, depth: 105);
        HangSchool(stage);
        int end = stage.TileOf(4);
        foreach ((int i, Stage.Step step) in stage.Steps.Where(step => step.Tile < end).Index())
            stage.Move(step.Tile, "lure", 0.6, 2 * Math.Sin(0.7 * i), 0.14 * (step.Note.Key - 74), "OutQuad");
        stage.Move(end, "lure", 1, 0, 0);
        stage.Fade(end, "eye", 1, 80);
        stage.Fade(end, "angler", 3, 100, afterBeats: 1);
        stage.Fade(end, "teeth", 4, 100, afterBeats: 2);
    }

    /// <summary>Of the small ones one lights up on each half bar.</summary>
    private static void HangSchool(Stage stage)
    {
        const int school = 14;
        for (int i = 0; i < school; i++)
        {
            double x = -16 + 2.4 * i, y = 5.5 - i * 5 % 7 * 0.5 - (i % 2 == 0 ? 0 : 11);
            stage.Hang("school", "fish", x, y, 17, "1c4256", 100, depth: 107);
            stage.Hang($"school light{i}", "glow", x, y, 24, Gold, 30, depth: 106);
        }
        foreach ((int i, (Stage.Step step, _, double after)) in stage.Every(0.75).Index())
        {
            string light = $"light{i * 5 % school}";
            stage.Fade(step.Tile, light, 0.1, 100, after);
            stage.Fade(step.Tile, light, 2, 30, after + 0.1);
        }
        foreach ((int i, (Stage.Step step, _, double after)) in stage.Every(6).Index())
            stage.Move(step.Tile, "school", 6, i % 2 == 0 ? 2 : 0, i % 2 == 0 ? 0.5 : -0.3, afterBeats: after);
    }

    /// <summary>Jellyfish pull themselves up one after the other, and sink; weeds lean to and fro.</summary>
    public static void Pulse(Stage stage)
    {
        (double X, double Y, double Size, string Color)[] jellies =
            [(-13, 4.5, 60, "5a3c9c"), (-5, -7, 34, "7a4ca0"), (3, 6.2, 42, "4a4cb0"), (9, -6, 52, "8a4c90"), (14.5, 4, 76, "5c46a8")];
        for (int i = 0; i < 9; i++)
            stage.Hang($"weed{i % 2}", "kelp", -17 + 4.3 * i, -8 - i % 3, 70 + 25 * (i % 3), i % 2 == 0 ? "1e1850" : "251c5c", 100, 130, depth: 108);
        foreach ((int i, (double x, double y, double size, string color)) in jellies.Index())
        {
            stage.Hang($"jelly{i}", "glow", x, y + 0.02 * size, 2.2 * size, color, 60, depth: 106);
            stage.Hang($"jelly{i} bell{i}", "jelly", x, y, size, color, 100, depth: 105);
        }
        foreach ((int i, (Stage.Step step, _, double after)) in stage.Every(1.5).Index())
        {
            int jelly = i * 2 % jellies.Length;
            double size = jellies[jelly].Size, aside = i % 3 - 1;
            stage.Squeeze(step.Tile, $"bell{jelly}", 0.4, 0.8 * size, 1.15 * size, after);
            stage.Squeeze(step.Tile, $"bell{jelly}", 2, size, size, after + 0.4);
            stage.Move(step.Tile, $"jelly{jelly}", 1, aside, 1.4, "OutQuad", after);
            stage.Move(step.Tile, $"jelly{jelly}", 6, aside, -0.4, afterBeats: after + 1);
        }
        foreach ((int i, (Stage.Step step, _, double after)) in stage.Every(3).Index())
            for (int weed = 0; weed < 2; weed++) stage.Turn(step.Tile, $"weed{weed}", 3, (i + weed) % 2 == 0 ? 7 : -5, "InOutSine", after);
    }
}
