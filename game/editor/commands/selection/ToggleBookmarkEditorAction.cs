namespace Tessaroon;

/// <summary>Adds a bookmark to the selected tile, or removes it.</summary>
public sealed class ToggleBookmarkEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Bookmarks;

    public override void Execute(scnEditor editor) => editor.ToggleBookmark();
}
