namespace Tessaroon;

/// <summary>Pastes tiles from the clipboard, as new tiles or only their events onto existing ones.</summary>
public sealed partial class scnEditor
{
    /// <summary>Adding events to more tiles than this needs a confirmation. Replacing their events doesn't.</summary>
    private const int MaxTilesWithoutConfirmation = 1000;
    /// <summary>Pairs of events that can't be on the same tile.</summary>
    private static readonly (LevelEventType, LevelEventType)[] exclusivePairs =
        [(LevelEventType.Hold, LevelEventType.Pause), (LevelEventType.FreeRoam, LevelEventType.Twirl)];

    /// <summary>Pastes decorations, new tiles or events, depending on what was copied and what is selected.</summary>
    public void Paste(bool alsoPasteDecorations = true)
    {
        if (clipboardContent == ClipboardContent.Decorations) PasteDecorations(duplicating: false);
        if (clipboardContent != ClipboardContent.Floors || clipboard.Count == 0 || SelectionIsEmpty()) return;
        ImportClipboardFiles();
        if (clipboard.Count == 1) ReplaceEventsOfSelection((FloorData)clipboard[0], alsoPasteDecorations);
        else if (SelectionIsSingle()) PasteFloors(alsoPasteDecorations);
        else ReplaceSelectedTiles(alsoPasteDecorations);
    }

    /// <summary>Inserts the copied tiles after the selected one, in their original directions.</summary>
    private void PasteFloors(bool alsoPasteDecorations = true)
    {
        if (lockPathEditing || clipboardContent != ClipboardContent.Floors || clipboard.Count == 0 || !SelectionIsSingle()) return;
        if (ClipboardPointsBackwards(selectedFloors[0])) return;
        using var scope = new SaveStateScope(this);
        int selected = selectedFloors[0].seqID, tile = selected;
        OffsetFloorIDsInEvents(selected, clipboard.Count);
        FloorData[] tiles = [.. clipboard.Cast<FloorData>()];
        if (isOldLevel)
            levelData.pathData = levelData.pathData.Insert(tile, string.Concat(tiles.Select(static copied => copied.stringDirection)));
        else levelData.angleData.InsertRange(tile, tiles.Select(static copied => copied.floatDirection));
        foreach (FloorData copied in tiles)
        {
            tile++;
            foreach (LevelEvent evnt in copied.levelEventData) AddCopy(evnt, tile);
            if (alsoPasteDecorations) PasteAttachedDecorations(copied, tile);
        }
        RemakePath();
        SelectFloor(floors[tile], true);
        MoveCameraToFloor(floors[tile]);
        FlashTiles(floors.GetRange(selected, tile - selected + 1));
    }

    /// <param name="overwrite">Whether to remove the tile's own events first.</param>
    private void PasteEvents(scrFloor targetFloor, FloorData floorData, bool alsoPasteDecorations = true, bool overwrite = false,
        bool selectAfterward = true, bool updateFloors = true)
    {
        if (floorData.levelEventData.Count == 0 && floorData.attachedDecorations.Count == 0) return;
        using var scope = new SaveStateScope(this);
        int tile = targetFloor.seqID;
        if (overwrite) RemoveEventsOfTiles([tile]);
        foreach (LevelEvent evnt in floorData.levelEventData)
            if (CanHaveEvent(tile, evnt.eventType, type => HasEvent(tile, type))) AddCopy(evnt, tile);
        if (updateFloors) ApplyEventsToFloors();
        if (alsoPasteDecorations) PasteAttachedDecorations(floorData, tile);
        if (selectAfterward && updateFloors) ShowPasted(tile, floorData);
    }

    /// <summary>
    /// Adds the events of one copied tile to the selected tiles, or those of several to the selected tile and the next ones.
    /// </summary>
    public void PasteEventsOnSelection(bool alsoPasteDecorations)
    {
        if (clipboardContent != ClipboardContent.Floors || clipboard.Count == 0 || SelectionIsEmpty()) return;
        ImportClipboardFiles();
        if (SelectionIsSingle()) PasteOnConsecutiveTiles(alsoPasteDecorations);
        else if (clipboard.Count == 1 && selectedFloors.Count > MaxTilesWithoutConfirmation)
            ConfirmPopup(
                QelString.Get("editor.largeFloorsEditWarning"), () => PasteOnAllSelected(alsoPasteDecorations, overwrite: false));
        else if (clipboard.Count == 1) PasteOnAllSelected(alsoPasteDecorations, overwrite: false);
    }

    /// <summary>
    /// Copies the files that the clipboard uses to the open level's folder, if they are in another one, and updates their names
    /// in the clipboard.
    /// </summary>
    private void ImportClipboardFiles() => ImportClipboardFiles(ref clipboardLevelPath, clipboard.SelectMany(static entry =>
        entry is FloorData tile ? tile.levelEventData.Concat(tile.attachedDecorations) : [(LevelEvent)entry]));

    /// <param name="levelPath">The level whose folder contains the files. Changed to the open level after copying.</param>
    private void ImportClipboardFiles(ref string levelPath, IEnumerable<LevelEvent> copied)
    {
        string from = levelPath, to = customLevel.levelPath;
        if (string.IsNullOrEmpty(from) || string.IsNullOrEmpty(to) || Path.GetDirectoryName(from) == Path.GetDirectoryName(to)) return;
        LevelEvent[] events = [.. copied];
        Dictionary<string, string> newNames =
            new LevelFolder(Path.GetDirectoryName(to)!).CopyFrom(from, events.SelectMany(FileReferences.In), ReportWriteFailure);
        foreach (LevelEvent evnt in events) FileReferences.Rename(evnt, newNames);
        levelPath = to;
    }

