using SkiaSharp;

namespace Tessaroon.Studio;

/// <summary>
/// The line that a <see cref="Road"/> follows, so that the whole path forms a picture. It is an SVG path that begins towards the
/// right, in any size: the road scales it to the length of the tune.
/// </summary>
public sealed class Outline
{
    /// <summary>Distance between the line's points, and how far along the line a step may lead, in tiles.</summary>
    private const double PointDistance = 0.25, MaxStepLength = 2;
    /// <summary>Length of the straight line that is added after the end, in tiles.</summary>
    private const double EndExtensionLength = 40;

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
        points = new (double, double)[(int)((length + EndExtensionLength) / PointDistance)];
        for (int i = 0; i < points.Length; i++)
        {
            double distance = i * PointDistance, beyondEnd = Math.Max(0, distance - length);
            measure.GetPositionAndTangent((float)(Math.Min(distance, length) / scale), out SKPoint position, out SKPoint direction);
            // The y axis of SVG points down.
            points[i] = ((position.X - start.X) * scale + beyondEnd * direction.X, -(position.Y - start.Y) * scale - beyondEnd * direction.Y);
        }
    }

    /// <summary>
    /// Finds the point of the line that is nearest to a tile. The search begins at the previous tile's position on the line, and
    /// ends <see cref="MaxStepLength"/> tiles further along. Returns how far along the line the point is, and its distance from the tile.
    /// </summary>
    public (double Along, double Away) FindNearest(double startDistance, double x, double y)
    {
        int from = (int)(startDistance / PointDistance), to = Math.Min(points.Length - 1, from + (int)(MaxStepLength / PointDistance)),
            nearest = from;
        double minSquared = double.PositiveInfinity;
        for (int i = from; i <= to; i++)
        {
            double squared = (points[i].X - x) * (points[i].X - x) + (points[i].Y - y) * (points[i].Y - y);
            if (squared >= minSquared) continue;
            (minSquared, nearest) = (squared, i);
        }
        return (nearest * PointDistance, Math.Sqrt(minSquared));
    }
}
