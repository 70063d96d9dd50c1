/*
 * Writes the editor's current state into the caller's dictionary, giving selections as numbers
 * instead of objects.
 */
namespace Tessaroon;

public sealed partial class scnEditor : IStateReporter
{
    public void ReportState(IDictionary<string, object?> state)
    {
        state["level"] = customLevel.levelPath;
        state["changed"] = unsavedChanges;
        // Reading floors first updates outdated tiles, so a report can trigger a rebuild.
        state["tiles"] = floors.Count;
        state["playing"] = playMode;
        state["selectedTiles"] = selectedFloors.ConvertAll(static floor => floor.seqID);
        state["selectedDecorations"] = selectedDecorations.ConvertAll(decorations.IndexOf);
        state["undo"] = undoStates.Count;
        state["redo"] = redoStates.Count;
    }
}
