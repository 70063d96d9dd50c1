namespace Tessaroon;

/// <summary>A pen line with round ends, which can be shown partly drawn.</summary>
public sealed class DrawnLine
{
    private readonly LineRenderer line;
    private readonly SpriteRenderer startCap, endCap;
    private readonly Vector3[] points;
    /// <summary>The length of the line up to each of its points.</summary>
    private readonly float[] pointDistances;
    private readonly float width;
    private (float Progress, float Wetness) lastShown = (-1, 0);

    /// <param name="parent">The object that the line is drawn on.</param>
    /// <param name="points">The points of the line, relative to the parent.</param>
    /// <param name="width">In the same units as the points.</param>
    /// <param name="order">Sorting order.</param>
    public DrawnLine(Transform parent, Vector3[] points, float width, Color color, int order)
    {
        var holder = new SceneObject("Line", parent);
        (this.points, this.width) = (points, width);
        pointDistances = new float[points.Length];
        for (int i = 1; i < points.Length; i++) pointDistances[i] = pointDistances[i - 1] + Vector3.Distance(points[i - 1], points[i]);
        line = holder.Add<LineRenderer>();
        line.SortingLayerName = "Bg";
        line.SortingOrder = order;
        line.StartColor = color;
        line.EndColor = color;
        Sprite? dot = Content.FindSprite("figures/ink/dot");
        (startCap, endCap) = (WorldParts.Picture(holder.Transform, "Begin", dot, order, "Bg"),
            WorldParts.Picture(holder.Transform, "End", dot, order, "Bg"));
        startCap.Color = endCap.Color = color;
        startCap.Transform.LocalPosition = points[0];
        Show(0, 1);
    }

    public float Length => pointDistances[^1];
    /// <summary>World position of the pen: the end up to which the line is drawn.</summary>
    public Vector3 Tip => endCap.Transform.Position;

    /// <param name="progress">How much of the line is drawn, from 0 to 1.</param>
    /// <param name="wetness">How much of the width is left: lines get thinner as they dry, and at 0 nothing remains.</param>
    public void Show(float progress, float wetness)
    {
        if (lastShown == (progress, wetness)) return;
        lastShown = (progress, wetness);
        bool isVisible = progress > 0 && wetness > 0;
        line.Object.SetActive(isVisible);
        // Before the line is drawn, the pen moves to its start.
        Vector3 tip = points[0];
        if (isVisible) tip = DrawTo(progress * Length);
        endCap.Transform.LocalPosition = tip;
        float size = width * wetness * (Length == 0 ? progress : 1);
        line.StartWidth = line.EndWidth = size;
        startCap.Transform.LocalScale = endCap.Transform.LocalScale = new Vector3(size, size, 1);
    }

    private Vector3 DrawTo(float length)
    {
        line.Points.Clear();
        int next = 0;
        while (next < points.Length && pointDistances[next] <= length) line.Points.Add(points[next++]);
        if (next == points.Length) return points[^1];
        Vector3 tip = Vector3.Lerp(points[next - 1], points[next],
            (length - pointDistances[next - 1]) / (pointDistances[next] - pointDistances[next - 1]));
        line.Points.Add(tip);
        return tip;
    }
}
