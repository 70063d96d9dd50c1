namespace Tessaroon;

/// <summary>Shows the next page of events or, after the last page, the next category.</summary>
public sealed class ShowNextEventPageEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;
    public override string descriptionKey => "CycleEventsPage";

    public override void Execute(scnEditor editor) => editor.ShowNextPage(moveToLast: false);
}
