namespace Tessaroon;

/// <summary>Moves the free end of the selection a tile back.</summary>
public sealed class MoveSelectionLeftEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;
    public override string descriptionKey => "MoveSelection";

    public override void Execute(scnEditor editor) => editor.MoveSelection(-1);
}
