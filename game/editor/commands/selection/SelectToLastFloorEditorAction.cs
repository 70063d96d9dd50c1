namespace Tessaroon;

/// <summary>Selects all from the anchor to the end.</summary>
public sealed class SelectToLastFloorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor) => editor.SelectTo(editor.floors[^1]);
}
