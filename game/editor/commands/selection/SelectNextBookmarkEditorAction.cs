namespace Tessaroon;

/// <summary>Goes to the next marked tile, or the end.</summary>
public sealed class SelectNextBookmarkEditorAction(bool selectRelative) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Bookmarks;

    public override void Execute(scnEditor editor) => editor.SelectBookmark(1, selectRelative);
}
