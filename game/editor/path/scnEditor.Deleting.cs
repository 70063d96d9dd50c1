namespace Tessaroon;

/// <summary>Deletes tiles: one, a range, or all before or after the selection.</summary>
public sealed partial class scnEditor
{
    /// <summary>Deletes a tile and its events. Its decorations move to the tile that takes its place.</summary>
    private bool DeleteFloor(int sequenceIndex, bool remakePath = true)
    {
        if (lockPathEditing) return false;
        using var scope = new SaveStateScope(this);
        bool isDeleted = TryDeleteTiles(sequenceIndex, sequenceIndex);
        if (isDeleted && isOldLevel) ShiftTileReferences(sequenceIndex, -1);
        if (isDeleted && remakePath) RemakePath();
        return isDeleted;
    }

    /// <param name="backspace">Whether to delete the selected tile, or else the one after it.</param>
    public void DeleteSingleSelection(bool backspace = true)
    {
        if (lockPathEditing || SelectionIsEmpty()) return;
        int selected = selectedFloors[0].seqID;
        if (backspace ? selected == 0 : selected == floors.Count - 1) return;
        using var scope = new SaveStateScope(this);
        if (DeleteFloor(backspace ? selected : selected + 1)) SelectFloor(floors[backspace ? selected - 1 : selected], true);
    }

    public void DeleteMultiSelection(bool backspace = true)
    {
        if (lockPathEditing || SelectionIsEmpty() || selectedFirstFloor) return;
        using var scope = new SaveStateScope(this);
        int first = selectedFloors[0].seqID, last = selectedFloors[^1].seqID;
        DeselectFloors();
        TryDeleteTiles(first, last);
        RemakePath();
        SelectFloor(floors[backspace || first == floors.Count ? first - 1 : first], true);
    }

    public void DeleteSubsequentFloors()
    {
        if (lockPathEditing || SelectionIsEmpty()) return;
        using var scope = new SaveStateScope(this);
        int selected = selectedFloors[0].seqID;
        TryDeleteTiles(selected + 1, floors.Count - 1);
        RemakePath();
        SelectFloor(floors[selected], true);
    }

    /// <summary>Deletes the first selected tile and all before it, except the start tile.</summary>
    public void DeletePrecedingFloors()
    {
        if (lockPathEditing || SelectionIsEmpty() || selectedFirstFloor) return;
        using var scope = new SaveStateScope(this);
        TryDeleteTiles(1, selectedFloors[0].seqID);
        RemakePath();
        SelectFloor(floors[0], true);
    }

    /// <summary>Deletes a range of tiles and their events. Their decorations move to the tile that takes its place.</summary>
    private bool TryDeleteTiles(int first, int last)
    {
        int count = last - first + 1;
        if (first < 1 || last > PathLength || count < 1) return false;
        foreach (LevelEvent evnt in events)
            if (evnt.floor >= first && evnt.floor <= last) RequestSpriteRefresh(evnt);
        events.RemoveAll(evnt => evnt.floor >= first && evnt.floor <= last);
        foreach (LevelEvent decoration in decorations)
            if (decoration.floor > first && decoration.floor <= last) decoration.floor = first;
        OffsetFloorIDsInEvents(last, -count);
        if (isOldLevel) levelData.pathData = levelData.pathData.Remove(first - 1, count);
        else levelData.angleData.RemoveRange(first - 1, count);
        return true;
    }

    /// <summary>Marks pictures as outdated if adding or removing the event affects them.</summary>
    private void RequestSpriteRefresh(LevelEvent evnt)
    {
        refreshBgSprites |= EventHasBackgroundSprite(evnt);
        refreshDecSprites |= evnt.IsDecoration;
    }

    private bool EventHasBackgroundSprite(LevelEvent evnt) =>
        evnt.eventType == LevelEventType.CustomBackground && !string.IsNullOrEmpty(evnt.GetString("bgImage"));
}
