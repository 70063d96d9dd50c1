namespace Tessaroon;

/// <summary>Goes to the start of the path.</summary>
public sealed class SelectFirstFloorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor) => editor.SelectFirstFloor();
}
