using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// The visible area within nested clips, aligned with the first one given. If others are rotated relative to that, their bounding
/// boxes are used.
/// </summary>
internal readonly struct ClipArea
{
    private readonly Vector3 origin, right, up;

    public Vector2 Min { get; private init; }
    public Vector2 Max { get; private init; }
    public bool IsEmpty => Min.X >= Max.X || Min.Y >= Max.Y;

    public ClipArea(RectTransform rect) : this(rect, rect.Min, rect.Max)
    {
    }

    /// <summary>An area in the plane of a rectangle, in the rectangle's own space.</summary>
    public ClipArea(RectTransform rect, Vector2 min, Vector2 max)
    {
        Matrix4x4 toWorld = rect.LocalToWorld;
        origin = toWorld.Translation;
        right = Reciprocal(new Vector3(toWorld.M11, toWorld.M12, toWorld.M13));
        up = Reciprocal(new Vector3(toWorld.M21, toWorld.M22, toWorld.M23));
        Min = min;
        Max = max;
    }

    public ClipArea Intersect(RectTransform rect)
    {
        (Vector2 min, Vector2 max) = BoundsOf(rect);
        return this with { Min = Vector2.Max(Min, min), Max = Vector2.Min(Max, max) };
    }

    public bool Misses(RectTransform rect)
    {
        (Vector2 min, Vector2 max) = BoundsOf(rect);
        return min.X >= Max.X || min.Y >= Max.Y || max.X <= Min.X || max.Y <= Min.Y;
    }

    /// <summary>Converts a position in the world to the area's axes and units.</summary>
    public Vector2 ToLocal(Vector3 world) => new(Vector3.Dot(world - origin, right), Vector3.Dot(world - origin, up));

    private (Vector2 Min, Vector2 Max) BoundsOf(RectTransform rect)
    {
        Matrix4x4 toWorld = rect.LocalToWorld;
        Vector2 min = rect.Min, max = rect.Max;
        Vector2 a = ToLocal(Vector3.Transform(new Vector3(min, 0), toWorld));
        Vector2 b = ToLocal(Vector3.Transform(new Vector3(max, 0), toWorld));
        Vector2 c = ToLocal(Vector3.Transform(new Vector3(min.X, max.Y, 0), toWorld)), d = a + b - c;
        return (Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    private static Vector3 Reciprocal(Vector3 axis) => axis / MathF.Max(axis.LengthSquared(), 1e-12f);
}
