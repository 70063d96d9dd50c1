namespace Tessaroon;

/// <summary>Draws a rope between two hands. <see cref="Ropes"/> turns it.</summary>
internal sealed class SkippingRope
{
    private const int PointCount = 28;
    private const float Width = 0.17f, EdgeWidth = 0.1f, DepthScale = 0.3f;
    private const int BehindOrderOffset = 34;
    private static readonly Color edgeColor = Color.Hex("fff6e0");

    private readonly LineRenderer edge, core;
    private readonly int order;

    public SkippingRope(Transform parent, Color color, int order)
    {
        this.order = order;
        edge = AddLine("Rope edge", edgeColor);
        core = AddLine("Rope", color);

        LineRenderer AddLine(string name, Color lineColor)
        {
            var line = new SceneObject(name, parent).Add<LineRenderer>();
            line.StartColor = line.EndColor = lineColor;
            for (int i = 0; i < PointCount; i++) line.Points.Add(default);
            return line;
        }
    }

    public bool IsShown
    {
        set => edge.Enabled = core.Enabled = value;
    }

    /// <param name="fraction">Position on the rope: 0 is the left hand, 1 the right one.</param>
    public Vector2 PointAt(float fraction) => core.Points[(int)(fraction * (PointCount - 1))].xy();

    /// <param name="belly">The point where the rope is farthest from the hands.</param>
    /// <param name="turn">Tells whether the rope is in front of the path, and how near it is.</param>
    public void UpdateShape(Vector2 left, Vector2 right, Vector2 belly, in RopeTurn turn)
    {
        float bellyFraction = Math.Clamp((belly.X - left.X) / (right.X - left.X), 0.2f, 0.8f),
            bellyHeight = belly.Y - float.Lerp(left.Y, right.Y, bellyFraction);
        for (int i = 0; i < PointCount; i++)
        {
            float fraction = (float)i / (PointCount - 1),
                bend = fraction < bellyFraction ? fraction / bellyFraction : (1 - fraction) / (1 - bellyFraction);
            float swing = MathF.Pow(MathF.Sin(MathF.PI / 2 * bend), 0.8f);
            core.Points[i] = edge.Points[i] =
                new Vector3(float.Lerp(left.X, right.X, fraction), float.Lerp(left.Y, right.Y, fraction) + bellyHeight * swing, 0);
        }
        float width = Width * (1 - DepthScale * turn.Depth);
        core.StartWidth = core.EndWidth = width;
        edge.StartWidth = edge.EndWidth = width + EdgeWidth;
        core.SortingLayerName = edge.SortingLayerName = turn.IsInFront ? "FloorTop" : "Bg";
        // Behind the path, the rope is also behind the pig and the ghost.
        edge.SortingOrder = turn.IsInFront ? order : order - BehindOrderOffset;
        core.SortingOrder = edge.SortingOrder + 1;
    }
}
