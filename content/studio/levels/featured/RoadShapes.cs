namespace Tessaroon.Studio;

/// <summary>
/// Shapes for the paths of featured levels that are easier to calculate than to draw; see <see cref="Outline"/>.
/// </summary>
public static class RoadShapes
{
    private const int StepDeg = 15;

    /// <summary>A spiral that runs outwards and begins below its centre.</summary>
    public static string Spiral(double radius, double growth, double turns) =>
        Line(Round(turns).Select(deg => Place(radius + growth * deg / 360, deg)).Select(place => (place.X, place.Y - radius)));

    /// <summary>A comet: a long tail rises to the head, around which the path runs inwards.</summary>
    public static string Comet(double length, double height, double radius, double growth, double turns) =>
        FormattableString.Invariant($"M0 0H2L{length - 6} {1 - height}Q{length - 3} {-height} {length} {-height}L")
        + Line(Round(turns).Select(deg => Place(radius - growth * deg / 360, deg))
            .Select(place => (length + place.X, radius - height - place.Y)))[1..];

    /// <summary>A gear that begins and ends at the bottom, where one side of a tooth is missing.</summary>
    public static string Cog(int teeth, double inner, double outer)
    {
        (double At, double Radius)[] tooth = [(-0.39, inner), (-0.18, outer), (0.18, outer), (0.39, inner)];
        (double X, double Y)[] rim =
            [.. Enumerable.Range(0, teeth).SelectMany(i => tooth.Select(edge => Place(edge.Radius, 360 * (i + edge.At) / teeth)))];
        return Line([(0, 0), .. rim.SkipLast(1).Select(place => (place.X - rim[0].X + 1.5, place.Y - rim[0].Y))]);
    }

    private static IEnumerable<int> Round(double turns) => Enumerable.Range(0, (int)(360 * turns) / StepDeg + 1).Select(static i => i * StepDeg);

    private static (double X, double Y) Place(double radius, double deg)
    {
        (double sin, double cos) = Math.SinCos(deg * Math.PI / 180);
        return (radius * sin, radius * cos);
    }

    private static string Line(IEnumerable<(double X, double Y)> places) =>
        "M" + string.Join("L", places.Select(static place => FormattableString.Invariant($"{place.X:0.0} {place.Y:0.0}")));
}
