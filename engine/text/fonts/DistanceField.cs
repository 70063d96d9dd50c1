/*
 * Measures how far each pixel centre lies from a path and on which side of it. Draw walks the
 * path's segments, AddCurve splits them into straight lines, and AddLine enters each line into two
 * arrays: the squared distances around it and, through CountWinding, the rows it crosses. Encode
 * joins both into bytes once the whole path is in. The arrays are never reset, so an instance
 * serves a single path.
 */
using System.Numerics;
using SkiaSharp;

namespace Tessaroon.Engine;

/// <summary>
/// Turns an outline into a distance field: 128 on the edge, 255 at the given range inside it, 0 at the same distance outside. It
/// is accurate, because distances are measured to the outline itself and not to a rendered image.
/// </summary>
internal sealed class DistanceField(int width, int height, Vector2 origin, float range)
{
    private static readonly Vector<float> steps = Vector.CreateSequence(0f, 1f);

    /// <summary>Row length, rounded up to whole vectors.</summary>
    private readonly int stride = (width + Vector<float>.Count - 1) / Vector<float>.Count * Vector<float>.Count;
    /// <summary>
    /// Starting at the square of the range caps the distances there, so pixels that no line comes
    /// near need no visit.
    /// </summary>
    private readonly float[] squaredDistances = Filled((width + Vector<float>.Count) * height, range * range);
    /// <summary>Change of the winding number at each pixel of a row.</summary>
    private readonly int[] windingChanges = new int[(width + 1) * height];

    /// <summary>Draws the path, whose y axis points down, into rows that begin at the bottom.</summary>
    public byte[] Draw(SKPath path)
    {
        using SKPath.RawIterator iterator = path.CreateRawIterator();
        var points = new SKPoint[4];
        Vector2 start = default, pen = default;
        for (SKPathVerb verb; (verb = iterator.Next(points)) != SKPathVerb.Done;)
        {
            switch (verb)
            {
                case SKPathVerb.Move:
                    start = pen = ToFieldSpace(points[0]);
                    break;
                case SKPathVerb.Close:
                    // The winding returns to zero beyond a shape only if its contour is closed.
                    // AddLine ignores this edge if the pen is already at the start.
                    AddLine(pen, start);
                    pen = start;
                    break;
                default:
                    pen = AddCurve(verb, points, iterator.ConicWeight());
                    break;
            }
        }
        return Encode(usesEvenOddRule: path.FillType == SKPathFillType.EvenOdd);
    }

    private Vector2 ToFieldSpace(SKPoint point) => new Vector2(point.X, -point.Y) - origin;

    private Vector2 AddCurve(SKPathVerb verb, SKPoint[] points, float weight)
    {
        int last = verb switch { SKPathVerb.Line => 1, SKPathVerb.Cubic => 3, _ => 2 };
        Vector2 a = ToFieldSpace(points[0]), b = ToFieldSpace(points[1]), c = ToFieldSpace(points[Math.Min(2, last)]), d = ToFieldSpace(points[last]);
        // Replace the curve by lines, more of them the more it bends; they usually stay within a 30th of a pixel of it.
        float bend = (a - 2 * b + c).Length() + (last == 3 ? (b - 2 * c + d).Length() : 0);
        // A quadratic curve from (0, 0) to (10, 0) with its control point at (5, 5) has a bend of
        // 10 and becomes 11 lines, the square root of 120 rounded up.
        int lines = last == 1 ? 1 : Math.Clamp((int)MathF.Ceiling(MathF.Sqrt(bend * 12)), 1, 24);
        Vector2 from = a;
        for (int i = 1; i <= lines; i++)
        {
            // In the last step t is 1, so the lines end exactly at d and the next segment joins
            // without a gap.
            float t = (float)i / lines, u = 1 - t;
            Vector2 to = verb switch
            {
                SKPathVerb.Line => d,
                SKPathVerb.Cubic => u * u * u * a + 3 * u * u * t * b + 3 * u * t * t * c + t * t * t * d,
                SKPathVerb.Conic => (u * u * a + 2 * u * t * weight * b + t * t * c) / (u * u + 2 * u * t * weight + t * t),
                _ => u * u * a + 2 * u * t * b + t * t * c,
            };
            AddLine(from, to);
            from = to;
        }
        return d;
    }

