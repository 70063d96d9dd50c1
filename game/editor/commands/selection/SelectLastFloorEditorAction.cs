namespace Tessaroon;

/// <summary>Goes to the end of the path.</summary>
public sealed class SelectLastFloorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor) => editor.SelectFloor(editor.floors[^1]);
}
