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
    public DrawnLine AddTo(Transform parent, int order) => new(parent, GetPoints(), Width / StepsPerUnit, Color, order);

    /// <summary>The points of the line, in units.</summary>
    private Vector3[] GetPoints()
    {
        float[] coordinates = [.. Points.Split(' ').Select(static text => float.Parse(text, CultureInfo.InvariantCulture) / StepsPerUnit)];
        Vector3[] points = [.. coordinates.Chunk(2).Select(static point => new Vector3(point[0], -point[1], 0))];
        return HasCorners || points.Length < 3 ? points : Curve(points, stepsPerSegment: 8);
    }

    /// <summary>A curve through all points.</summary>
    /// <param name="points">At least two.</param>
    /// <param name="stepsPerSegment">Number of pieces between two points.</param>
    private static Vector3[] Curve(Vector3[] points, int stepsPerSegment)
    {
        var curve = new Vector3[(points.Length - 1) * stepsPerSegment + 1];
        for (int i = 0; i < curve.Length; i++)
        {
            int segment = Math.Min(i / stepsPerSegment, points.Length - 2);
            float t = (float)i / stepsPerSegment - segment, u = 1 - t;
            Vector3 from = points[segment], to = points[segment + 1];
            Vector3 startTangent = (to - points[Math.Max(0, segment - 1)]) / 2,
                endTangent = (points[Math.Min(points.Length - 1, segment + 2)] - from) / 2;
            curve[i] = u * u * (1 + 2 * t) * from + t * t * (3 - 2 * t) * to + t * u * u * startTangent - t * t * u * endTangent;
        }
        return curve;
    }
}
