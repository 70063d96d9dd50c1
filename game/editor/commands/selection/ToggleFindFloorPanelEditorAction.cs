namespace Tessaroon;

/// <summary>Finds a tile by its number.</summary>
public sealed class ToggleFindFloorPanelEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Bookmarks;

    public override void Execute(scnEditor editor) => editor.ToggleFindFloorPanel();
}
