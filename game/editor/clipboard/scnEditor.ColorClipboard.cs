namespace Tessaroon;

/// <summary>Clipboards of one slot each, for the colour of the track and for the hit sound of a tile.</summary>
public sealed partial class scnEditor
{
    private LevelEvent? copiedTrackColor, previousTrackColor, copiedHitsound, previousHitsound;
    /// <summary>The level whose folder contains the texture of the copied track colour.</summary>
    private string trackColorLevelPath = "";

    public void CopyTrackColor(int floor)
    {
        bool isCopied = TryCopyFirst(floor, LevelEventType.ColorTrack, ref copiedTrackColor);
        if (isCopied) trackColorLevelPath = customLevel.levelPath;
        ShowNotification(isCopied ? "Copied Track Color" : "No Track Color To Copy");
    }

    public void CopyHitSound(int floor) =>
        ShowNotification(TryCopyFirst(floor, LevelEventType.SetHitsound, ref copiedHitsound)
            ? "Copied Hitsound" : "No Hitsound To Copy");

    /// <summary>Pastes the copied colour of the track, which usually applies from this tile on.</summary>
    public void PasteTrackColor(int id)
    {
        if (id == 0 || copiedTrackColor == null) return;
        using var scope = new SaveStateScope(this);
        ReplaceEventOn(id, copiedTrackColor);
        ShowPastedOn(id, LevelEventType.ColorTrack);
        ShowNotification("Paste Track Color");
    }

    public void PasteTrackColorSingleTile(int id)
    {
        if (TryPasteForThisTileOnly(id, copiedTrackColor, ref previousTrackColor)) ShowNotification("Paste Track Color (single tile)");
    }

    public void PasteHitsoundSingleTile(int id)
    {
        if (TryPasteForThisTileOnly(id, copiedHitsound, ref previousHitsound)) ShowNotification("Paste Hitsound (single tile)");
    }

    private bool TryCopyFirst(int tile, LevelEventType type, ref LevelEvent? slot)
    {
        if (FindFirstEvent(tile, type) is not { } found) return false;
        slot = CopyEvent(found, LevelEvent.NoFloor);
        return true;
    }

    /// <summary>
    /// Pastes a setting for one tile only: the next tile gets the previous setting back, unless it has its own or is the last
    /// one. Tiles whose colour is for that tile only are skipped. Does nothing if there was no previous setting of the same kind;
    /// the start tile's doesn't count.
    /// </summary>
    private bool TryPasteForThisTileOnly(int tile, LevelEvent? copied, ref LevelEvent? previous)
    {
        if (tile == 0 || copied == null) return false;
        LevelEvent? current = null;
        for (int k = tile; k > 0 && current == null; k--)
            current = events.Find(evnt => evnt.floor == k && evnt.eventType == copied.eventType
                && Equals(evnt["gameSound"], copied["gameSound"]));
        if (current == null) return false;
        using var scope = new SaveStateScope(this);
        previous = CopyEvent(current, LevelEvent.NoFloor);
        ReplaceEventOn(tile, copied);
        int next = tile + 1;
        while (FindFirstEvent(next, copied.eventType)?.GetBool("justThisTile") == true) next++;
        if (previous.GetBool("justThisTile")) events[^1]["justThisTile"] = true;
        else if (next < floors.Count - 1 && FindFirstEvent(next, copied.eventType) == null) events.Add(CopyEvent(previous, next));
        ShowPastedOn(tile, copied.eventType);
        return true;
    }

    private LevelEvent? FindFirstEvent(int tile, LevelEventType type) =>
        events.Find(evnt => evnt.floor == tile && evnt.eventType == type);

    private void ReplaceEventOn(int tile, LevelEvent copied)
    {
        if (copied == copiedTrackColor) ImportClipboardFiles(ref trackColorLevelPath, [copied]);
        events.RemoveAll(evnt => evnt.floor == tile && evnt.eventType == copied.eventType);
        events.Add(CopyEvent(copied, tile));
    }

    private void ShowPastedOn(int tile, LevelEventType type)
    {
        ApplyEventsToFloors();
        SelectFloor(floors[tile], true);
        ShowEventOfSelectedTile(type);
    }
}
