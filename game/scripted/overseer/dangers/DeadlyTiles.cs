namespace Tessaroon;

/// <summary>Tiles of a field that are deadly on one beat; see <see cref="KillFloors"/>.</summary>
/// <param name="Tiles">Indices of the tiles in the field, row by row from the bottom.</param>
/// <param name="WarnBeat">The beat on which they are marked.</param>
/// <param name="AnimateBeat">The beat on which they lean back, before they flash red and spin.</param>
/// <param name="CheckBeat">The beat on which planets on these tiles fail.</param>
/// <param name="IsForgiven">Whether it is only a miss in no-fail mode.</param>
public sealed record DeadlyTiles(int FieldIndex, int[] Tiles, float WarnBeat, float AnimateBeat, float CheckBeat, bool IsForgiven = false)
{
    /// <summary>Tiles with the usual timing.</summary>
    public DeadlyTiles(int fieldIndex, float warnBeat, params int[] tiles) : this(fieldIndex, tiles, warnBeat, warnBeat + 6, warnBeat + 7.5f) { }
}
