namespace Tessaroon;

/// <summary>
/// A small picture of lines with round ends, dots and filled areas. It only tells the distance to its edge, so it can be painted
/// at any size, and with a margin for its outline. Coordinates run right and up from the middle.
/// </summary>
public sealed class LineDrawing
{
    private readonly record struct Stroke(Vector2 From, Vector2 To, float Radius);

    private readonly List<Stroke> strokes = [];
    private readonly List<Vector2[]> areas = [];

    public float LineRadius { get; init; } = 2;

    public LineDrawing Line(params ReadOnlySpan<Vector2> points)
    {
        for (int i = 1; i < points.Length; i++) strokes.Add(new Stroke(points[i - 1], points[i], LineRadius));
        return this;
    }

    public LineDrawing Dot(Vector2 centre, float radius)
    {
        strokes.Add(new Stroke(centre, centre, radius));
        return this;
    }

    /// <summary>Angles in degrees, counter-clockwise from the right.</summary>
    public LineDrawing Arc(Vector2 centre, float radius, float fromDeg, float toDeg)
    {
        int steps = Math.Max(2, (int)MathF.Ceiling(MathF.Abs(toDeg - fromDeg) / 10));
        Vector2 previous = PointAt(fromDeg);
        for (int i = 1; i <= steps; i++)
        {
            Vector2 next = PointAt(fromDeg + (toDeg - fromDeg) * i / steps);
            Line(previous, next);
            previous = next;
        }
        return this;

        Vector2 PointAt(float deg) => Utils.Add(centre, deg * MathF.PI / 180, radius);
    }

    public LineDrawing Circle(Vector2 centre, float radius) => Arc(centre, radius, 0, 360);

    /// <summary>A closed shape, filled and with round corners.</summary>
    public LineDrawing Area(params ReadOnlySpan<Vector2> points)
    {
        areas.Add(points.ToArray());
        Line(points);
        return Line(points[^1], points[0]);
    }

    /// <summary>Distance to the edge of the drawing. Negative inside, where it isn't always exact.</summary>
    public float DistanceTo(Vector2 point)
    {
        float distance = float.MaxValue;
        foreach (Stroke stroke in strokes) distance = MathF.Min(distance, DistanceTo(stroke, point));
        foreach (Vector2[] area in areas)
            if (Contains(area, point)) distance = MathF.Min(distance, -LineRadius);
        return distance;
    }

    private static float DistanceTo(Stroke stroke, Vector2 point)
    {
        Vector2 line = stroke.To - stroke.From, toPoint = point - stroke.From;
        float length = line.LengthSquared();
        float fraction = length > 0 ? Numbers.Clamp01(Vector2.Dot(toPoint, line) / length) : 0;
        return (toPoint - line * fraction).Length() - stroke.Radius;
    }

    private static bool Contains(Vector2[] area, Vector2 point)
    {
        bool isInside = false;
        for (int i = 0, j = area.Length - 1; i < area.Length; j = i++)
        {
            Vector2 a = area[i], b = area[j];
            if (a.Y > point.Y != b.Y > point.Y && point.X < (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y) + a.X)
                isInside = !isInside;
        }
        return isInside;
    }
}
