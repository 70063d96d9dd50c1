using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Draws a band through points, with width and colour given at both ends.</summary>
public class LineRenderer : Renderer, IQuadSource
{
    private static readonly Material defaultMaterial = new("Sprites/Default");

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
            return IsInWorldSpace ? box : box.TransformedBy(Transform.LocalToWorld);
        }
    }

    internal override bool NeedsPolling => true;

    protected override Material DefaultMaterial => defaultMaterial;

    void IQuadSource.WriteQuads(QuadList quads)
    {
        float length = 0;
        for (int i = 1; i < Points.Count; i++) length += Vector3.Distance(Points[i - 1], Points[i]);
        if (length <= 0) return;
        Matrix4x4 localToWorld = IsInWorldSpace ? Matrix4x4.Identity : Transform.LocalToWorld;
        float textureLength = RepeatsPerUnit > 0 ? RepeatsPerUnit * length : 1;
        float distance = 0;
        CrossSection previous = CrossSectionAt(0, 0, localToWorld, textureLength);
        for (int i = 1; i < Points.Count; i++)
        {
            float step = Vector3.Distance(Points[i - 1], Points[i]);
            if (step <= 0) continue;
            distance += step;
            CrossSection current = CrossSectionAt(i, distance / length, localToWorld, textureLength);
            WriteSegment(previous, current, quads);
            previous = current;
        }
    }

    /// <summary>Writes the band between two points, with a soft edge of one pixel on each side.</summary>
    private static void WriteSegment(in CrossSection from, in CrossSection to, QuadList quads)
    {
        (float fromInner, float fromOuter) = from.FadeRange(quads.PixelSize);
        (float toInner, float toOuter) = to.FadeRange(quads.PixelSize);
        WriteStrip(from, to, (-fromInner, fromInner), (-toInner, toInner), rightAlpha: 1, leftAlpha: 1, quads);
        WriteStrip(from, to, (-fromOuter, -fromInner), (-toOuter, -toInner), rightAlpha: 0, leftAlpha: 1, quads);
        WriteStrip(from, to, (fromInner, fromOuter), (toInner, toOuter), rightAlpha: 1, leftAlpha: 0, quads);
    }

    private static void WriteStrip(in CrossSection from, in CrossSection to,
        (float Right, float Left) fromOffsets, (float Right, float Left) toOffsets, float rightAlpha, float leftAlpha, QuadList quads)
    {
        Span<QuadVertex> corners = quads.Add(null);
        corners[0] = from.Corner(fromOffsets.Right, rightAlpha);
        corners[1] = to.Corner(toOffsets.Right, rightAlpha);
        corners[2] = to.Corner(toOffsets.Left, leftAlpha);
        corners[3] = from.Corner(fromOffsets.Left, leftAlpha);
    }

    /// <summary>The cross-section of the band at a point, halfway between the directions of the adjoining segments.</summary>
    private CrossSection CrossSectionAt(int index, float lineFraction, in Matrix4x4 localToWorld, float textureLength)
    {
        Vector2 incoming = DirectionAt(index, -1), outgoing = DirectionAt(index, 1);
        if (incoming == Vector2.Zero) incoming = outgoing;
        if (outgoing == Vector2.Zero) outgoing = incoming;
        Vector2 direction = incoming + outgoing;
        direction = direction.LengthSquared() > 1e-6f ? Vector2.Normalize(direction) : outgoing;
        // At a joint, the cross-section is longer than the band is wide: up to twice at sharp turns.
        float stretch = 1 / MathF.Max(0.5f, Vector2.Dot(direction, outgoing));
        float half = (StartWidth + (EndWidth - StartWidth) * lineFraction) / 2 * stretch;
        var toLeft = new Vector3(-direction.Y * half, direction.X * half, 0);
        return new CrossSection(Vector3.Transform(Points[index], localToWorld), Vector3.TransformNormal(toLeft, localToWorld),
            lineFraction * textureLength, Color.Mix(StartColor, EndColor, lineFraction));
    }

    /// <summary>
    /// Direction from a point to the next one that isn't at the same position; if the sign is -1, from the previous such point to
    /// this one.
    /// </summary>
    private Vector2 DirectionAt(int index, int sign)
    {
        for (int i = index + sign; i >= 0 && i < Points.Count; i += sign)
        {
            Vector3 step = (Points[i] - Points[index]) * sign;
            var flat = new Vector2(step.X, step.Y);
            if (flat.LengthSquared() > 1e-12f) return Vector2.Normalize(flat);
        }
        return Vector2.Zero;
    }

    /// <param name="ToLeft">From the centre of the band to its left edge.</param>
    private readonly record struct CrossSection(Vector3 Centre, Vector3 ToLeft, float TextureX, Color Color)
    {
        /// <summary>Where the fade begins and ends, as fractions of the distance from the centre to the edge.</summary>
        public (float Inner, float Outer) FadeRange(float pixelSize)
        {
            float half = MathF.Max(ToLeft.Length(), 1e-6f), fade = pixelSize / half;
            float inner = MathF.Max(0, 1 - fade / 2);
            return (inner, inner + fade);
        }

        public QuadVertex Corner(float offset, float alpha) => new()
        {
            Position = Centre + ToLeft * offset,
            Uv = new Vector2(TextureX, Math.Clamp((offset + 1) / 2, 0, 1)),
            Color = Color.WithAlpha(Color.A * alpha),
        };
    }
}
