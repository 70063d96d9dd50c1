namespace Tessaroon.Studio;

/// <summary>What lives beside the roads of world 8's short levels; <see cref="DeepWhale"/> has the last one for itself.</summary>
internal static class DeepScenes
{
    private const string Gold = "ffd27a";
    /// <summary>So much of a picture is one unit of the view.</summary>
    private const double Percent = 11.3;

    public static readonly PaperPicture[] AnglerPictures =
    [
        new("angler", "M14 44Q22 16 54 14Q80 14 90 40L100 26V74L90 58Q82 86 52 88Q22 90 8 64Q30 72 46 60Q30 56 14 44Z"
            + "M43 28A6 6 0 1 0 43 40A6 6 0 1 0 43 28Z")
        {
            Lines = "M52 16Q50 2 30 4Q12 6 10 20", Pen = 1.2f,
        },
        new("teeth", "M16 45L19 55L23 49ZM25 50L28 59L32 54ZM34 55L37 61L41 58ZM12 66L17 57L20 69ZM22 69L26 61L30 69ZM32 68L35 62L39 65Z"),
    ];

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
}
