namespace Tessaroon;

/// <summary>Moves the free end of the selection a tile on.</summary>
public sealed class MoveSelectionRightEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;
    public override string descriptionKey => "MoveSelection";

    public override void Execute(scnEditor editor) => editor.MoveSelection(1);
}
