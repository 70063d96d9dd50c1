namespace Tessaroon;

/// <summary>Finds a comment by its text.</summary>
public sealed class ToggleFindCommentPanelEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Bookmarks;

    public override void Execute(scnEditor editor) => editor.ToggleFindCommentPanel();
}
