namespace Tessaroon;

/// <summary>
/// Reports the state of the level that is playing. In the editor, <see cref="scnEditor"/> reports the same values.
/// </summary>
public sealed partial class scnGame : IStateReporter
{
    public void ReportState(IDictionary<string, object?> state)
    {
        if (isLevelEditor || levelPath.Length == 0) return;
        state["level"] = levelPath;
        state["changed"] = false;
        state["tiles"] = lm.listFloors.Count;
        state["playing"] = controller.currentState is States.Countdown or States.Checkpoint or States.PlayerControl;
        state["selectedTiles"] = state["selectedDecorations"] = Array.Empty<int>();
        state["undo"] = state["redo"] = 0;
    }
}
