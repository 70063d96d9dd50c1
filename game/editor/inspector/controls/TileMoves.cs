namespace Tessaroon;

/// <summary>Updates the tiles after a change to an event that moves them, and the buttons around the selected one.</summary>
internal static class TileMoves
{
    public static void UpdateMovedTiles(LevelEvent evnt)
    {
        if (evnt.eventType is not (LevelEventType.PositionTrack or LevelEventType.FreeRoam or LevelEventType.FreeRoamTwirl
            or LevelEventType.FreeRoamRemove or LevelEventType.FreeRoamWarning)) return;
        scnEditor editor = scnEditor.instance;
        editor.ApplyEventsToFloors();
        if (editor.SelectionIsSingle()) editor.tileButtons.MoveTo(editor.floors[editor.selectedFloors[0].seqID]);
    }
}
