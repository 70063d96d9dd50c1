namespace Tessaroon;

/// <summary>Finds the objects under the pointer. Repeated clicks at one place select them in turn, front to back.</summary>
public sealed partial class scnEditor
{
    private const int MaxTileOrder = 100_000_000;

    private readonly List<Component> foundObjects = [], previouslyFoundObjects = [];
    private int lastFrameUpdated = -1, selectedObjectIndexOfBunch;

    /// <summary>The tiles and decorations under the pointer, front first. Determined once per frame.</summary>
    private IReadOnlyList<Component> ObjectsAtMouse()
    {
        if (lastFrameUpdated == Time.Frame) return foundObjects;
        lastFrameUpdated = Time.Frame;
        foundObjects.Clear();
        Vector2 point = camera.ScreenToWorld(Input.MousePosition).xy();
        foreach (scrDecoration decoration in allDecorations)
            if (decoration.ContainsPoint(point)) foundObjects.Add(decoration);
        var pointBox = new Bounds(point.WithZ(0), point.WithZ(0));
        foreach (scrFloor floor in floors)
            if (floor.floorRenderer.Bounds.OverlapsXY(pointBox) && floor.ContainsPoint(point)) foundObjects.Add(floor);
        // With equal order, the newer object is drawn in front.
        foundObjects.Sort(static (a, b) => (PickingOrderOf(b), b.Id).CompareTo((PickingOrderOf(a), a.Id)));
        return foundObjects;
    }

    private void CycleObjectSelection()
    {
        IReadOnlyList<Component> found = ObjectsAtMouse();
        for (int tries = 0; tries < found.Count; tries++)
        {
            switch (NextObjectAtMouse())
            {
                case scrFloor floor:
                    ClickFloor(floor);
                    return;
                case scrPrefabDecoration:
                    tries = found.Count;
                    break;
                case scrDecoration { forceLock: false, sourceLevelEvent.locked: false } decoration when decoration.GetVisible():
                    SelectDecoration(decoration.sourceLevelEvent);
                    return;
            }
        }
        DeselectFloors();
        DeselectAllDecorations();
    }

    private Component NextObjectAtMouse()
    {
        if (!previouslyFoundObjects.SequenceEqual(foundObjects)) selectedObjectIndexOfBunch = 0;
        previouslyFoundObjects.Clear();
        previouslyFoundObjects.AddRange(foundObjects);
        Component next = foundObjects[selectedObjectIndexOfBunch];
        selectedObjectIndexOfBunch = selectedObjectIndexOfBunch.IncrementWrap(foundObjects.Count);
        return next;
    }

    /// <summary>
    /// Selects the tile or, with Shift held, the range up to it. If a field is waiting for a tile, it gets the number instead.
    /// </summary>
    public void ClickFloor(scrFloor floor)
    {
        if (QelInput.holdingShift && !SelectionIsEmpty())
        {
            if (SelectionIsSingle()) MultiSelectFloors(selectedFloors[0], floor, setSelectPoint: true);
            else if (floor == Anchor) SelectFloor(floor);
            else MultiSelectFloors(floor, Anchor);
        }
        else if (selectingFloorID && !SelectionDecorationIsEmpty()) AttachSelectedDecorations(floor.seqID);
        else SelectFloor(floor);
    }

    /// <summary>Attaches the selected decorations to the clicked tile, if their positions are relative to a tile.</summary>
    private void AttachSelectedDecorations(int tile)
    {
        using var scope = new SaveStateScope(this);
        foreach (LevelEvent decoration in selectedDecorations)
            if (decoration["relativeTo"] is DecPlacementType.Tile) decoration.floor = tile;
        levelEventsPanel.UpdatePropertyText(selectedDecorations[0], "floor");
        refreshDecSprites = true;
        selectingFloorID = false;
    }

    /// <summary>
    /// Order for picking. Decorations with a negative depth count as in front of all tiles, others as behind them.
    /// </summary>
    private static int PickingOrderOf(Component component)
    {
        if (component is scrFloor floor) return floor.floorRenderer.SortingOrder;
        int depth = ((scrDecoration)component).sourceLevelEvent.GetInt("depth");
        return depth < 0 ? MaxTileOrder - depth : -MaxTileOrder - depth;
    }
}