    private void AddLine(Vector2 from, Vector2 to)
    {
        // Without length, the division for scaledDelta would be by zero.
        if (from == to) return;
        CountWinding(from, to);
        Vector2 delta = to - from, scaledDelta = delta / delta.LengthSquared();
        int firstX = Math.Max(0, (int)(MathF.Min(from.X, to.X) - range)),
            lastX = Math.Min(width - 1, (int)(MathF.Max(from.X, to.X) + range));
        int firstY = Math.Max(0, (int)(MathF.Min(from.Y, to.Y) - range)),
            lastY = Math.Min(height - 1, (int)(MathF.Max(from.Y, to.Y) + range));
        // Blocks begin at multiples of the vector size, so the last one ends within the stride.
        // Pixels it covers beyond the width are never read.
        firstX -= firstX % Vector<float>.Count;
        for (int y = firstY; y <= lastY; y++)
        {
            float offsetY = y + 0.5f - from.Y;
            for (int x = firstX; x <= lastX; x += Vector<float>.Count)
            {
                Vector<float> offsetX = steps + new Vector<float>(x + 0.5f - from.X);
                // Position of the nearest point along the line, 0 at its start and 1 at its end.
                // On a line from (0, 0) to (4, 0), an x offset of 6 gives 1.5, clamped to 1, so
                // the pixel measures to the end point.
                Vector<float> nearest = Vector.Clamp(
                    offsetX * scaledDelta.X + new Vector<float>(offsetY * scaledDelta.Y), Vector<float>.Zero, Vector<float>.One);
                Vector<float> awayX = offsetX - nearest * delta.X, awayY = new Vector<float>(offsetY) - nearest * delta.Y;
                Span<float> target = squaredDistances.AsSpan(y * stride + x, Vector<float>.Count);
                Vector.Min(awayX * awayX + awayY * awayY, new Vector<float>(target)).CopyTo(target);
            }
        }
    }

    private void CountWinding(Vector2 from, Vector2 to)
    {
        int direction = from.Y < to.Y ? 1 : -1;
        if (direction < 0) (from, to) = (to, from);
        // A row counts if its centre is at or above the lower end and below the upper one, so
        // lines that meet at a centre count once. From 1.2 to 3.5, these are rows 1 and 2.
        // Horizontal lines cross none, which also keeps the division below from being by zero.
        int first = Math.Max(0, (int)MathF.Ceiling(from.Y - 0.5f)), end = Math.Min(height, (int)MathF.Ceiling(to.Y - 0.5f));
        for (int y = first; y < end; y++)
        {
            float x = from.X + (to.X - from.X) * (y + 0.5f - from.Y) / (to.Y - from.Y);
            // The change applies from the first pixel whose centre is not left of the crossing.
            // Crossings left of the image go to column 0, those right of it to the extra column,
            // which Encode skips.
            windingChanges[y * (width + 1) + Math.Clamp((int)MathF.Ceiling(x - 0.5f), 0, width)] += direction;
        }
    }

    /// <param name="usesEvenOddRule">Whether areas that are enclosed twice are outside (the even-odd rule).</param>
    private byte[] Encode(bool usesEvenOddRule)
    {
        var image = new byte[width * height];
        for (int y = 0; y < height; y++)
        {
            int winding = 0;
            for (int x = 0; x < width; x++)
            {
                winding += windingChanges[y * (width + 1) + x];
                bool isInside = usesEvenOddRule ? (winding & 1) != 0 : winding != 0;
                float distance = MathF.Sqrt(squaredDistances[y * stride + x]) / range;
                // With a range of 12, a distance of 3 gives 159 inside and 96 outside.
                image[y * width + x] = (byte)MathF.Round(127.5f + 127.5f * (isInside ? distance : -distance));
            }
        }
        return image;
    }

    private static float[] Filled(int count, float value)
    {
        var array = new float[count];
        Array.Fill(array, value);
        return array;
    }
}
