namespace Tessaroon;

/// <summary>A pen line with round ends, which can be shown partly drawn.</summary>
public sealed class DrawnLine
{
    private readonly LineRenderer line;
    private readonly SpriteRenderer begin, end;
    private readonly Vector3[] way;
    /// <summary>The length of the line up to each of its points.</summary>
    private readonly float[] reached;
    private readonly float width;
    private (float Share, float Wet) shown = (-1, 0);

    /// <param name="parent">The object that the line is drawn on.</param>
    /// <param name="way">The points of the line, relative to the parent.</param>
    /// <param name="width">In the same units as the points.</param>
    /// <param name="order">Sorting order.</param>
    public DrawnLine(Transform parent, Vector3[] way, float width, Color color, int order)
    {
        var holder = new SceneObject("Line", parent);
        (this.way, this.width) = (way, width);
        reached = new float[way.Length];
        for (int i = 1; i < way.Length; i++) reached[i] = reached[i - 1] + Vector3.Distance(way[i - 1], way[i]);
        line = holder.Add<LineRenderer>();
        (line.SortingLayerName, line.SortingOrder, line.StartColor, line.EndColor) = ("Bg", order, color, color);
        Sprite? dot = Content.FindSprite("figures/ink/dot");
        (begin, end) = (WorldParts.Picture(holder.Transform, "Begin", dot, order, "Bg"), WorldParts.Picture(holder.Transform, "End", dot, order, "Bg"));
        begin.Color = end.Color = color;
        begin.Transform.LocalPosition = way[0];
        Show(0, 1);
    }

    public float Length => reached[^1];
    /// <summary>World position of the pen: the end up to which the line is drawn.</summary>
    public Vector3 Tip => end.Transform.Position;

    /// <param name="share">How much of the line is drawn, from 0 to 1.</param>
    /// <param name="wet">How much of the width is left: lines get thinner as they dry, and at 0 nothing remains.</param>
    public void Show(float share, float wet)
    {
        if (shown == (share, wet)) return;
        shown = (share, wet);
        bool isSeen = share > 0 && wet > 0;
        line.Object.SetActive(isSeen);
        // Before the line is drawn, the pen moves to its start.
        Vector3 tip = way[0];
        if (isSeen) tip = DrawTo(share * Length);
        end.Transform.LocalPosition = tip;
        float size = width * wet * (Length == 0 ? share : 1);
        line.StartWidth = line.EndWidth = size;
        begin.Transform.LocalScale = end.Transform.LocalScale = new Vector3(size, size, 1);
    }

    private Vector3 DrawTo(float length)
    {
        line.Points.Clear();
        int next = 0;
        while (next < way.Length && reached[next] <= length) line.Points.Add(way[next++]);
        if (next == way.Length) return way[^1];
        Vector3 tip = Vector3.Lerp(way[next - 1], way[next], (length - reached[next - 1]) / (reached[next] - reached[next - 1]));
        line.Points.Add(tip);
        return tip;
    }
}
