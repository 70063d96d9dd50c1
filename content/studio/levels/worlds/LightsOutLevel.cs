using static Tessaroon.Studio.Verse;

namespace Tessaroon.Studio;

/// <summary>The bonus world: the roads of all five with the light off. Nothing is new, but only the next steps are to be seen.</summary>
public static class LightsOutLevel
{
    private const double Third = 1 / 3.0;

    private static readonly PaperPicture light = Papers.Disc with { Name = "light" }, cord = new("cord", "")
    {
        Lines = "M50 0V78M50 78A9 9 0 1 0 50 96A9 9 0 1 0 50 78", Pen = 3,
    };

    private static readonly PaperPicture
        fir = new("fir", "M50 2L78 40H64L88 70H58V98H42V70H12L36 40H22Z"),
        sign = new("sign", "") { Lines = "M8 22H92V78H8ZM64 50H34M46 36L32 50L46 64", Pen = 6 };

    public static readonly WorldLevel Level = new("B/main", "Lights Out", LightsOut.Song)
    {
        Steps = ("Chuck", "SnareHouse", "ShakerLoud"), Pictures = [light, cord, ReefLevels.Coral, KilnLevels.Hammer, fir, MossLevels.Mushroom, sign],
        Scene = Carry, Coming = ("Fade", 3), Going = ("Fade", 1),
        Verses =
        [
            new(new("fff3e2", "050509", 124)) { Pace = Gait.Snail, Strokes = "......x." },
            new() { Strokes = InBars("...x.x.x") },
            new(new("ffe7c4", "0a0506", 126) { Tint = "f0702a" })
            {
                Pace = Gait.Swing, HasCheckpoint = true, Strokes = InBars("........x..x"), StrokeBeats = Third,
            },
            new() { Pace = Gait.Swing, Strokes = InBars("..x..x..x..x"), StrokeBeats = Third },
            new(new("e6f0ff", "05070c", 122) { Tint = "4f86c6" }) { HasCheckpoint = true, Strokes = ".....x" },
            new() { Strokes = "...x.x" },
            new(new("f0f0cf", "050a06", 126) { Tint = "b7cf4a" }) { HasCheckpoint = true, Strokes = InBars("...x.....x") },
            new() { Planets = 3, Strokes = InBars("...x.x...x") },
            new(new("ffe6fa", "0a0510", 128) { Tint = "ff4fd0" }) { HasCheckpoint = true, Strokes = InBars("...x....") },
            new(new("fff3e2", "1a140a", 128) { Tint = "ffc857" }) { Strokes = "...x.x.." },
        ],
    };

    /// <summary>The only light goes with the planets and breathes with the bars; at the end somebody pulls the cord.</summary>
    private static void Carry(Stage stage)
    {
        stage.Hang("far", "light", 0, 0, 165, "3d3019", 100, depth: 106);
        stage.Hang("near", "light", 0, 0, 112, "665024", 100, depth: 105);
        LieInTheDark(stage);
        stage.Hang("cord", "cord", 13, 7, 70, "ffc857", 90, depth: 104);
        foreach (Stage.Step bar in stage.Bars)
        {
            double size = 165 - 5 * bar.Line;
            foreach ((string tag, double share) in new[] { ("far", 1.0), ("eye", 1.0), ("near", 0.68) })
            {
                stage.Squeeze(bar.Tile, tag, 0, size * share * 1.07, size * share * 1.07);
                stage.Squeeze(bar.Tile, tag, 3, size * share, size * share);
            }
        }
        Stage.Step last = stage.Steps[^1];
        stage.Move(last.Tile, "cord", 0.5, 0, -2.5, "OutQuad");
        foreach (string tag in (string[])["far", "eye"]) stage.Grow(last.Tile, tag, 1, 700);
        stage.Fade(last.Tile, "near", 1, 0);
    }

    /// <summary>A thing of each world, in a row that moves on with the themes, so that the light falls on the next one.</summary>
    private static void LieInTheDark(Stage stage)
    {
        const double apart = 13;
        const int linesEach = 2;
        (string Picture, string Color)[] things =
            [("coral", "b0584c"), ("hammer", "9c6a48"), ("fir", "5c7ca8"), ("mushroom", "a83c50"), ("sign", "c04a9c")];
        for (int i = 0; i < things.Length; i++)
        {
            (string picture, string color) = things[i];
            foreach ((double x, double y, double size) in new[] { (3.8, -3.4, 62.0), (-4.2, -4.4, 34.0) })
            {
                stage.Hang("things", picture, x + apart * i, y, size, "17151d", 100, depth: 108);
                stage.Hang("things", picture, x + apart * i, y, size, color, 100, depth: 104, isCut: true);
            }
            if (i > 0) stage.Move(stage.TileOf(linesEach * i), "things", 4, -apart * i, 0);
        }
        stage.Light("eye", "light", 165, "things");
    }
}
