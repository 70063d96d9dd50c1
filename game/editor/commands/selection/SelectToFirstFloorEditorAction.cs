namespace Tessaroon;

/// <summary>Selects all from the anchor to the start.</summary>
public sealed class SelectToFirstFloorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor) => editor.SelectTo(editor.floors[0]);
}
