namespace Tessaroon;

/// <summary>Tiles of a field that cost the run at one moment; see <see cref="KillFloors"/>.</summary>
/// <param name="Tiles">By their place in the field, row by row from below.</param>
/// <param name="Warn">The beat on which they are marked.</param>
/// <param name="Animate">They lean back, flash red and spin.</param>
/// <param name="Check">Who stands there now has failed.</param>
/// <param name="IsForgiven">Where misses are forgiven this is one.</param>
public sealed record DeadlyTiles(int Area, int[] Tiles, float Warn, float Animate, float Check, bool IsForgiven = false)
{
    /// <summary>As most of them go.</summary>
    public DeadlyTiles(int area, float warn, params int[] tiles) : this(area, tiles, warn, warn + 6, warn + 7.5f) { }
}
