using SkiaSharp;

namespace Tessaroon.Studio;

/// <summary>
/// The line that a <see cref="Road"/> keeps to, so that the whole of it is a picture. It is written as SVG paths write it, begins
/// to the right, and may be of any size: the road makes it as long as the tune.
/// </summary>
public sealed class Outline
{
    /// <summary>Of the line, in tiles: the distance between its points, and how far a step may take the road on.</summary>
    private const double Apart = 0.25, Reach = 2;
    /// <summary>What comes after its end goes straight on.</summary>
    private const double Beyond = 40;

    private readonly SKPathMeasure measure;
    private (double X, double Y)[] points = [];

    public Outline(string path)
    {
        measure = new SKPathMeasure(SKPath.ParseSvgPathData(path), forceClosed: false, resScale: 100);
        Resize(1);
    }

    /// <summary>In tiles.</summary>
    public double Length { get; private set; }

    /// <param name="length">In tiles.</param>
    public void Resize(double length)
    {
        Length = length;
        double scale = length / measure.Length;
        SKPoint start = measure.GetPosition(0);
        points = new (double, double)[(int)((length + Beyond) / Apart)];
        for (int i = 0; i < points.Length; i++)
        {
            double along = i * Apart, after = Math.Max(0, along - length);
            measure.GetPositionAndTangent((float)(Math.Min(along, length) / scale), out SKPoint place, out SKPoint way);
            // SVG counts downwards.
            points[i] = ((place.X - start.X) * scale + after * way.X, -(place.Y - start.Y) * scale - after * way.Y);
        }
    }

    /// <summary>How far along the line a place lies that is a step from another, and how far beside it.</summary>
    public (double Along, double Away) Follow(double along, double x, double y)
    {
        int from = (int)(along / Apart), to = Math.Min(points.Length - 1, from + (int)(Reach / Apart)), nearest = from;
        double least = double.PositiveInfinity;
        for (int i = from; i <= to; i++)
        {
            double away = (points[i].X - x) * (points[i].X - x) + (points[i].Y - y) * (points[i].Y - y);
            if (away >= least) continue;
            (least, nearest) = (away, i);
        }
        return (nearest * Apart, Math.Sqrt(least));
    }
}
