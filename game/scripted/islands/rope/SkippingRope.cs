namespace Tessaroon;

/// <summary>Draws a rope between two hands. <see cref="Ropes"/> turns it.</summary>
internal sealed class SkippingRope
{
    private const int Points = 28;
    private const float Width = 0.17f, Edge = 0.1f, Nearer = 0.3f;
    private const int Behind = 34;
    private static readonly Color chalk = Color.Hex("fff6e0");

    private readonly LineRenderer edge, core;
    private readonly int order;

    public SkippingRope(Transform parent, Color color, int order)
    {
        this.order = order;
        edge = Strand("Rope edge", chalk);
        core = Strand("Rope", color);

        LineRenderer Strand(string name, Color paint)
        {
            var line = new SceneObject(name, parent).Add<LineRenderer>();
            line.StartColor = line.EndColor = paint;
            for (int i = 0; i < Points; i++) line.Points.Add(default);
            return line;
        }
    }

    public bool IsShown
    {
        set => edge.Enabled = core.Enabled = value;
    }

    /// <param name="share">Position on the rope: 0 is the left hand, 1 the right one.</param>
    public Vector2 PointAt(float share) => core.Points[(int)(share * (Points - 1))].xy();

    /// <param name="belly">The point where the rope is farthest from the hands.</param>
    /// <param name="turn">Tells whether the rope is in front of the path, and how near it is.</param>
    public void Span(Vector2 left, Vector2 right, Vector2 belly, in RopeTurn turn)
    {
        float middle = Math.Clamp((belly.X - left.X) / (right.X - left.X), 0.2f, 0.8f), pull = belly.Y - float.Lerp(left.Y, right.Y, middle);
        for (int i = 0; i < Points; i++)
        {
            float along = (float)i / (Points - 1), bend = along < middle ? along / middle : (1 - along) / (1 - middle);
            float swing = MathF.Pow(MathF.Sin(MathF.PI / 2 * bend), 0.8f);
            core.Points[i] = edge.Points[i] = new Vector3(float.Lerp(left.X, right.X, along), float.Lerp(left.Y, right.Y, along) + pull * swing, 0);
        }
        float width = Width * (1 - Nearer * turn.Depth);
        core.StartWidth = core.EndWidth = width;
        edge.StartWidth = edge.EndWidth = width + Edge;
        core.SortingLayerName = edge.SortingLayerName = turn.IsInFront ? "FloorTop" : "Bg";
        // Behind the path, the rope is also behind the pig and the ghost.
        edge.SortingOrder = turn.IsInFront ? order : order - Behind;
        core.SortingOrder = edge.SortingOrder + 1;
    }
}
