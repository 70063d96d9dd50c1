namespace Tessaroon;

/// <summary>Deletes all tiles up to and including the selected one, except the first tile.</summary>
public sealed class DeletePrecedingFloorsEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor) => editor.DeletePrecedingFloors();
}
