namespace Tessaroon;

/// <summary>Shows the last category of events.</summary>
public sealed class ShowLastEventPageEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.EditorWorkflow;

    public override void Execute(scnEditor editor) => editor.ShowNextPage(moveToLast: true);
}
