namespace Tessaroon;

/// <summary>Shows the next type of event on the tile.</summary>
public sealed class CycleNextEventTabEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;
    public override string descriptionKey => "CycleEventTab";

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.levelEventsPanel.CycleTabs(selectNext: true);
    }
}
