/*
 * Lists the shown tiles' keys in column order, plus the selected key, possibly null.
 */
namespace Tessaroon;

public sealed partial class scnCLS : IStateReporter
{
    public void ReportState(IDictionary<string, object?> state)
    {
        state["levels"] = shownTiles.ConvertAll(static tile => tile.levelKey);
        state["selected"] = levelToSelect;
    }
}
