using System.Numerics;
using SkiaSharp;

namespace Tessaroon.Engine;

/// <summary>
/// Turns an outline into a distance field: 128 on the edge, 255 at the given reach inside it, 0 at the same distance outside. It
/// is accurate, because distances are measured to the outline itself and not to a rendered image.
/// </summary>
internal sealed class DistanceField(int width, int height, Vector2 origin, float reach)
{
    private static readonly Vector<float> steps = Vector.CreateSequence(0f, 1f);

    /// <summary>Row length, rounded up to whole vectors.</summary>
    private readonly int stride = (width + Vector<float>.Count - 1) / Vector<float>.Count * Vector<float>.Count;
    private readonly float[] squares = Filled((width + Vector<float>.Count) * height, reach * reach);
    /// <summary>Change of the winding number at each pixel of a row.</summary>
    private readonly int[] turns = new int[(width + 1) * height];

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
                    start = pen = Place(points[0]);
                    break;
                case SKPathVerb.Close:
                    AddLine(pen, start);
                    pen = start;
                    break;
                default:
                    pen = AddCurve(verb, points, iterator.ConicWeight());
                    break;
            }
        }
        return Encode(countsOverlaps: path.FillType == SKPathFillType.EvenOdd);
    }

    private Vector2 Place(SKPoint point) => new Vector2(point.X, -point.Y) - origin;

    private Vector2 AddCurve(SKPathVerb verb, SKPoint[] points, float weight)
    {
        int last = verb switch { SKPathVerb.Line => 1, SKPathVerb.Cubic => 3, _ => 2 };
        Vector2 a = Place(points[0]), b = Place(points[1]), c = Place(points[Math.Min(2, last)]), d = Place(points[last]);
        // Replace the curve by lines, more of them the more it bends; they usually stay within a 30th of a pixel of it.
        float bend = (a - 2 * b + c).Length() + (last == 3 ? (b - 2 * c + d).Length() : 0);
        int lines = last == 1 ? 1 : Math.Clamp((int)MathF.Ceiling(MathF.Sqrt(bend * 12)), 1, 24);
        Vector2 from = a;
        for (int i = 1; i <= lines; i++)
        {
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
        if (from == to) return;
        CountTurns(from, to);
        Vector2 along = to - from, share = along / along.LengthSquared();
        int firstX = Math.Max(0, (int)(MathF.Min(from.X, to.X) - reach)),
            lastX = Math.Min(width - 1, (int)(MathF.Max(from.X, to.X) + reach));
        int firstY = Math.Max(0, (int)(MathF.Min(from.Y, to.Y) - reach)),
            lastY = Math.Min(height - 1, (int)(MathF.Max(from.Y, to.Y) + reach));
        firstX -= firstX % Vector<float>.Count;
        for (int y = firstY; y <= lastY; y++)
        {
            float offsetY = y + 0.5f - from.Y;
            for (int x = firstX; x <= lastX; x += Vector<float>.Count)
            {
                Vector<float> offsetX = steps + new Vector<float>(x + 0.5f - from.X);
                Vector<float> nearest = Vector.Clamp(offsetX * share.X + new Vector<float>(offsetY * share.Y), Vector<float>.Zero,
                    Vector<float>.One);
                Vector<float> awayX = offsetX - nearest * along.X, awayY = new Vector<float>(offsetY) - nearest * along.Y;
                Span<float> place = squares.AsSpan(y * stride + x, Vector<float>.Count);
                Vector.Min(awayX * awayX + awayY * awayY, new Vector<float>(place)).CopyTo(place);
            }
        }
    }

    private void CountTurns(Vector2 from, Vector2 to)
    {
        int direction = from.Y < to.Y ? 1 : -1;
        if (direction < 0) (from, to) = (to, from);
        int first = Math.Max(0, (int)MathF.Ceiling(from.Y - 0.5f)), end = Math.Min(height, (int)MathF.Ceiling(to.Y - 0.5f));
        for (int y = first; y < end; y++)
        {
            float x = from.X + (to.X - from.X) * (y + 0.5f - from.Y) / (to.Y - from.Y);
            turns[y * (width + 1) + Math.Clamp((int)MathF.Ceiling(x - 0.5f), 0, width)] += direction;
        }
    }

    /// <param name="countsOverlaps">Whether areas that are enclosed twice are outside (the even-odd rule).</param>
    private byte[] Encode(bool countsOverlaps)
    {
        var image = new byte[width * height];
        for (int y = 0; y < height; y++)
        {
            int winding = 0;
            for (int x = 0; x < width; x++)
            {
                winding += turns[y * (width + 1) + x];
                bool isInside = countsOverlaps ? (winding & 1) != 0 : winding != 0;
                float distance = MathF.Sqrt(squares[y * stride + x]) / reach;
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
