namespace Tessaroon;

/// <summary>Selects all tiles from the fixed end of the selection to the start of the path.</summary>
public sealed class SelectToFirstFloorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor) => editor.ExtendSelectionTo(editor.floors[0]);
}
