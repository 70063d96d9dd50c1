namespace Tessaroon;

/// <summary>Shows the next event of the same type on the tile, and wraps around. Shift + Up counts up.</summary>
public sealed class CyclePreviousSelectedEventEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;
    public override string descriptionKey => "CycleSelectedEvent";

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.levelEventsPanel.CycleSelectedEventTab(next: true);
    }
}
