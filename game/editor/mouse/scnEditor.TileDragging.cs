namespace Tessaroon;

/// <summary>Selected tiles are moved by hand; the drop writes it as an event that moves the track.</summary>
public sealed partial class scnEditor
{
    /// <summary>In tiles: half ones, and their diagonal with Control.</summary>
    private const float DragGrid = 0.5f, FineDragGrid = 0.707f;

    private readonly Dictionary<scrFloor, Vector3> floorPositionsAtDragStart = [];

    private void DragTilesStart()
    {
        floorPositionsAtDragStart.Clear();
        foreach (scrFloor floor in selectedFloors) floorPositionsAtDragStart[floor] = floor.Transform.Position;
        pointerDownObjectType = PointerDownObjectType.Floor;
    }

    private void DragTiles(Vector2 travel)
    {
        foreach ((scrFloor floor, Vector3 start) in floorPositionsAtDragStart)
            floor.Transform.Position = start + travel.WithZ(0);
    }

    /// <summary>Who selects something else on the way, or nothing, has given the drag up.</summary>
    private void EndTileDrag()
    {
        if (floorPositionsAtDragStart.Keys.ToHashSet().SetEquals(selectedFloors)) DropTiles();
        else PutTilesBack();
    }

    /// <summary>After a preview: the level itself has not changed, so nothing else would.</summary>
    private void PutTilesBack()
    {
        isSelectionMoved = true;
        lm.RefreshAngles();
        foreach (scrFloor tile in lm.listFloors) tile.Transform.Position = tile.startPos + tile.offsetPos;
    }

    private void DropTiles()
    {
        using var scope = new SaveStateScope(this);
        int first = selectedFloors[0].seqID, last = selectedFloors[^1].seqID, next = last + 1;
        Vector2 dropped = PlaceOfTile(first);
        // Only what the events say now moves them.
        DragTiles(Vector2.Zero);
        if (first == last)
        {
            LevelEvent move = MoveTile(first, dropped, justThisTile: true, snaps: true);
            SelectFloor(floors[first]);
            levelEventsPanel.ShowTabsForFloor(first);
            levelEventsPanel.ShowInspector(true, false);
            levelEventsPanel.ShowPanelOfEvent(move);
            return;
        }
        // The rest of the path stays where it is.
        Vector2? rest = next < floors.Count ? PlaceOfTile(next) : null;
        MoveTile(first, dropped, justThisTile: false, snaps: true);
        if (rest is { } place) MoveTile(next, place, justThisTile: false, snaps: false);
        MultiSelectFloors(floors[first], floors[last]);
        multiSelectPoint = floors[first];
    }

    private Vector2 PlaceOfTile(int tile) => floors[tile].Transform.Position.xy();

    /// <summary>
    /// By the event that moved it before, alone or with the tiles behind it, or by a new one. What else moves the tile stays, so the
    /// way counts from where it stands without this event.
    /// </summary>
    private LevelEvent MoveTile(int tile, Vector2 place, bool justThisTile, bool snaps)
    {
        LevelEvent move = events.FindLast(evnt => evnt.floor == tile && IsMove(evnt, justThisTile))
            ?? new LevelEvent(tile, LevelEventType.PositionTrack);
        events.Remove(move);
        RemakePath();
        Vector2 way = (place - PlaceOfTile(tile)) / controller.tileSize;
        // Places far along the path lose in precision: a fourth digit would be wrong.
        move["positionOffset"] = ShortenPosition(snaps && !QelInput.holdingShift ? Snap(way) : way, digits: 3);
        move["relativeTo"] = (0, TileRelativeTo.ThisTile);
        move["justThisTile"] = justThisTile;
        move.disabled["positionOffset"] = false;
        // What moves the tile alone comes after what goes on from there.
        int alone = justThisTile ? -1 : events.FindIndex(evnt => evnt.floor == tile && IsMove(evnt, justThisTile: true));
        events.Insert(alone < 0 ? events.Count : alone, move);
        RemakePath();
        return move;
    }

    private static bool IsMove(LevelEvent evnt, bool justThisTile) =>
        evnt is { eventType: LevelEventType.PositionTrack, active: true } && evnt.GetBool("justThisTile") == justThisTile;

    private static Vector2 Snap(Vector2 tiles)
    {
        float grid = QelInput.holdingControl ? FineDragGrid : DragGrid;
        return grid * Vector2.Round(tiles / grid);
    }
}
