/*
 * Fills the caller's dictionary with values that describe the open level, its selection and its
 * undo history.
 */
namespace Tessaroon;

public sealed partial class scnEditor : ITellsState
{
    public void TellState(IDictionary<string, object?> state)
    {
        state["level"] = customLevel.levelPath;
        state["changed"] = unsavedChanges;
        // The getter applies pending tile changes first, so the count is current.
        state["tiles"] = floors.Count;
        state["playing"] = playMode;
        state["selectedTiles"] = selectedFloors.ConvertAll(static floor => floor.seqID);
        state["selectedDecorations"] = selectedDecorations.ConvertAll(decorations.IndexOf);
        state["undo"] = undoStates.Count;
        state["redo"] = redoStates.Count;
    }
}
