namespace Tessaroon;

/// <summary>Selects the previous tile with a bookmark, or the first tile.</summary>
public sealed class SelectPreviousBookmarkEditorAction(bool selectRelative) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Bookmarks;

    public override void Execute(scnEditor editor) => editor.SelectBookmark(-1, selectRelative);
}
