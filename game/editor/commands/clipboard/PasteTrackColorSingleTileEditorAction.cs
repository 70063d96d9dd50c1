namespace Tessaroon;

/// <summary>Pastes the copied track colour for the selected tile only.</summary>
public sealed class PasteTrackColorSingleTileEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.AdvancedEditing;

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.PasteTrackColorSingleTile(editor.selectedFloors[0].seqID);
    }
}
