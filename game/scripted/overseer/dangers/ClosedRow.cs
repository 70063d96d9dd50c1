namespace Tessaroon;

/// <summary>Tiles of a field that nobody needs, and a shut eye that lies over them from one beat to another; see <see cref="AreaBlockers"/>.</summary>
/// <param name="Tiles">By their place in the field, row by row from below.</param>
public sealed record ClosedRow(int Area, float Beat, float Until, params int[] Tiles);
