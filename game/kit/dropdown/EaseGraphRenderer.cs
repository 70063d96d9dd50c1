namespace Tessaroon;

/// <summary>Draws the curve of an ease beside its name, in a list or in the field that shows the selected one.</summary>
public sealed class EaseGraphRenderer : Component
{
    private static readonly Vector2 defaultSize = new(30, 18);

    public Polyline lineRenderer = null!;
    public Ease ease = Ease.Linear;
    public int pointCount = 100;

    public RectTransform rectTransform => Object.RectTransform;
    public Vector2 size => rectTransform.Size;

    /// <param name="rightMargin">Distance between the right edges of the graph and the area.</param>
    public static EaseGraphRenderer Make(RectTransform area, float rightMargin, Color color)
    {
        RectTransform graph = Widgets.Area(area, "Graph", new Vector2(1, 0.5f), new Vector2(-rightMargin, 0), defaultSize);
        var line = graph.Add<Polyline>();
        (line.Color, line.TakesPointer) = (color, false);
        return (EaseGraphRenderer)graph.Object.Add(new EaseGraphRenderer { lineRenderer = line });
    }

    /// <summary>Adds a graph to an item in a list of eases.</summary>
    public static void AddTo(TweakableDropdownItem item)
    {
        const float rightMargin = 20;
        Make(item.Object.RectTransform, rightMargin, Palette.Dim).Show(item.value);
        item.checkmark.Object.RectTransform.SetAnchorPosX(-1.5f * rightMargin - defaultSize.X);
    }

    /// <param name="name">Name of the ease; the graph is hidden for anything else.</param>
    public void Show(string? name)
    {
        bool isEase = Enum.TryParse(name, out ease);
        Object.SetActive(isEase);
        if (isEase) DrawGraph();
    }

    /// <summary>Draws the curve, shrunk if it overshoots the end. A backswing at the start reaches below the area.</summary>
    public void DrawGraph()
    {
        var points = new Vector2[pointCount];
        float highest = 1;
        for (int i = 0; i < pointCount; i++)
        {
            float time = i / (pointCount - 1f);
            points[i] = new Vector2(time, Eases.At(ease, time));
            highest = MathF.Max(highest, points[i].Y);
        }
        for (int i = 0; i < pointCount; i++) points[i] *= new Vector2(size.X, size.Y / highest);
        lineRenderer.Points = points;
    }
}
