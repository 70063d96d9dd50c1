namespace Tessaroon.Studio;

/// <summary>
/// Shows without words how long the player may roam an open field, and where the path continues: a small fish swims above the
/// field and eats a crumb on each beat. Levels with a <see cref="FieldPlan"/> get it automatically.
/// </summary>
internal static class FieldGuide
{
    private const double GuideHeight = 1.1;
    private const string Gold = "ffd27a", Teal = "5ff0dc", Rose = "ff8fb0";

    public static readonly PaperPicture Dot = new("dot", "M50 4A46 46 0 1 0 50 96A46 46 0 1 0 50 4Z"), Fish = new("fish",
        "M96 52Q74 24 40 36Q28 42 20 46L4 30V74L20 58Q30 66 44 70Q78 78 96 52ZM76 46A5 5 0 1 0 76 56A5 5 0 1 0 76 46Z")
    {
        Lines = "M56 32Q64 10 82 16", PenWidth = 3,
    };
    public static readonly PaperPicture[] Pictures = [Dot, Fish];

    public static void AddTo(Stage stage, int line, FieldPlan field)
    {
        Stage.Step openingStep = stage.Steps.Last(step => step.Line == line);
        int tile = openingStep.Tile, beats = (int)openingStep.Note.Beats - field.ReturnBeats;
        double top = field.Top + GuideHeight;
        for (int beat = 1; beat <= beats; beat++) AddCrumb(stage, tile, $"crumb{line}x{beat}", field.Columns * beat / (double)beats, top, beat);
        AddGuide(stage, tile, $"halo{line}", "glow", 40, 50, field, beats);
        AddGuide(stage, tile, $"guide{line}", "fish", 15, 100, field, beats);
        foreach ((int i, (int x, int y)) in field.Lamps.Index()) stage.AddFieldLamp(tile, $"lamp{line}x{i}", x, y, i % 2 == 0 ? Teal : Rose);
    }

    private static void AddCrumb(Stage stage, int tile, string tag, double x, double y, int eatenBeat)
    {
        stage.AddBesideTile(tile, tag, "dot", x, y, 3, Gold, 0);
        stage.Fade(tile, tag, 0.5, 80);
        stage.Fade(tile, tag, 0.2, 0, delayBeats: eatenBeat - 0.2);
    }

    /// <summary>Moves a picture along the field, and then to the path, while the planets are led there as well.</summary>
    private static void AddGuide(Stage stage, int tile, string tag, string picture, double width, double opacity, FieldPlan field, int beats)
    {
        double top = field.Top + GuideHeight;
        stage.AddBesideTile(tile, tag, picture, 0, top, width, Gold, 0);
        stage.Fade(tile, tag, 0.5, opacity);
        stage.MoveInTiles(tile, tag, beats, field.Columns, 0, "Linear");
        stage.MoveInTiles(tile, tag, field.ReturnBeats - 0.5, field.Columns, field.ExitRise + GuideHeight - top, delayBeats: beats);
        stage.Fade(tile, tag, 1, 0, delayBeats: beats + field.ReturnBeats - 1);
    }
}
