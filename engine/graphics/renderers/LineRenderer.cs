using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Draws a band through points, with width and colour given at both ends.</summary>
public class LineRenderer : Renderer, IQuadSource
{
    private static readonly Material usual = new("Sprites/Default");

    public List<Vector3> Points { get; } = [];
    /// <summary>The points are places in the world; else they follow the object.</summary>
    public bool IsInWorldSpace { get; set; }
    public float StartWidth { get; set; } = 0.1f;
    public float EndWidth { get; set; } = 0.1f;
    public Color StartColor { get; set; } = Color.White;
    public Color EndColor { get; set; } = Color.White;
    /// <summary>How often the texture repeats along a unit of length; 0 stretches it once over the line.</summary>
    public float RepeatsPerUnit { get; set; }

    public override Bounds Bounds
    {
        get
        {
            if (Points.Count == 0) return default;
            Vector3 min = Points[0], max = min;
            foreach (Vector3 point in Points)
            {
                min = Vector3.Min(min, point);
                max = Vector3.Max(max, point);
            }
            var margin = new Vector3(MathF.Max(StartWidth, EndWidth) / 2);
            var box = new Bounds(min - margin, max + margin);
            return IsInWorldSpace ? box : box.MovedBy(Transform.LocalToWorld);
        }
    }

    internal override bool IsRestless => true;

    protected override Material UsualMaterial => usual;

    void IQuadSource.WriteQuads(QuadList quads)
    {
        float length = 0;
        for (int i = 1; i < Points.Count; i++) length += Vector3.Distance(Points[i - 1], Points[i]);
        if (length <= 0) return;
        Matrix4x4 place = IsInWorldSpace ? Matrix4x4.Identity : Transform.LocalToWorld;
        float passed = 0;
        Edge before = EdgeAt(0, 0, place);
        for (int i = 1; i < Points.Count; i++)
        {
            float step = Vector3.Distance(Points[i - 1], Points[i]);
            if (step <= 0) continue;
            passed += step;
            Edge after = EdgeAt(i, passed / length, place);
            float texture = RepeatsPerUnit > 0 ? RepeatsPerUnit * length : 1;
            Span<QuadVertex> corners = quads.Add(null);
            corners[0] = Corner(before.Right, new Vector2(before.Share * texture, 0), before.Color);
            corners[1] = Corner(after.Right, new Vector2(after.Share * texture, 0), after.Color);
            corners[2] = Corner(after.Left, new Vector2(after.Share * texture, 1), after.Color);
            corners[3] = Corner(before.Left, new Vector2(before.Share * texture, 1), before.Color);
            before = after;
        }
    }

    /// <summary>The two ends of the line across the band at a point, half way between its neighbours' directions.</summary>
    private Edge EdgeAt(int index, float share, in Matrix4x4 place)
    {
        Vector3 point = Points[index];
        Vector2 into = DirectionAt(index, -1), outOf = DirectionAt(index, 1);
        if (into == Vector2.Zero) into = outOf;
        if (outOf == Vector2.Zero) outOf = into;
        Vector2 along = into + outOf;
        along = along.LengthSquared() > 1e-6f ? Vector2.Normalize(along) : outOf;
        // A joint is longer than the band is wide, up to twice for sharp turns.
        float stretch = 1 / MathF.Max(0.5f, Vector2.Dot(along, outOf));
        float half = (StartWidth + (EndWidth - StartWidth) * share) / 2 * stretch;
        var across = new Vector3(-along.Y * half, along.X * half, 0);
        return new Edge(Vector3.Transform(point + across, place), Vector3.Transform(point - across, place), share, Color.Mix(StartColor, EndColor, share));
    }

    /// <summary>Towards the next point that lies elsewhere, or away from the one before.</summary>
    private Vector2 DirectionAt(int index, int way)
    {
        for (int i = index + way; i >= 0 && i < Points.Count; i += way)
        {
            Vector3 step = (Points[i] - Points[index]) * way;
            var flat = new Vector2(step.X, step.Y);
            if (flat.LengthSquared() > 1e-12f) return Vector2.Normalize(flat);
        }
        return Vector2.Zero;
    }

    private static QuadVertex Corner(Vector3 position, Vector2 uv, Color color) => new() { Position = position, Uv = uv, Color = color };

    private readonly record struct Edge(Vector3 Left, Vector3 Right, float Share, Color Color);
}
