namespace Tessaroon.Studio;

/// <summary>Position and angle of an actor in the view, to find the places where others are attached to it.</summary>
/// <param name="TurnDeg">In degrees, counterclockwise.</param>
internal readonly record struct Pose(double X, double Y, double TurnDeg)
{
    public Pose By(double x, double y, double turnDeg) => new(X + x, Y + y, TurnDeg + turnDeg);

    /// <summary>The position in the view of a point of the actor's drawing, given in steps from the drawing's origin.</summary>
    public (double X, double Y) Find((double X, double Y) point, double size)
    {
        const double stepsPerUnit = 50;
        (double sin, double cos) = Math.SinCos(TurnDeg * Math.PI / 180);
        (double x, double y) = (point.X * size / stepsPerUnit, point.Y * size / stepsPerUnit);
        return (X + x * cos - y * sin, Y + x * sin + y * cos);
    }
}
