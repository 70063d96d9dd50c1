using System.Globalization;

namespace Tessaroon;

/// <summary>What the pen draws without a pause, in the steps of the blots' drawing. A single point is a dot.</summary>
/// <param name="Points">Across and down, one after another; the pen goes through them in curves.</param>
/// <param name="HasCorners">It goes straight from point to point.</param>
public sealed record PenLine(Color Color, float Width, string Points, bool HasCorners = false)
{
    private const float StepsPerUnit = 100;
    public DrawnLine On(Transform parent, int order) => new(parent, Way(), Width / StepsPerUnit, Color, order);

    /// <summary>In units.</summary>
    private Vector3[] Way()
    {
        float[] steps = [.. Points.Split(' ').Select(static text => float.Parse(text, CultureInfo.InvariantCulture) / StepsPerUnit)];
        Vector3[] points = [.. steps.Chunk(2).Select(static point => new Vector3(point[0], -point[1], 0))];
        return HasCorners || points.Length < 3 ? points : Curve(points, pieces: 8);
    }

    /// <summary>Goes through all points.</summary>
    /// <param name="points">At least two.</param>
    /// <param name="pieces">From each to the next.</param>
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
