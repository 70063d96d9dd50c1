namespace Tessaroon;

/// <summary>Shows the event of the same type before, as the key below steps down the list.</summary>
public sealed class CycleNextSelectedEventEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;
    public override string descriptionKey => "CycleSelectedEvent";

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.levelEventsPanel.CycleSelectedEventTab(next: false);
    }
}
