namespace Tessaroon;

/// <summary>Copies all events on the selected tile that have the type shown in the inspector.</summary>
public sealed class CopyAllSameTypeEventsEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.AdvancedEditing;

    public override void Execute(scnEditor editor)
    {
        if (editor.SelectionIsSingle())
            editor.CopyFloor(editor.selectedFloors[0], selectedEventOnly: true, allSameTypeEvents: true);
    }
}
