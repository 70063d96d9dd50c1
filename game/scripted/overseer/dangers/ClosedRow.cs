namespace Tessaroon;

/// <summary>Tiles of a field that a shut eye covers between two beats; see <see cref="AreaBlockers"/>.</summary>
/// <param name="Tiles">Indices of the tiles in the field, row by row from the bottom.</param>
public sealed record ClosedRow(int FieldIndex, float StartBeat, float UntilBeat, params int[] Tiles);
