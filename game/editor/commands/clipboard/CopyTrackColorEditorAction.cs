namespace Tessaroon;

/// <summary>Copies the track colour that is set on the selected tile.</summary>
public sealed class CopyTrackColorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.AdvancedEditing;

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.CopyTrackColor(editor.selectedFloors[0].seqID);
    }
}
