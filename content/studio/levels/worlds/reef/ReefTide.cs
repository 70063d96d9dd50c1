namespace Tessaroon.Studio;

/// <summary>
/// The picture of 2-X: the tide follows the tempo. At double time it closes over the road, and the reef lights up; at half time it sinks again.
/// </summary>
internal static class ReefTide
{
    public static void Rise(Stage stage)
    {
        double[] heights = [0, 1.5, 4, 17.5, 2, 6, 17.5, 18.5];
        stage.Hang("sun", "sun", 8, 1, 56, "ff9c6b", 80, depth: 109);
        ReefLevels.Sea(stage, -8.5, "0a6478", "b6fff0", depth: 106);
        (double X, double Size, string Color)[] corals =
            [(-15, 70, "ff7d6b"), (-9, 44, "ffb04f"), (-3, 56, "0d4a5c"), (4, 40, "ff5c9c"), (10, 62, "0d4a5c"), (16, 76, "ff7d6b")];
        for (int i = 0; i < corals.Length; i++)
        {
            (double x, double size, string color) = corals[i];
            stage.Hang($"coral{i}", "coral", x, -13, size, color, 90, depth: 102);
        }
        for (int i = 0; i < 3; i++)
            stage.Hang($"ray{i}", "ray", -20 - 5 * i, 4 + 2.2 * i, 36 - 7 * i, "5ff0dc", 75, depth: 104);
        for (int line = 1; line < heights.Length; line++)
        {
            int tile = stage.TileOf(line);
            bool isUnder = heights[line] > 10;
            foreach (string tag in (string[])["sea", "foam"]) stage.Move(tile, tag, isUnder ? 8 : 4, 0, heights[line]);
            for (int i = 0; i < corals.Length; i++) stage.Move(tile, $"coral{i}", isUnder ? 8 : 4, 0, isUnder ? 5 : line > 3 ? 1.5 : 0, "OutBack");
            for (int i = 0; i < 3; i++) stage.Move(tile, $"ray{i}", 16, isUnder ? 44 : 0, isUnder ? 2 - i : 0);
        }
        Breathe(stage, heights);
        LightUp(stage, heights);
        foreach (Stage.Step beat in stage.Steps.Where(step => heights[step.Line] > 10 && step.IsOn(1)))
            for (int i = 0; i < 3; i++) stage.Turn(beat.Tile, $"ray{i}", 1.6, -70 + (beat.IsOn(2) ? 9 : -9), "OutSine");
    }

    /// <summary>Once the tide stands, each bar's first note lifts it a little, and it sinks back.</summary>
    private static void Breathe(Stage stage, double[] heights)
    {
        const double tideBeats = 8, lift = 0.7;
        foreach (Stage.Step beat in stage.Steps.Where(static step => step.IsOn(2) && step.Note.Beat >= tideBeats))
            foreach (string tag in (string[])["sea", "foam"])
                stage.Move(beat.Tile, tag, beat.IsOn(4) ? 0.5 : 1.5, 0, heights[beat.Line] + (beat.IsOn(4) ? lift : 0), "OutSine");
    }

    /// <summary>Under water light falls in strips, and bubbles rise with the bars.</summary>
    private static void LightUp(Stage stage, double[] heights)
    {
        const int strips = 4;
        for (int i = 0; i < strips; i++) stage.Hang("light", "strip", -13 + 9 * i, -2.8, 200, "b6fff0", 0, depth: 105);
        for (int line = 1; line < heights.Length; line++)
        {
            // Not before the water is there.
            bool isUnder = heights[line] > 10;
            int tile = isUnder ? stage.Steps.First(step => step.Line == line && step.Note.Beat >= 6).Tile : stage.TileOf(line);
            stage.Fade(tile, "light", isUnder ? 4 : 0.5, isUnder ? 9 : 0);
        }
        int bubble = 0;
        foreach (Stage.Step bar in stage.Bars.Where(step => heights[step.Line] > 10))
        {
            string tag = $"bubble{bubble++}";
            stage.Hang(tag, "bubble", -14 + 8.7 * bubble % 28, -12, 9 + 4 * (bubble % 3), "b6fff0", 60, depth: 103);
            stage.Move(bar.Tile, tag, 12, bubble % 2, 27);
        }
    }
}
