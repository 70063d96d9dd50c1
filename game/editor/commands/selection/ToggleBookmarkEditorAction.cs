namespace Tessaroon;

/// <summary>Marks the selected tile, or takes its mark away.</summary>
public sealed class ToggleBookmarkEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Bookmarks;

    public override void Execute(scnEditor editor) => editor.ToggleBookmark();
}
