namespace Tessaroon;

/// <summary>Pastes the copied colour from the tile on.</summary>
public sealed class PasteTrackColorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.AdvancedEditing;

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.PasteTrackColor(editor.selectedFloors[0].seqID);
    }
}
