namespace Tessaroon;

/// <summary>Selects the last tile of the path.</summary>
/// <param name="isOfList">
/// Whether the list of decorations has the same key, and takes precedence while open with a selection.
/// </param>
public sealed class SelectLastFloorEditorAction(bool isOfList = false) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor)
    {
        if (!isOfList || !editor.IsListOfDecorationsAsked) editor.SelectFloor(editor.floors[^1]);
    }
}
