using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Moves a position from its current value through points, at a speed that doesn't depend on how far apart they are.
/// </summary>
internal sealed class PathTween(
    Func<Vector3> get, Action<Vector3> set, float seconds, IReadOnlyList<Vector3> points, bool isCurved) : Tween(seconds)
{
    /// <summary>Straight pieces for the curve between two points: enough to hide corners and changes of speed.</summary>
    private const int SegmentsPerLeg = 16;

    private Vector3[] corners = [];
    /// <summary>Distance of each corner from the start, measured along the path.</summary>
    private float[] distances = [];

    protected override void ReadStart()
    {
        Vector3 start = get();
        Vector3[] waypoints = [start, .. IsRelative ? points.Select(point => point + start) : points];
        corners = isCurved ? MakeCurve(waypoints) : waypoints;
        distances = new float[corners.Length];
        for (int i = 1; i < corners.Length; i++)
            distances[i] = distances[i - 1] + Vector3.Distance(corners[i - 1], corners[i]);
    }

    protected override void Apply(float progress, int round, bool isReturning)
    {
        if (corners.Length < 2) return;
        float distance = Eased(progress) * distances[^1];
        int next = 1;
        while (next < corners.Length - 1 && distances[next] < distance) next++;
        float segmentLength = distances[next] - distances[next - 1];
        // Eases that overshoot continue in a straight line.
        float fraction = segmentLength > 0 ? (distance - distances[next - 1]) / segmentLength : 1;
        set(corners[next - 1] + (corners[next] - corners[next - 1]) * fraction);
    }

    /// <summary>A smooth curve through all points (a Catmull-Rom spline).</summary>
    private static Vector3[] MakeCurve(Vector3[] waypoints)
    {
        var curve = new Vector3[(waypoints.Length - 1) * SegmentsPerLeg + 1];
        for (int i = 0; i < curve.Length; i++)
        {
            int index = Math.Min(i / SegmentsPerLeg, waypoints.Length - 2);
            float t = (float)i / SegmentsPerLeg - index;
            Vector3 from = waypoints[index], to = waypoints[index + 1];
            Vector3 before = waypoints[Math.Max(0, index - 1)], after = waypoints[Math.Min(waypoints.Length - 1, index + 2)];
            curve[i] = 0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * (t * t)
                + (3 * from - before - 3 * to + after) * (t * t * t));
        }
        return curve;
    }
}
