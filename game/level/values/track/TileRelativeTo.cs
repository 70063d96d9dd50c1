namespace Tessaroon;

/// <summary>What the number in an event's reference to a tile is relative to.</summary>
public enum TileRelativeTo
{
    ThisTile,
    Start,
    End,
}
