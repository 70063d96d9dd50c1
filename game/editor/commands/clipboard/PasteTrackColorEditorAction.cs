namespace Tessaroon;

/// <summary>Pastes the copied track colour for the selected tile and, usually, those after it.</summary>
public sealed class PasteTrackColorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.AdvancedEditing;

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.PasteTrackColor(editor.selectedFloors[0].seqID);
    }
}
