namespace Tessaroon.Studio;

/// <summary>How a thing stands in the view, as lists write it: in the view's units, in sizes of its drawing, in degrees to the left, in percent.</summary>
public readonly record struct ThingState(string Picture)
{
    public ThingState() : this("") { }

    public double X { get; init; }
    public double Y { get; init; }
    /// <summary>1 is the size in which it was drawn, 50 steps to a unit; below 0 it is the mirror image. Plain papers are so many units wide.</summary>
    public double Width { get; init; } = 1;
    public double Height { get; init; } = 1;
    public double TurnDeg { get; init; }
    public string Color { get; init; } = "ffffff";
    public double Opacity { get; init; } = 100;
}
