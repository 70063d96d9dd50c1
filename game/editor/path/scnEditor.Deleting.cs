namespace Tessaroon;

/// <summary>Taking tiles out of the path: one, a range, or all before or after the selection.</summary>
public sealed partial class scnEditor
{
    /// <summary>The tile's events go with it; its decorations stay and belong to the tile that takes its place.</summary>
    public bool DeleteFloor(int sequenceIndex, bool remakePath = true)
    {
        if (lockPathEditing) return false;
        using var scope = new SaveStateScope(this);
        bool isDeleted = TakeOut(sequenceIndex);
        if (isDeleted && remakePath) RemakePath();
        return isDeleted;
    }

    /// <param name="backspace">The selected tile goes; else the one after it.</param>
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
        for (int tile = last; tile >= first; tile--) DeleteFloor(tile, remakePath: false);
        RemakePath();
        SelectFloor(floors[backspace || first == floors.Count ? first - 1 : first], true);
    }

    public void DeleteSubsequentFloors()
    {
        if (SelectionIsEmpty()) return;
        using var scope = new SaveStateScope(this);
        int selected = selectedFloors[0].seqID;
        for (int tile = floors.Count - 1; tile > selected; tile--) DeleteFloor(tile, remakePath: false);
        RemakePath();
        SelectFloor(floors[selected], true);
    }

    /// <summary>The selected tile goes too: what came after it now follows the start tile.</summary>
    public void DeletePrecedingFloors()
    {
        if (SelectionIsEmpty() || selectedFirstFloor) return;
        using var scope = new SaveStateScope(this);
        for (int tile = selectedFloors[0].seqID; tile > 0; tile--) DeleteFloor(tile, remakePath: false);
        RemakePath();
        SelectFloor(floors[0], true);
    }

    private bool TakeOut(int tile)
    {
        int entry = tile - 1, length = isOldLevel ? levelData.pathData.Length : levelData.angleData.Count;
        if (entry < 0 || entry >= length) return false;
        foreach (LevelEvent evnt in events)
            if (evnt.floor == tile) MarkPictures(evnt);
        events.RemoveAll(evnt => evnt.floor == tile);
        OffsetFloorIDsInEvents(tile, -1);
        if (isOldLevel) levelData.pathData = levelData.pathData.Remove(entry, 1);
        else levelData.angleData.RemoveAt(entry);
        return true;
    }

    /// <summary>Pictures that an event brings or takes away are loaded again.</summary>
    private void MarkPictures(LevelEvent evnt)
    {
        refreshBgSprites |= EventHasBackgroundSprite(evnt);
        refreshDecSprites |= evnt.IsDecoration;
    }

    public bool EventHasBackgroundSprite(LevelEvent evnt) =>
        evnt.eventType == LevelEventType.CustomBackground && !string.IsNullOrEmpty(evnt.GetString("bgImage"));
}
