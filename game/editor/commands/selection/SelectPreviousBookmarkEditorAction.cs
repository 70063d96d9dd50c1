namespace Tessaroon;

/// <summary>Goes to the marked tile before, or the start.</summary>
public sealed class SelectPreviousBookmarkEditorAction(bool selectRelative) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Bookmarks;

    public override void Execute(scnEditor editor) => editor.SelectBookmark(-1, selectRelative);
}
