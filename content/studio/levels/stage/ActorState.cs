namespace Tessaroon.Studio;

/// <summary>
/// The look of an actor in the view, in the units of lists: units of the view, sizes relative to the drawing, degrees
/// counter-clockwise, and percent.
/// </summary>
public readonly record struct ActorState(string Picture)
{
    public ActorState() : this("") { }

    public double X { get; init; }
    public double Y { get; init; }
    /// <summary>
    /// Relative to the drawing's own size, at which 50 steps are one unit; negative for its mirror image. For plain papers, the
    /// width in units.
    /// </summary>
    public double Width { get; init; } = 1;
    public double Height { get; init; } = 1;
    public double TurnDeg { get; init; }
    public string Color { get; init; } = "ffffff";
    public double Opacity { get; init; } = 100;
}
