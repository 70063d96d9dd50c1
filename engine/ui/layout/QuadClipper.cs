/*
 * Trims the quads from a given index onwards to a ClipArea, in place in the QuadList. Clip sorts
 * each quad by its bounds in the area's axes: one wholly inside stays as it is, one wholly outside
 * is collapsed, and the rest go to ClipQuad. That passes the outline through ClipAtEdge once per
 * edge, then writes the remaining polygon back as a fan, adding quads when four corners are not
 * enough.
 */
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Cuts quads at the edges of a clip before they are sent to the graphics card, so that clipped graphics can share draw calls.
/// </summary>
internal static class QuadClipper
{
    /// <summary>A quad that is cut by four edges has at most eight corners.</summary>
    private const int MaxCorners = 8;

    public static void Clip(QuadList quads, int firstQuad, in ClipArea area)
    {
        // The count is read once, so quads that ClipQuad appends, which are already cut, are not
        // visited again.
        for (int i = firstQuad, end = quads.QuadCount; i < end; i++)
        {
            Span<QuadVertex> corners = quads.GetQuad(i);
            Vector2 a = area.ToLocal(corners[0].Position), b = area.ToLocal(corners[1].Position);
            Vector2 c = area.ToLocal(corners[2].Position), d = area.ToLocal(corners[3].Position);
            Vector2 min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
            Vector2 max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
            if (min.X >= area.Min.X && min.Y >= area.Min.Y && max.X <= area.Max.X && max.Y <= area.Max.Y) continue;
            if (min.X >= area.Max.X || min.Y >= area.Max.Y || max.X <= area.Min.X || max.Y <= area.Min.Y) Collapse(corners);
            else ClipQuad(quads, i, area);
        }
    }

    private static void ClipQuad(QuadList quads, int index, in ClipArea area)
    {
        Span<QuadVertex> shape = stackalloc QuadVertex[MaxCorners], rest = stackalloc QuadVertex[MaxCorners];
        // The outline is copied first, because Fill overwrites the quad while the polygon is still
        // being read.
        quads.GetQuad(index).CopyTo(shape);
        int count = 4;
        for (int edge = 0; edge < 4 && count > 0; edge++)
        {
            count = ClipAtEdge(edge, area, shape[..count], rest);
            Span<QuadVertex> swap = shape;
            shape = rest;
            rest = swap;
        }
        if (count < 3)
        {
            Collapse(quads.GetQuad(index));
            return;
        }
        Fill(quads.GetQuad(index), shape[..count], 1);
        // The first quad takes corners 0 to 3. With 5 corners, from = 3 adds 0, 3, 4, 4, whose
        // second triangle has no area; with 8, from = 3 and 5 add two full quads.
        for (int from = 3; from < count - 1; from += 2) Fill(quads.AddWithMaterialOf(index), shape[..count], from);
    }

    /// <summary>Cuts a polygon at one edge of the area (left, right, bottom or top) and keeps the inner part.</summary>
    private static int ClipAtEdge(int edge, in ClipArea area, ReadOnlySpan<QuadVertex> shape, Span<QuadVertex> kept)
    {
        int count = 0;
        for (int i = 0; i < shape.Length; i++)
        {
            ref readonly QuadVertex corner = ref shape[i], next = ref shape[(i + 1) % shape.Length];
            float depth = DistanceInside(edge, area, corner), nextDepth = DistanceInside(edge, area, next);
            if (depth >= 0 && count < MaxCorners) kept[count++] = corner;
            // The side crosses the edge, so the depths differ and the divisor is not zero: depths
            // 3 and -1 give 3 / 4, three quarters of the way to the next corner.
            if (depth >= 0 != nextDepth >= 0 && count < MaxCorners)
                kept[count++] = Interpolate(corner, next, depth / (depth - nextDepth));
        }
        return count;
    }

    private static float DistanceInside(int edge, in ClipArea area, in QuadVertex corner)
    {
        Vector2 position = area.ToLocal(corner.Position);
        return edge switch
        {
            0 => position.X - area.Min.X,
            1 => area.Max.X - position.X,
            2 => position.Y - area.Min.Y,
            _ => area.Max.Y - position.Y,
        };
    }

    /// <summary>
    /// Uv and colour move with the position, so the visible part is cut off rather than squeezed.
    /// </summary>
    private static QuadVertex Interpolate(in QuadVertex corner, in QuadVertex next, float fraction) => corner with
    {
        Position = Vector3.Lerp(corner.Position, next.Position, fraction),
        Uv = Vector2.Lerp(corner.Uv, next.Uv, fraction),
        Color = Color.Mix(corner.Color, next.Color, fraction),
    };

    /// <summary>Fills a quad with two triangles of the fan around the polygon's first corner.</summary>
    private static void Fill(Span<QuadVertex> quad, ReadOnlySpan<QuadVertex> shape, int from)
    {
        quad[0] = shape[0];
        for (int i = 0; i < 3; i++) quad[i + 1] = shape[Math.Min(from + i, shape.Length - 1)];
    }

    /// <summary>
    /// The quad stays in the list without area, so the indices of the others still hold.
    /// </summary>
    private static void Collapse(Span<QuadVertex> quad) =>
        quad[1].Position = quad[2].Position = quad[3].Position = quad[0].Position;
}
