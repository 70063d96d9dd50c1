namespace Tessaroon;

/// <summary>Lists all events of the level, to be searched.</summary>
public sealed class ToggleFindEventPanelEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Bookmarks;

    public override void Execute(scnEditor editor) => editor.ToggleFindEventPanel();
}
