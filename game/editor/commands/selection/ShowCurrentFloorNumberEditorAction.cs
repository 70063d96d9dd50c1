namespace Tessaroon;

/// <summary>Shows the number of the selected tile, and also logs its time and beat.</summary>
public sealed class ShowCurrentFloorNumberEditorAction : EditorAction
{
    public override EditorTabKey sectionKey => EditorTabKey.Other;

    public override void Execute(scnEditor editor)
    {
        if (!editor.SelectionIsSingle()) return;
        scrFloor floor = editor.selectedFloors[0];
        editor.ShowNotification($"Currently selected floor is {floor.seqID}!");
        Log.Message($"THIS IS FLOOR {floor.seqID} - entry time {floor.entryTime} - entry beat {floor.entryBeat}");
    }
}
