namespace Tessaroon.Studio;

/// <summary>
/// The look of a thing in the view, in the units of lists: units of the view, sizes relative to the drawing, degrees
/// counter-clockwise, and percent.
/// </summary>
public readonly record struct ThingState(string Picture)
{
    public ThingState() : this("") { }

    public double X { get; init; }
    public double Y { get; init; }
    /// <summary>
    /// 1 is the drawing's own size, 50 steps to a unit; negative for its mirror image. In units for plain papers.
    /// </summary>
    public double Width { get; init; } = 1;
    public double Height { get; init; } = 1;
    public double TurnDeg { get; init; }
    public string Color { get; init; } = "ffffff";
    public double Opacity { get; init; } = 100;
}
