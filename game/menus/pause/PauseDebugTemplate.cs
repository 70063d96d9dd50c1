/*
 * Make lays out three corners of the given container: display information at the top left,
 * statistics at the top right and a graph at the bottom right. The texts, the graph's plate and
 * its lines ignore the pointer, so that they don't take clicks meant for the menu. ResolutionInfo
 * and AnalyticsShowScene receive the texts and lines they work with when they are added.
 */
namespace Tessaroon;

/// <summary>Builds the notes for testers at the edges of the pause menu, which are shown in debug mode.</summary>
internal static class PauseDebugTemplate
{
    private const float TextSize = 5.5f;
    /// <summary>
    /// AddStatistics makes one graph line for each colour, in this order.
    /// </summary>
    private static readonly Color[] graphColors = [Palette.Mint, Palette.Sky, Palette.Gold, Palette.Coral];

    /// <returns>The object that contains the notes, to be shown only in debug mode.</returns>
    public static SceneObject Make(RectTransform container)
    {
        RectTransform infoArea = Widgets.StretchedArea(container, "Notes for testers");
        // The anchor is the corner, and the offset points inwards from it, so its signs change
        // with the corner.
        Text display = AddText(infoArea, "Display", Vector2.UnitY, new Vector2(8, -8), new Vector2(120, 180), TextAlign.TopLeft);
        display.Object.Add(new ResolutionInfo { text = display });
        AddStatistics(infoArea);
        return infoArea.Object;
    }

    private static void AddStatistics(RectTransform infoArea)
    {
        // The height of 42 holds the hours, 32 high, and the visits, 10 high, which start at -32.
        RectTransform area = Widgets.Area(infoArea, "Statistics", Vector2.One, new Vector2(-8, -8), new Vector2(120, 42));
        RectTransform graph = Widgets.Area(infoArea, "Graph", Vector2.UnitX, new Vector2(-8, 8), new Vector2(96, 32));
        Widgets.Plate(graph, Palette.Ink.WithAlpha(0.5f), cornerRadius: 2).TakesPointer = false;
        area.Object.Add(new AnalyticsShowScene
        {
            hours = AddText(area, "Hours", Vector2.One, Vector2.Zero, new Vector2(120, 32), TextAlign.TopRight),
            visits = AddText(area, "Visits", Vector2.One, new Vector2(0, -32), new Vector2(160, 10), TextAlign.TopRight),
            lines = Array.ConvertAll(graphColors, color => AddGraphLine(graph, color)),
        });
    }

    private static Polyline AddGraphLine(RectTransform graph, Color color)
    {
        var line = Widgets.StretchedArea(graph, "Line", margin: 2).Add<Polyline>();
        line.Color = color;
        line.Thickness = 0.8f;
        line.TakesPointer = false;
        return line;
    }

    private static Text AddText(RectTransform parent, string name, Vector2 anchor, Vector2 position, Vector2 size, TextAlign align)
    {
        Text text = Widgets.Caption(parent, name, anchor, position, size, TextSize, align, Font.SemiBold);
        text.TakesPointer = false;
        return text;
    }
}
