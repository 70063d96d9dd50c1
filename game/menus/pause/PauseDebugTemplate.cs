namespace Tessaroon;

/// <summary>Builds the notes for testers at the edges of the pause menu, which are shown in debug mode.</summary>
internal static class PauseDebugTemplate
{
    private const float LetterSize = 5.5f;
    private static readonly Color[] colors = [Palette.Mint, Palette.Sky, Palette.Gold, Palette.Coral];

    /// <returns>The object that contains the notes, to be shown only in debug mode.</returns>
    public static SceneObject Make(RectTransform container)
    {
        RectTransform notes = Widgets.Filling(container, "Notes for testers");
        Text display = Line(notes, "Display", Vector2.UnitY, new Vector2(8, -8), new Vector2(120, 180), TextAlign.TopLeft);
        display.Object.Add(new DisplayNotes { text = display });
        AddStatistics(notes);
        return notes.Object;
    }

    private static void AddStatistics(RectTransform notes)
    {
        RectTransform area = Widgets.Area(notes, "Statistics", Vector2.One, new Vector2(-8, -8), new Vector2(120, 42));
        RectTransform graph = Widgets.Area(notes, "Graph", Vector2.UnitX, new Vector2(-8, 8), new Vector2(96, 32));
        Widgets.Plate(graph, Palette.Ink.WithAlpha(0.5f), cornerRadius: 2).TakesPointer = false;
        area.Object.Add(new AnalyticsShowScene
        {
            hours = Line(area, "Hours", Vector2.One, Vector2.Zero, new Vector2(120, 32), TextAlign.TopRight),
            visits = Line(area, "Visits", Vector2.One, new Vector2(0, -32), new Vector2(160, 10), TextAlign.TopRight),
            lines = Array.ConvertAll(colors, color => GraphLine(graph, color)),
        });
    }

    private static Polyline GraphLine(RectTransform graph, Color color)
    {
        var line = Widgets.Filling(graph, "Line", margin: 2).Add<Polyline>();
        (line.Color, line.Thickness, line.TakesPointer) = (color, 0.8f, false);
        return line;
    }

    private static Text Line(RectTransform parent, string name, Vector2 corner, Vector2 place, Vector2 size, TextAlign align)
    {
        Text text = Widgets.Caption(parent, name, corner, place, size, LetterSize, align, Font.SemiBold);
        text.TakesPointer = false;
        return text;
    }
}
