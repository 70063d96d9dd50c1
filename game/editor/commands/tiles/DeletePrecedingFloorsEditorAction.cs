namespace Tessaroon;

/// <summary>Deletes all tiles up to the selected one.</summary>
public sealed class DeletePrecedingFloorsEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor) => editor.DeletePrecedingFloors();
}
