namespace Tessaroon;

/// <summary>Opens or closes the panel that finds tiles by their number or bookmark.</summary>
public sealed class ToggleFindFloorPanelEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Bookmarks;

    public override void Execute(scnEditor editor) => editor.ToggleFindFloorPanel();
}
