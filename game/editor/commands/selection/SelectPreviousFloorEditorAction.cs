/*
 * Steps back from the first entry of selectedFloors, not the last. The check for an empty
 * selection keeps the index valid.
 */
namespace Tessaroon;

/// <summary>Selects the tile before the selection.</summary>
public sealed class SelectPreviousFloorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor)
    {
        if (!editor.SelectionIsEmpty()) editor.SelectFloor(editor.PreviousFloor(editor.selectedFloors[0]));
    }
}
