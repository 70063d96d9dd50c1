namespace Tessaroon;

/// <summary>
/// Lines, segments and curves of the tile geometry. Parallel lines have no finite intersection; a tile with such a point gets an
/// empty mesh.
/// </summary>
public partial class FloorMesh
{
    /// <summary>Vectors shorter than this have no direction.</summary>
    private const float minLength = 1e-5f;

    /// <summary>Where the lines through two segments meet.</summary>
    private static Vector2 GetLineIntersection(Segment a, Segment b)
    {
        // Use double precision, because the guide segments are short, and those of nearly straight tiles cross at a flat angle.
        double ax = (double)a.x0 - a.x1, ay = (double)a.y0 - a.y1;
        double bx = (double)b.x0 - b.x1, by = (double)b.y0 - b.y1;
        double crossA = (double)a.x0 * a.y1 - (double)a.x1 * a.y0;
        double crossB = (double)b.x0 * b.y1 - (double)b.x1 * b.y0;
        double divisor = ax * by - bx * ay;
        return new Vector2((float)((bx * crossA - ax * crossB) / divisor), (float)((by * crossA - ay * crossB) / divisor));
    }

    public static float Determinant(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>Whether C is strictly to the left of the line from A to B.</summary>
    private static bool ccw(Vector2 A, Vector2 B, Vector2 C) => Determinant(B - A, C - A) > 0;

    /// <summary>Whether the segments cross. If they only touch, the result depends on the side.</summary>
    public static bool GetSegmentIntersect(Vector2 A, Vector2 B, Vector2 C, Vector2 D) =>
        ccw(A, C, D) != ccw(B, C, D) && ccw(A, B, C) != ccw(A, B, D);

    /// <summary>Whether the segments cross or touch. If C is on the line AB, only its position between A and B counts.</summary>
    public static bool LinesIntersect(Vector2 A, Vector2 B, Vector2 C, Vector2 D)
    {
        Vector2 ab = B - A, ac = C - A, cd = D - C;
        float side = Determinant(ac, ab);
        if (side == 0) return ac.X < 0 != C.X - B.X < 0 || C.Y - B.Y < 0 != ac.Y < 0;
        float divisor = Determinant(ab, cd);
        if (divisor == 0) return false;
        float alongAB = Determinant(ac, cd) / divisor, alongCD = side / divisor;
        return alongAB is >= 0 and <= 1 && alongCD is >= 0 and <= 1;
    }

    /// <summary>A vector of the given length that points to the left of the segment.</summary>
    private static Vector2 GenerateNormal(Segment s, float distance)
    {
        Vector2 unit = NormalizeOrZero(s.end - s.start);
        return distance * new Vector2(-unit.Y, unit.X);
    }

    /// <summary>Distance of the point from the line through the segment.</summary>
    private static float Projection(Segment s, Vector2 p)
    {
        Vector2 toPoint = p - s.start;
        float along = Vector2.Dot(toPoint, NormalizeOrZero(s.end - s.start));
        return MathF.Sqrt(MathF.Max(0, toPoint.LengthSquared() - along * along));
    }

    /// <summary>The bisector of the corner at <paramref name="b"/>, pointing to the right of the way from a to c.</summary>
    private static Segment GetBisector(Vector2 a, Vector2 b, Vector2 c)
    {
        Vector2 direction = NormalizeOrZero((NormalizeOrZero(c - b) + NormalizeOrZero(a - b)) / 2);
        float turn = ModAngle360(MathF.Atan2(c.Y - b.Y, c.X - b.X)) - ModAngle360(MathF.Atan2(a.Y - b.Y, a.X - b.X));
        float side = turn is > 0 and < angle180 or < -angle180 ? 1 : -1;
        return new Segment(b, b + side * 0.1f * direction, new Color(0, 1, 0));
    }

    /// <summary>Runs counter-clockwise from one angle to the other, both ends included.</summary>
    private static Vector2[] CreateCircleArc(
        Vector2 center, float angleA, float angleB, float radius, int pointCount, out float sliceAngle)
    {
        if (angleA > angleB) angleA -= angle360;
        sliceAngle = (angleB - angleA) / (pointCount - 1);
        var points = new Vector2[pointCount];
        for (int i = 0; i < pointCount; i++)
            points[i] = Utils.Add(center, angleA + (angleB - angleA) * Numbers.Clamp01((float)i / (pointCount - 1)), radius);
        return points;
    }

    public static Vector2[] QuadraticBezierCurve(Vector2 a, Vector2 b, Vector2 c, int pointCount)
    {
        var points = new Vector2[pointCount];
        for (int i = 0; i < pointCount; i++) points[i] = QuadraticBezierPoint(a, b, c, (float)i / (pointCount - 1));
        return points;
    }

    private static Vector2 QuadraticBezierPoint(Vector2 a, Vector2 b, Vector2 c, float t) =>
        (1 - t) * (1 - t) * a + 2 * t * (1 - t) * b + t * t * c;

    private static Vector2 NormalizeOrZero(Vector2 v) => v.Length() is > minLength and var length ? v / length : Vector2.Zero;
}
