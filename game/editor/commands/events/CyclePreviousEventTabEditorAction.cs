namespace Tessaroon;

/// <summary>Shows the previous type of event on the tile.</summary>
public sealed class CyclePreviousEventTabEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;
    public override string descriptionKey => "CycleEventTab";

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.levelEventsPanel.CycleTabs(selectNext: false);
    }
}
