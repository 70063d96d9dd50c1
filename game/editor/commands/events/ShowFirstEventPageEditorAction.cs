namespace Tessaroon;

/// <summary>Shows the first category of events.</summary>
public sealed class ShowFirstEventPageEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor) => editor.ShowPrevPage(moveToFirst: true);
}
