namespace Tessaroon;

/// <summary>Directions and times that free roam moves by.</summary>
public partial class scrPlanet
{
    public static float SnapAngleCardinal(double angle, float interval, float offset) => 0; // declared only
    public Vector3 SnappedCardinalDirection(float snappedAngle, float interval, float offset) => default; // declared only
    public double GetNearestIntervalToTime(double time, float beatInterval) => 0; // declared only
}
