using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Moves a position from its current value through points, at a speed that doesn't depend on how far apart they are.
/// </summary>
internal sealed class PathTween(
    Func<Vector3> get, Action<Vector3> set, float seconds, IReadOnlyList<Vector3> points, bool isCurved) : Tween(seconds)
{
    /// <summary>Straight pieces for the curve between two points: enough to hide corners and changes of speed.</summary>
    private const int PiecesPerLeg = 16;

    private Vector3[] corners = [];
    /// <summary>Distance of each corner from the start, measured along the path.</summary>
    private float[] reached = [];

    protected override void ReadStart()
    {
        Vector3 start = get();
        Vector3[] legs = [start, .. IsRelative ? points.Select(point => point + start) : points];
        corners = isCurved ? Rounded(legs) : legs;
        reached = new float[corners.Length];
        for (int i = 1; i < corners.Length; i++)
            reached[i] = reached[i - 1] + Vector3.Distance(corners[i - 1], corners[i]);
    }

    protected override void Apply(float share, int round, bool isReturning)
    {
        if (corners.Length < 2) return;
        float at = Eased(share) * reached[^1];
        int next = 1;
        while (next < corners.Length - 1 && reached[next] < at) next++;
        float leg = reached[next] - reached[next - 1];
        // Eases that overshoot continue in a straight line.
        float along = leg > 0 ? (at - reached[next - 1]) / leg : 1;
        set(corners[next - 1] + (corners[next] - corners[next - 1]) * along);
    }

    /// <summary>A smooth curve through all points (a Catmull-Rom spline).</summary>
    private static Vector3[] Rounded(Vector3[] legs)
    {
        var line = new Vector3[(legs.Length - 1) * PiecesPerLeg + 1];
        for (int i = 0; i < line.Length; i++)
        {
            int leg = Math.Min(i / PiecesPerLeg, legs.Length - 2);
            float t = (float)i / PiecesPerLeg - leg;
            Vector3 from = legs[leg], to = legs[leg + 1];
            Vector3 before = legs[Math.Max(0, leg - 1)], after = legs[Math.Min(legs.Length - 1, leg + 2)];
            line[i] = 0.5f * (2 * from + (to - before) * t + (2 * before - 5 * from + 4 * to - after) * (t * t)
                + (3 * from - before - 3 * to + after) * (t * t * t));
        }
        return line;
    }
}
