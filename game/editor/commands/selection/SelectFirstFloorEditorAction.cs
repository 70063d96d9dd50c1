namespace Tessaroon;

/// <summary>Selects the first tile of the path.</summary>
/// <param name="yieldsToDecorationsList">
/// Whether the list of decorations uses the same key. The list takes precedence while it is open and decorations are selected.
/// </param>
public sealed class SelectFirstFloorEditorAction(bool yieldsToDecorationsList = false) : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor)
    {
        if (!yieldsToDecorationsList || !editor.IsDecorationsListHandlingKeys) editor.SelectFirstFloor();
    }
}
