namespace Tessaroon;

/// <summary>Selects the next tile with a bookmark, or the last tile.</summary>
public sealed class SelectNextBookmarkEditorAction(bool selectRelative) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Bookmarks;

    public override void Execute(scnEditor editor) => editor.SelectBookmark(1, selectRelative);
}
