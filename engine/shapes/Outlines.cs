/*
 * Measures gaps for Shape, which passes outlines in world space and subtracts the radii
 * afterwards. Outlines that cross have distance 0; otherwise the smallest gap is at a corner of
 * one of them, so both sets of corners are measured against the other outline. This also covers an
 * outline wholly inside another, whose corners have distance 0.
 */
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Distances from closed outlines, which may also be single points or lines. Everything inside has distance 0.</summary>
internal static class Outlines
{
    public static float Distance(Vector2[] outline, Vector2 point)
    {
        if (outline.Length == 0) return float.PositiveInfinity;
        if (Contains(outline, point)) return 0;
        float nearest = float.PositiveInfinity;
        // Starting with the last point closes the outline; a single point becomes an edge of
        // length 0.
        for (int i = 0, previous = outline.Length - 1; i < outline.Length; previous = i++)
            nearest = MathF.Min(nearest, SquaredDistanceToLine(point, outline[previous], outline[i]));
        return MathF.Sqrt(nearest);
    }

    public static float Distance(Vector2[] a, Vector2[] b)
    {
        if (a.Length == 0 || b.Length == 0) return float.PositiveInfinity;
        if (Intersects(a, b)) return 0;
        float nearest = float.PositiveInfinity;
        foreach (Vector2 point in a) nearest = MathF.Min(nearest, Distance(b, point));
        foreach (Vector2 point in b) nearest = MathF.Min(nearest, Distance(a, point));
        return nearest;
    }

    /// <summary>
    /// Counts the edges to the right of the point; an odd number means inside.
    /// </summary>
    private static bool Contains(Vector2[] outline, Vector2 point)
    {
        bool isInside = false;
        for (int i = 0, previous = outline.Length - 1; i < outline.Length; previous = i++)
        {
            Vector2 from = outline[previous], to = outline[i];
            // Also skips horizontal edges, which would divide by zero below.
            if (from.Y > point.Y == to.Y > point.Y) continue;
            if (point.X < from.X + (to.X - from.X) * (point.Y - from.Y) / (to.Y - from.Y)) isInside = !isInside;
        }
        return isInside;
    }

    private static float SquaredDistanceToLine(Vector2 point, Vector2 from, Vector2 to)
    {
        Vector2 delta = to - from;
        float length = delta.LengthSquared();
        // Clamping keeps the nearest point on the edge: from (0, 0) to (4, 0), point (6, 3) gives
        // 1.5, so 1, and the squared distance 13.
        float fraction = length > 0 ? Math.Clamp(Vector2.Dot(point - from, delta) / length, 0, 1) : 0;
        return Vector2.DistanceSquared(point, from + fraction * delta);
    }

    private static bool Intersects(Vector2[] a, Vector2[] b)
    {
        for (int i = 0, previousI = a.Length - 1; i < a.Length; previousI = i++)
            for (int j = 0, previousJ = b.Length - 1; j < b.Length; previousJ = j++)
                if (Intersects(a[previousI], a[i], b[previousJ], b[j])) return true;
        return false;
    }

    /// <summary>
    /// Each line's ends must lie strictly on opposite sides of the other; mere touching is left to
    /// the corner distances.
    /// </summary>
    private static bool Intersects(Vector2 a, Vector2 b, Vector2 c, Vector2 d) =>
        Side(a, b, c) * Side(a, b, d) < 0 && Side(c, d, a) * Side(c, d, b) < 0;

    /// <summary>
    /// Positive when the point is left of the direction of travel, 0 on the line.
    /// </summary>
    private static float Side(Vector2 from, Vector2 to, Vector2 point) =>
        (to.X - from.X) * (point.Y - from.Y) - (to.Y - from.Y) * (point.X - from.X);
}
