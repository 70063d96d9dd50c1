namespace Tessaroon;

/// <summary>What the position of a decoration is relative to.</summary>
public enum DecPlacementType
{
    Tile,
    Global,
    RedPlanet,
    BluePlanet,
    GreenPlanet,
    Camera,
    CameraAspect,
    LastPosition,
}
