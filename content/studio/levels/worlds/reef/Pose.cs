namespace Tessaroon.Studio;

/// <summary>How a thing stands in the view, for those that hold on to it.</summary>
/// <param name="TurnDeg">To the left.</param>
internal readonly record struct Pose(double X, double Y, double TurnDeg)
{
    public Pose By(double x, double y, double turnDeg) => new(X + x, Y + y, TurnDeg + turnDeg);

    /// <summary>Where a point of its drawing lies, which is so many steps to the right of its 0 0 and above it.</summary>
    public (double X, double Y) Find((double X, double Y) point, double size)
    {
        const double stepsPerUnit = 50;
        (double sin, double cos) = Math.SinCos(TurnDeg * Math.PI / 180);
        (double x, double y) = (point.X * size / stepsPerUnit, point.Y * size / stepsPerUnit);
        return (X + x * cos - y * sin, Y + x * sin + y * cos);
    }
}
