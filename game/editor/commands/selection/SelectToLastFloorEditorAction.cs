namespace Tessaroon;

/// <summary>Selects all tiles from the fixed end of the selection to the end of the path.</summary>
public sealed class SelectToLastFloorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor) => editor.ExtendSelectionTo(editor.floors[^1]);
}
