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

    private void DropTiles()
    {
        using var scope = new SaveStateScope(this);
        int first = selectedFloors[0].seqID, last = selectedFloors[^1].seqID;
        bool isSingle = first == last;
        Vector2 way = Snap(Displacement(first) - Displacement(first - 1));
        bool goesBack = !isSingle && last + 1 < lm.listFloors.Count;
        Vector2 back = goesBack ? Snap(Displacement(last + 1) - Displacement(last)) : default;
        PlaceTile(first, way, justThisTile: isSingle);
        if (goesBack) PlaceTile(last + 1, back, justThisTile: false);
        RemakePath();
        if (isSingle)
        {
            SelectFloor(floors[first]);
            levelEventsPanel.ShowTabsForFloor(first);
            levelEventsPanel.ShowInspector(true, false);
            levelEventsPanel.ShowPanel(LevelEventType.PositionTrack, 0);
            return;
        }
        MultiSelectFloors(floors[first], floors[last]);
        multiSelectPoint = floors[first];
    }

    /// <summary>How far a tile stands from where its path put it.</summary>
    private Vector2 Displacement(int tile) =>
        tile < 0 ? default : (lm.listFloors[tile].Transform.Position - lm.listFloors[tile].startPos).xy();

    private static Vector2 Snap(Vector2 way)
    {
        if (QelInput.holdingShift) return way;
        float grid = (QelInput.holdingControl ? FineDragGrid : DragGrid) * controller.tileSize;
        return grid * new Vector2(MathF.Round(way.X / grid), MathF.Round(way.Y / grid));
    }

    /// <summary>Takes the place of what moved the tile before, and keeps the rest that it did.</summary>
    private void PlaceTile(int tile, Vector2 way, bool justThisTile)
    {
        LevelEvent? before = FirstOn(tile, LevelEventType.PositionTrack);
        events.RemoveAll(evnt => evnt.floor == tile && evnt.eventType == LevelEventType.PositionTrack);
        LevelEvent move = before?.Copy() ?? new LevelEvent(tile, LevelEventType.PositionTrack);
        move["positionOffset"] = way / controller.tileSize;
        move.disabled["positionOffset"] = false;
        move["justThisTile"] = justThisTile;
        events.Add(move);
    }
}
