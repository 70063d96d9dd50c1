namespace Tessaroon;

/// <summary>Tiles of a field that are deadly on one beat; see <see cref="KillFloors"/>.</summary>
/// <param name="Tiles">Indices of the tiles in the field, row by row from the bottom.</param>
/// <param name="Warn">The beat on which they are marked.</param>
/// <param name="Animate">The beat on which they lean back, before they flash red and spin.</param>
/// <param name="Check">The beat on which planets on these tiles fail.</param>
/// <param name="IsForgiven">Whether it is only a miss in no-fail mode.</param>
public sealed record DeadlyTiles(int Area, int[] Tiles, float Warn, float Animate, float Check, bool IsForgiven = false)
{
    /// <summary>Tiles with the usual timing.</summary>
    public DeadlyTiles(int area, float warn, params int[] tiles) : this(area, tiles, warn, warn + 6, warn + 7.5f) { }
}
