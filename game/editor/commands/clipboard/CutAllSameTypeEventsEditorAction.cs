namespace Tessaroon;

/// <summary>Cuts all events on the selected tile that have the type shown in the inspector.</summary>
public sealed class CutAllSameTypeEventsEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.AdvancedEditing;

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle())
            editor.CutFloor(editor.selectedFloors[0], selectedEventOnly: true, allSameTypeEvents: true);
    }
}
