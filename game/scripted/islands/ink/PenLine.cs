using System.Globalization;

namespace Tessaroon;

/// <summary>A line that the pen draws without a pause, or a dot if there is only one point.</summary>
/// <param name="Points">
/// X and Y of each point in turn, in hundredths of a unit; Y points down. The line runs through them in curves.
/// </param>
/// <param name="HasCorners">Whether the line runs straight from point to point.</param>
public sealed record PenLine(Color Color, float Width, string Points, bool HasCorners = false)
{
    private const float StepsPerUnit = 100;
    public DrawnLine On(Transform parent, int order) => new(parent, Way(), Width / StepsPerUnit, Color, order);

    /// <summary>The points of the line, in units.</summary>
    private Vector3[] Way()
    {
        float[] steps = [.. Points.Split(' ').Select(static text => float.Parse(text, CultureInfo.InvariantCulture) / StepsPerUnit)];
        Vector3[] points = [.. steps.Chunk(2).Select(static point => new Vector3(point[0], -point[1], 0))];
        return HasCorners || points.Length < 3 ? points : Curve(points, pieces: 8);
    }

    /// <summary>A curve through all points.</summary>
    /// <param name="points">At least two.</param>
    /// <param name="pieces">Number of pieces between two points.</param>
    private static Vector3[] Curve(Vector3[] points, int pieces)
    {
        var curve = new Vector3[(points.Length - 1) * pieces + 1];
        for (int i = 0; i < curve.Length; i++)
        {
            int leg = Math.Min(i / pieces, points.Length - 2);
            float t = (float)i / pieces - leg, left = 1 - t;
            Vector3 from = points[leg], to = points[leg + 1];
            Vector3 leaves = (to - points[Math.Max(0, leg - 1)]) / 2, arrives = (points[Math.Min(points.Length - 1, leg + 2)] - from) / 2;
            curve[i] = left * left * (1 + 2 * t) * from + t * t * (3 - 2 * t) * to + t * left * left * leaves - t * t * left * arrives;
        }
        return curve;
    }
}
