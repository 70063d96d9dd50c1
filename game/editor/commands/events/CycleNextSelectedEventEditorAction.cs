namespace Tessaroon;

/// <summary>Shows the previous event of the same type on the tile, and wraps around. Shift + Down counts down.</summary>
public sealed class CycleNextSelectedEventEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;
    public override string descriptionKey => "CycleSelectedEvent";

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.levelEventsPanel.CycleSelectedEventTab(next: false);
    }
}
