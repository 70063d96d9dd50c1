namespace Tessaroon;

/// <summary>Where a tile reference of an event counts from.</summary>
public enum TileRelativeTo
{
    ThisTile,
    Start,
    End,
}
