namespace Tessaroon;

/// <summary>Deletes the selected tiles. For a single tile, the Delete key deletes the one after it instead.</summary>
public sealed class DeleteFloorsEditorAction(bool backwards) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.DeleteSingleSelection(backwards);
        else editor.DeleteMultiSelection(backwards);
    }
}
