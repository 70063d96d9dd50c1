namespace Tessaroon;

/// <summary>Copies the hit sound that is set on the selected tile.</summary>
public sealed class CopyHitSoundEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.AdvancedEditing;

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.CopyHitSound(editor.selectedFloors[0].seqID);
    }
}
