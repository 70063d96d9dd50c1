namespace Tessaroon;

/// <summary>Dragging selected tiles. When they are dropped, their new position is written into events.</summary>
public sealed partial class scnEditor
{
    /// <summary>Grid for dropped tiles: half a tile or, with Control held, the diagonal of half a tile.</summary>
    private const float DragGridTiles = 0.5f, DiagonalDragGridTiles = 0.707f;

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

    /// <summary>If the selection has changed during the drag, the drag is cancelled.</summary>
    private void EndTileDrag()
    {
        if (floorPositionsAtDragStart.Keys.ToHashSet().SetEquals(selectedFloors)) DropTiles();
        else ResetTilePreview();
    }

    /// <summary>
    /// Undoes the preview of a dragged or aimed tile. The level itself hasn't changed, so nothing else would move the tiles back.
    /// </summary>
    private void ResetTilePreview()
    {
        hasSelectedTileMoved = true;
        lm.RefreshAngles();
        foreach (scrFloor tile in lm.listFloors) tile.Transform.Position = tile.startPos + tile.offsetPos;
    }

    private void DropTiles()
    {
        using var scope = new SaveStateScope(this);
        int first = selectedFloors[0].seqID, last = selectedFloors[^1].seqID, next = last + 1;
        Vector2 droppedPosition = PositionOfTile(first);
        // Undo the movement of the drag. From here on, only events move the tiles.
        DragTiles(Vector2.Zero);
        if (first == last)
        {
            LevelEvent move = MoveTile(first, droppedPosition, justThisTile: true, snaps: true);
            SelectFloor(floors[first]);
            levelEventsPanel.ShowTabsForFloor(first);
            levelEventsPanel.ShowInspector(true, false);
            levelEventsPanel.ShowPanelOfEvent(move);
            return;
        }
        // The rest of the path must stay where it is.
        Vector2? restPosition = next < floors.Count ? PositionOfTile(next) : null;
        MoveTile(first, droppedPosition, justThisTile: false, snaps: true);
        if (restPosition is { } position) MoveTile(next, position, justThisTile: false, snaps: false);
        MultiSelectFloors(floors[first], floors[last]);
        multiSelectPoint = floors[first];
    }

    private Vector2 PositionOfTile(int tile) => floors[tile].Transform.Position.xy();

    /// <summary>
    /// Moves a tile to a position by changing its last active event that moves the same tiles (only this one, or also those after
    /// it). Adds an event if there is none. Other events still move the tile, so the offset is measured from its position without
    /// this event.
    /// </summary>
    private LevelEvent MoveTile(int tile, Vector2 position, bool justThisTile, bool snaps)
    {
        LevelEvent move = events.FindLast(evnt => evnt.floor == tile && IsTileMove(evnt, justThisTile))
            ?? new LevelEvent(tile, LevelEventType.PositionTrack);
        events.Remove(move);
        RemakePath();
        Vector2 offset = (position - PositionOfTile(tile)) / controller.tileSize;
        // Round to three decimal places. Positions far along the path are less precise, so a fourth one would be wrong.
        move["positionOffset"] = RoundPosition(snaps && !QelInput.holdingShift ? Snap(offset) : offset, digits: 3);
        move["relativeTo"] = (0, TileRelativeTo.ThisTile);
        move["justThisTile"] = justThisTile;
        move.disabled["positionOffset"] = false;
        // An event that moves only this tile must come after one that also moves the following tiles.
        int singleMoveIndex = justThisTile ? -1 : events.FindIndex(evnt => evnt.floor == tile && IsTileMove(evnt, justThisTile: true));
        events.Insert(singleMoveIndex < 0 ? events.Count : singleMoveIndex, move);
        RemakePath();
        return move;
    }

    private static bool IsTileMove(LevelEvent evnt, bool justThisTile) =>
        evnt is { eventType: LevelEventType.PositionTrack, active: true } && evnt.GetBool("justThisTile") == justThisTile;

    private static Vector2 Snap(Vector2 offset)
    {
        float grid = QelInput.holdingControl ? DiagonalDragGridTiles : DragGridTiles;
        return grid * Vector2.Round(offset / grid);
    }
}
