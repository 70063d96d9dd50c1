namespace Tessaroon.Studio;

/// <summary>The scenery in the skies of the featured levels, and how it moves with the steps and bars of the song.</summary>
public static class FeaturedScenes
{
    private const string Waves =
        "M0 24Q4.2 6 8.3 24T16.7 24T25 24T33.3 24T41.7 24T50 24T58.3 24T66.7 24T75 24T83.3 24T91.7 24T100 24V100H0Z";

    public static readonly PaperPicture Lantern = new("lantern",
        "M49 0H51V12H49ZM34 12H66L70 22H30ZM30 26H56V76H34Q18 50 30 26ZM36 80H64V88H36Z", "M56 26H70Q82 50 66 76H56Z");
    public static readonly PaperPicture Boat = new("boat",
        "M47 8V56H12ZM4 62H96L86 76H14Z", "M52 22L84 56H52ZM14 76H86L78 90H24Z");
    public static readonly PaperPicture Sea = new("sea", Waves);
    public static readonly PaperPicture Dial = new("dial",
        "M50 2A48 48 0 1 0 50 98A48 48 0 1 0 50 2ZM50 6A44 44 0 1 1 50 94A44 44 0 1 1 50 6Z"
        + RepeatAround(12, turn => Spoke(turn, 35, 41, turn % 90 == 0 ? 1.8 : 0.9)));
    public static readonly PaperPicture Hand = new("hand", "M48.6 50L49.2 16L50 12L50.8 16L51.4 50L51 60H49Z");
    public static readonly PaperPicture Drop = new("drop", "M49 0H51L53 92Q50 100 47 92Z");
    public static readonly PaperPicture Comet = new("comet", "M8 70A11 11 0 1 0 30 70A11 11 0 1 0 8 70Z",
        "M12 61L98 22L27 79ZM20 59L74 12L30 66Z");
    public static readonly PaperPicture Cog = new("cog",
        "M50 14A36 36 0 1 0 50 86A36 36 0 1 0 50 14ZM50 36A14 14 0 1 1 50 64A14 14 0 1 1 50 36Z"
        + RepeatAround(12, turn => Spoke(turn, 35.5, 46, 4.4)));
    public static readonly PaperPicture Threads = new("threads",
        string.Concat(Enumerable.Range(0, 20).Select(i => $"M{5 * i + 2}.3 0H{5 * i + 2}.7V100H{5 * i + 2}.3Z")));
    public static readonly PaperPicture Shuttle = new("shuttle", "M0 50Q26 36 50 36T100 50Q74 64 50 64T0 50ZM30 46H70V54H30Z");
    public static readonly PaperPicture Moon = CommonPictures.Disc with { Name = "moon" };

    /// <summary>Adds a lamp for each bar, which lights up when the planets are below it.</summary>
    public static void PlayLanterns(Stage stage)
    {
        foreach (Stage.Step bar in stage.BarStarts)
        {
            string tag = $"lamp{bar.Tile}";
            stage.AddBesideTile(bar.Tile, tag, "glow", 0, 2.1, 60, "ffb050", 0);
            stage.AddBesideTile(bar.Tile, tag + "paper", "lantern", 0, 2.1, 24, "ffc878", 16);
            stage.Fade(bar.Tile, tag, 1, 34);
            stage.Fade(bar.Tile, tag + "paper", 0.5, 90);
        }
    }

    /// <summary>Three boats drift slowly to the right during the song, and every bar is a wave.</summary>
    public static void PlayBoats(Stage stage)
    {
        stage.Add("boat1", "boat", -11, -4.4, 46, "e8f8f4", 12, depth: 102);
        stage.Add("boat2", "boat", 3, -5.2, 34, "9fe8dc", 10, depth: 102);
        stage.Add("boat3", "boat", 13, -4.8, 24, "9fc8f0", 10, depth: 102);
        stage.Add("far", "sea", 0, -9.5, 900, "5fc8c8", 6, 100, depth: 101);
        stage.Add("near", "sea", 0, -11, 900, "5fc8c8", 7, 110);
        int wave = 0;
        foreach (Stage.Step bar in stage.BarStarts)
        {
            double side = wave % 2 == 0 ? 1 : -1;
            stage.Move(bar.Tile, "far", 4, side, 0.2 * side);
            stage.Move(bar.Tile, "near", 4, -1.4 * side, -0.3 * side);
            for (int boat = 1; boat <= 3; boat++)
            {
                stage.Move(bar.Tile, $"boat{boat}", 4, 0.35 * wave, 0.4 * side);
                stage.Turn(bar.Tile, $"boat{boat}", 4, 5 * side, "InOutSine");
            }
            // Don't tilt the view at the start or end of a line, where it moves anyway, or on the last tile: after a win, the
            // game only shows the whole path if the level doesn't move the camera there.
            double lastBeat = stage.Steps.Last(step => step.Line == bar.Line).Note.Beat;
            if (bar.Note.Beat > 0 && bar.Note.Beat + 4 <= lastBeat) stage.TiltCamera(bar.Tile, 4, 1.6 * side);
            wave++;
        }
    }

