namespace Tessaroon;

/// <summary>What a running tween changes on the tile or planet of an object decoration.</summary>
public enum ObjectDecorationTweenType
{
    PlanetColor,
    PlanetTailColor,
    TrackAngle,
    TrackColor,
    TrackOpacity,
    TrackIconAngle,
    TrackGlowColor,
}
