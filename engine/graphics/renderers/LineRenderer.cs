using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Draws a band through points, with width and colour given at both ends.</summary>
public class LineRenderer : Renderer, IQuadSource
{
    private static readonly Material usual = new("Sprites/Default");

    public List<Vector3> Points { get; } = [];
    /// <summary>Whether the points are positions in the world; otherwise they are relative to the object.</summary>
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
        float textureLength = RepeatsPerUnit > 0 ? RepeatsPerUnit * length : 1;
        float passed = 0;
        Rung before = RungAt(0, 0, place, textureLength);
        for (int i = 1; i < Points.Count; i++)
        {
            float step = Vector3.Distance(Points[i - 1], Points[i]);
            if (step <= 0) continue;
            passed += step;
            Rung after = RungAt(i, passed / length, place, textureLength);
            WriteBetween(before, after, quads);
            before = after;
        }
    }

    /// <summary>Writes the band between two points, with a soft edge of one pixel on each side.</summary>
    private static void WriteBetween(in Rung from, in Rung to, QuadList quads)
    {
        (float fromInner, float fromOuter) = from.Fade(quads.PixelSize);
        (float toInner, float toOuter) = to.Fade(quads.PixelSize);
        WriteStrip(from, to, (-fromInner, fromInner), (-toInner, toInner), rightAlpha: 1, leftAlpha: 1, quads);
        WriteStrip(from, to, (-fromOuter, -fromInner), (-toOuter, -toInner), rightAlpha: 0, leftAlpha: 1, quads);
        WriteStrip(from, to, (fromInner, fromOuter), (toInner, toOuter), rightAlpha: 1, leftAlpha: 0, quads);
    }

    private static void WriteStrip(in Rung from, in Rung to, (float Right, float Left) atFrom, (float Right, float Left) atTo,
        float rightAlpha, float leftAlpha, QuadList quads)
    {
        Span<QuadVertex> corners = quads.Add(null);
        corners[0] = from.Corner(atFrom.Right, rightAlpha);
        corners[1] = to.Corner(atTo.Right, rightAlpha);
        corners[2] = to.Corner(atTo.Left, leftAlpha);
        corners[3] = from.Corner(atFrom.Left, leftAlpha);
    }

    /// <summary>The cross-section of the band at a point, halfway between the directions of the adjoining segments.</summary>
    private Rung RungAt(int index, float share, in Matrix4x4 place, float textureLength)
    {
        Vector2 into = DirectionAt(index, -1), outOf = DirectionAt(index, 1);
        if (into == Vector2.Zero) into = outOf;
        if (outOf == Vector2.Zero) outOf = into;
        Vector2 along = into + outOf;
        along = along.LengthSquared() > 1e-6f ? Vector2.Normalize(along) : outOf;
        // At a joint, the cross-section is longer than the band is wide: up to twice at sharp turns.
        float stretch = 1 / MathF.Max(0.5f, Vector2.Dot(along, outOf));
        float half = (StartWidth + (EndWidth - StartWidth) * share) / 2 * stretch;
        var toLeft = new Vector3(-along.Y * half, along.X * half, 0);
        return new Rung(Vector3.Transform(Points[index], place), Vector3.TransformNormal(toLeft, place), share * textureLength,
            Color.Mix(StartColor, EndColor, share));
    }

    /// <summary>
    /// Direction from a point to the next one that isn't at the same position; if way is -1, from the previous such point to this
    /// one.
    /// </summary>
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

    /// <param name="ToLeft">From the centre of the band to its left edge.</param>
    private readonly record struct Rung(Vector3 Centre, Vector3 ToLeft, float TextureX, Color Color)
    {
        /// <summary>Where the fade begins and ends, as shares of the way from the centre to the edge.</summary>
        public (float Inner, float Outer) Fade(float pixelSize)
        {
            float half = MathF.Max(ToLeft.Length(), 1e-6f), fade = pixelSize / half;
            float inner = MathF.Max(0, 1 - fade / 2);
            return (inner, inner + fade);
        }

        public QuadVertex Corner(float share, float alpha) => new()
        {
            Position = Centre + ToLeft * share,
            Uv = new Vector2(TextureX, Math.Clamp((share + 1) / 2, 0, 1)),
            Color = Color.WithAlpha(Color.A * alpha),
        };
    }
}
