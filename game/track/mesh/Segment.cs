namespace Tessaroon;

/// <summary>A line segment. Most functions use the endless line through both points.</summary>
public struct Segment(Vector2 start, Vector2 end, Color color)
{
    public Vector2 start = start;
    public Vector2 end = end;
    /// <summary>For debugging, to tell lines apart.</summary>
    public Color color = color;

    public Segment(Vector2 start, Vector2 end) : this(start, end, Color.Black) { }

    public readonly float x0 => start.X;
    public readonly float x1 => end.X;
    public readonly float y0 => start.Y;
    public readonly float y1 => end.Y;
    public readonly float slope => (end.Y - start.Y) / (end.X - start.X);

    public override readonly string ToString() => $"x0 {x0} x1 {x1} y0 {y0} y1 {y1}";
}
