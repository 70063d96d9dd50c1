namespace Tessaroon;

/// <summary>Deletes all tiles after the selected one.</summary>
public sealed class DeleteSubsequentFloorsEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor) => editor.DeleteSubsequentFloors();
}