    private void PasteOnConsecutiveTiles(bool alsoPasteDecorations)
    {
        using var scope = new SaveStateScope(this);
        int first = selectedFloors[0].seqID;
        for (int i = 0; i < Math.Min(clipboard.Count, floors.Count - first); i++)
            PasteEvents(floors[first + i], (FloorData)clipboard[i], alsoPasteDecorations, selectAfterward: i == 0);
    }

    /// <summary>Pastes the events of one tile to all selected tiles, perhaps thousands, except the start tile.</summary>
    private void PasteOnAllSelected(bool alsoPasteDecorations, bool overwrite)
    {
        var copied = (FloorData)clipboard[0];
        if (copied.levelEventData.Count == 0 && copied.attachedDecorations.Count == 0) return;
        using var scope = new SaveStateScope(this);
        HashSet<int> tiles = [.. selectedFloors.Select(static floor => floor.seqID).Where(static tile => tile > 0)];
        if (overwrite) RemoveEventsOfTiles(tiles);
        HashSet<(int, LevelEventType)> existingEvents = [.. events.Select(static evnt => (evnt.floor, evnt.eventType))];
        foreach (int tile in tiles)
        {
            foreach (LevelEvent evnt in copied.levelEventData)
            {
                if (!CanHaveEvent(tile, evnt.eventType, type => existingEvents.Contains((tile, type)))) continue;
                AddCopy(evnt, tile);
                existingEvents.Add((tile, evnt.eventType));
            }
            if (alsoPasteDecorations) PasteAttachedDecorations(copied, tile);
        }
        ApplyEventsToFloors();
    }

    private void ReplaceEventsOfSelection(FloorData copied, bool alsoPasteDecorations)
    {
        if (SelectionIsSingle()) PasteEvents(selectedFloors[0], copied, alsoPasteDecorations, overwrite: true);
        else PasteOnAllSelected(alsoPasteDecorations, overwrite: true);
    }

    /// <summary>
    /// Replaces the selected tiles by the copied ones, but not the start tile. Does nothing if they can't be pasted there.
    /// </summary>
    private void ReplaceSelectedTiles(bool alsoPasteDecorations)
    {
        int first = Math.Max(selectedFloors[0].seqID, 1);
        if (lockPathEditing || ClipboardPointsBackwards(floors[first - 1])) return;
        using var scope = new SaveStateScope(this);
        if (selectedFirstFloor) MultiSelectFloors(floors[first], selectedFloors[^1]);
        // Don't call DeleteSingleSelection, even for one tile: in old levels it changes the tile numbers that events refer to.
        DeleteMultiSelection();
        PasteFloors(alsoPasteDecorations);
    }

    private bool ClipboardPointsBackwards(scrFloor from)
    {
        var first = (FloorData)clipboard[0];
        return isOldLevel ? FloorPointsBackwards(from, first.stringDirection) : FloorPointsBackwards(from, first.floatDirection);
    }

    private static bool CanHaveEvent(int tile, LevelEventType type, Predicate<LevelEventType> hasEvent)
    {
        if (tile == 0 && !GCS.levelEventsInfo[type.ToString()].allowFirstFloorCheck) return false;
        if (EditorConstants.soloTypes.Contains(type) && hasEvent(type)) return false;
        return FindConflict(type, hasEvent) == null;
    }

    /// <summary>Type of an event on the tile that can't be combined with the given type; null if there is none.</summary>
    private static LevelEventType? FindConflict(LevelEventType type, Predicate<LevelEventType> hasEvent)
    {
        foreach ((LevelEventType one, LevelEventType other) in exclusivePairs)
        {
            if (type == one && hasEvent(other)) return other;
            if (type == other && hasEvent(one)) return one;
        }
        return null;
    }

    private bool HasEvent(int tile, LevelEventType type) => events.Exists(evnt => evnt.floor == tile && evnt.eventType == type);

    private void RemoveEventsOfTiles(HashSet<int> tiles) => events.RemoveAll(evnt =>
    {
        if (!tiles.Contains(evnt.floor)) return false;
        RequestSpriteRefresh(evnt);
        return true;
    });

    private void AddCopy(LevelEvent copied, int tile)
    {
        RequestSpriteRefresh(copied);
        events.Add(CopyEvent(copied, tile));
    }

    private void PasteAttachedDecorations(FloorData copied, int tile)
    {
        foreach (LevelEvent decoration in copied.attachedDecorations) AddDecoration(CopyEvent(decoration, tile), -1);
        refreshDecSprites |= copied.attachedDecorations.Count > 0;
    }

    private void ShowPasted(int tile, FloorData copied)
    {
        SelectFloor(floors[tile], true);
        if (copied.levelEventData.Count == 0) DecideInspectorTabsAtSelected();
        else ShowEventOfSelectedTile(copied.levelEventData[0].eventType);
    }

    /// <summary>Updates the inspector and the event icons after events were pasted to the selected tile.</summary>
    private void ShowEventOfSelectedTile(LevelEventType type)
    {
        levelEventsPanel.ShowTabsForFloor(selectedFloors[0].seqID);
        levelEventsPanel.ShowPanel(type, 0);
        ShowEventIndicators(selectedFloors[0]);
    }
}
