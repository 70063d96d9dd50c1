namespace Tessaroon;

/// <summary>Opens or closes the panel that finds comments by their text.</summary>
public sealed class ToggleFindCommentPanelEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Bookmarks;

    public override void Execute(scnEditor editor) => editor.ToggleFindCommentPanel();
}
