namespace Tessaroon;

/// <summary>What a camera position is relative to.</summary>
public enum CamMovementType
{
    Player,
    Tile,
    Global,
    LastPosition,
    LastPositionNoRotation,
}
