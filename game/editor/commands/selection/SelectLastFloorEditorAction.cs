namespace Tessaroon;

/// <summary>Goes to the end of the path.</summary>
/// <param name="isOfList">The list of decorations has the same key.</param>
public sealed class SelectLastFloorEditorAction(bool isOfList = false) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor)
    {
        if (!isOfList || !editor.IsListOfDecorationsAsked) editor.SelectFloor(editor.floors[^1]);
    }
}
