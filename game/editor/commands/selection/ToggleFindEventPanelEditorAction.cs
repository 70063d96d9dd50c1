namespace Tessaroon;

/// <summary>Opens or closes the searchable list of all events.</summary>
public sealed class ToggleFindEventPanelEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Bookmarks;

    public override void Execute(scnEditor editor) => editor.ToggleFindEventPanel();
}
