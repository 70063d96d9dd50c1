/*
 * Passes the selected tile to CopyFloor, limited to the inspector's event, and does nothing unless
 * exactly one tile is selected.
 */
namespace Tessaroon;

/// <summary>Copies the event that the inspector shows.</summary>
public sealed class CopyEventsEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.AdvancedEditing;

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.CopyFloor(editor.selectedFloors[0], selectedEventOnly: true);
    }
}
