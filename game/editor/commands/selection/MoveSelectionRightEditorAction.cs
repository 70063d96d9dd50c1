namespace Tessaroon;

/// <summary>Moves one end of the selected range a tile towards the end of the path. The other end is fixed.</summary>
public sealed class MoveSelectionRightEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;
    public override string descriptionKey => "MoveSelection";

    public override void Execute(scnEditor editor) => editor.MoveSelection(1);
}
