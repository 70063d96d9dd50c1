namespace Tessaroon.Studio;

/// <summary>
/// Shapes for the paths of featured levels that are easier to calculate than to draw; see <see cref="Outline"/>.
/// </summary>
public static class RoadShapes
{
    private const int StepDeg = 15;

    /// <summary>A spiral that runs outwards and begins below its centre.</summary>
    public static string Spiral(double radius, double growth, double turns) =>
        ToSvgPath(FindAngles(turns).Select(deg => ToPoint(radius + growth * deg / 360, deg)).Select(point => (point.X, point.Y - radius)));

    /// <summary>A comet: a long tail rises to the head, around which the path runs inwards.</summary>
    public static string Comet(double length, double height, double radius, double growth, double turns) =>
        FormattableString.Invariant($"M0 0H2L{length - 6} {1 - height}Q{length - 3} {-height} {length} {-height}L")
        + ToSvgPath(FindAngles(turns).Select(deg => ToPoint(radius - growth * deg / 360, deg))
            .Select(point => (length + point.X, radius - height - point.Y)))[1..];

    /// <summary>A gear that begins and ends at the bottom, where one side of a tooth is missing.</summary>
    public static string Cog(int teeth, double inner, double outer)
    {
        (double At, double Radius)[] tooth = [(-0.39, inner), (-0.18, outer), (0.18, outer), (0.39, inner)];
        (double X, double Y)[] rim =
            [.. Enumerable.Range(0, teeth).SelectMany(i => tooth.Select(edge => ToPoint(edge.Radius, 360 * (i + edge.At) / teeth)))];
        return ToSvgPath([(0, 0), .. rim.SkipLast(1).Select(point => (point.X - rim[0].X + 1.5, point.Y - rim[0].Y))]);
    }

    private static IEnumerable<int> FindAngles(double turns) => Enumerable.Range(0, (int)(360 * turns) / StepDeg + 1).Select(static i => i * StepDeg);

    private static (double X, double Y) ToPoint(double radius, double deg)
    {
        (double sin, double cos) = Math.SinCos(deg * Math.PI / 180);
        return (radius * sin, radius * cos);
    }

    private static string ToSvgPath(IEnumerable<(double X, double Y)> points) =>
        "M" + string.Join("L", points.Select(static point => FormattableString.Invariant($"{point.X:0.0} {point.Y:0.0}")));
}
