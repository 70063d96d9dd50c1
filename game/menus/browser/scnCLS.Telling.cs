/*
 * Passes on the shown tiles' keys in column order and the selected key, possibly null.
 */
namespace Tessaroon;

public sealed partial class scnCLS : ITellsState
{
    public void TellState(IDictionary<string, object?> state)
    {
        state["levels"] = shownTiles.ConvertAll(static tile => tile.levelKey);
        state["selected"] = levelToSelect;
    }
}
