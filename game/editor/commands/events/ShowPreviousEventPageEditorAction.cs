namespace Tessaroon;

/// <summary>Shows the previous page of events or, before the first page, the previous category.</summary>
public sealed class ShowPreviousEventPageEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;
    public override string descriptionKey => "CycleEventsPage";

    public override void Execute(scnEditor editor) => editor.ShowPrevPage(moveToFirst: false);
}
