namespace Tessaroon;

/// <summary>Shows the category of events before.</summary>
public sealed class ShowPreviousEventPageEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;
    public override string descriptionKey => "CycleEventsPage";

    public override void Execute(scnEditor editor) => editor.ShowPrevPage(moveToFirst: false);
}