    /// <summary>The hand of a clock advances with every step, and the clock grows with every line.</summary>
    public static void PlayClock(Stage stage)
    {
        stage.Add("dial", "dial", 0, 0, 100, "9fe08c", 7);
        stage.Add("hand", "hand", 0, 0, 100, "c8f0a0", 14);
        int tick = 0, line = 0;
        foreach (Stage.Step step in stage.Steps)
        {
            if (step.Line > line)
            {
                line = step.Line;
                stage.ScaleTo(step.Tile, "dial", 2, 100 + 18 * line);
                stage.ScaleTo(step.Tile, "hand", 2, 100 + 18 * line);
            }
            stage.Turn(step.Tile, "hand", 0.4, -30 * ++tick);
        }
    }

    /// <summary>It drizzles, rains, lets up and pours.</summary>
    public static void PlayRain(Stage stage)
    {
        int[] dropsPerSecond = [8, 24, 16, 3, 60, 90];
        stage.AddRain("rain", "drop", "b8d0e8", dropsPerSecond[0]);
        for (int line = 1; line < dropsPerSecond.Length; line++)
            stage.SetRainRate(stage.FirstTileOf(line), "rain", dropsPerSecond[line]);
    }

    /// <summary>Six comets cross the sky in the third line, one every two beats, and again in the last line.</summary>
    public static void PlayComets(Stage stage)
    {
        string[] colors = ["c8a8ff", "8fd8ff", "ffb0e8", "a8fff0", "ffffff", "ffd8a0"];
        foreach (int line in new[] { 2, 5 })
        {
            int comet = 0;
            foreach (Stage.Step step in stage.Steps.Where(step => step.Line == line && step.IsOnEvery(2)).Take(colors.Length))
            {
                string tag = $"comet{line}{comet}";
                stage.Add(tag, "comet", 30, 10 - 1.5 * (comet * 2 % 5), 80 + 20 * (comet % 3), colors[comet], 14);
                stage.Move(step.Tile, tag, 5, -60, -14, "InOutSine");
                comet++;
            }
        }
    }

    /// <summary>Each step turns the wheels a little, so quick steps make them run fast.</summary>
    public static void PlayEngine(Stage stage)
    {
        (string Tag, double X, double Y, double Size, double Speed)[] wheels =
            [("large", -12, -6, 190, 1), ("middle", 2.2, -10.4, 110, -1.75), ("small", 13, 7, 140, 1.35)];
        foreach ((string tag, double x, double y, double size, double speed) in wheels)
        {
            stage.Add(tag, "cog", x, y, size, "ff9c6f", 9);
            for (int i = 0; i < stage.Steps.Count; i++)
                stage.Turn(stage.Steps[i].Tile, tag, 0.5, -15 * speed * (i + 1), "OutQuad");
        }
    }

    /// <summary>The shuttle flies through the threads, to the other side in each bar.</summary>
    public static void PlayLoom(Stage stage)
    {
        stage.Add("threads", "threads", 0, 0, 760, "d8a0f0", 7, 400);
        stage.Add("shuttle", "shuttle", -28, -5.5, 70, "ffb8e0", 14);
        int bar = 0;
        foreach (Stage.Step step in stage.BarStarts)
            stage.Move(step.Tile, "shuttle", 3.5, bar++ % 2 == 0 ? 56 : 0, bar % 4 < 2 ? 0 : 11);
    }

    /// <summary>With every line, the sea comes closer and the moon sinks.</summary>
    public static void PlayStairs(Stage stage)
    {
        stage.Add("moon", "moon", 7, 6, 90, "fff0c8", 7, depth: 102);
        stage.Add("sea", "sea", 0, -16, 900, "6fd0e0", 10, 200, depth: 101);
        for (int line = 1; line <= stage.Steps[^1].Line; line++)
        {
            stage.Move(stage.FirstTileOf(line), "sea", 8, line % 2 * 1.5, 1.6 * line);
            stage.Move(stage.FirstTileOf(line), "moon", 8, 0, -1.1 * line);
        }
    }

    private static string RepeatAround(int count, Func<double, string> shapeAt) =>
        string.Concat(Enumerable.Range(0, count).Select(i => shapeAt(360.0 * i / count)));

    /// <summary>
    /// The outline of a bar that points outwards from the picture's centre. <paramref name="halfWidth"/> is half its width.
    /// </summary>
    private static string Spoke(double turnDeg, double from, double to, double halfWidth)
    {
        double turn = turnDeg * Math.PI / 180;
        (double sin, double cos) = Math.SinCos(turn);
        string At(double along, double across) => FormattableString.Invariant(
            $"{50 + along * sin + across * cos:0.##} {50 - along * cos + across * sin:0.##}");
        return $"M{At(from, -halfWidth)}L{At(to, -halfWidth)}L{At(to, halfWidth)}L{At(from, halfWidth)}Z";
    }
}
