/*
 * Passes the selected tile to CutFloor, limited to the inspector's event; with no tile or several
 * selected, nothing is cut.
 */
namespace Tessaroon;

/// <summary>Cuts the event that the inspector shows.</summary>
public sealed class CutEventsEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.AdvancedEditing;

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle()) editor.CutFloor(editor.selectedFloors[0], selectedEventOnly: true);
    }
}
