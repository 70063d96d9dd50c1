/*
 * Steps forward from the last entry of selectedFloors, not the first. The check for an empty
 * selection keeps the index valid.
 */
namespace Tessaroon;

/// <summary>Selects the tile after the selection.</summary>
public sealed class SelectNextFloorEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.SelectionAndDeletion;

    public override void Execute(scnEditor editor)
    {
        if (!editor.SelectionIsEmpty()) editor.SelectFloor(editor.NextFloor(editor.selectedFloors[^1]));
    }
}
