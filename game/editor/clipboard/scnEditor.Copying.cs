/*
 * Turns tiles into FloorData on the clipboard, which decorations share. Single and multiple copies
 * both end in the private CopyOfFloor, which clones the events it is given, so later edits of the
 * level don't reach the clipboard. Cutting copies first and then removes the level's own events or
 * tiles. Whoever fills the list must also call SetClipboardContent, because pasting relies on the
 * recorded kind and level path.
 */
namespace Tessaroon;

/// <summary>Copies tiles to the clipboard, with all of their events or only some.</summary>
public sealed partial class scnEditor
{
    /// <summary>
    /// Holds FloorData after copying tiles, and LevelEvent after copying decorations.
    /// </summary>
    private readonly List<object> clipboard = [];
    private ClipboardContent clipboardContent;
    /// <summary>The level whose folder contains the files that the clipboard uses.</summary>
    private string clipboardLevelPath = "";

    /// <summary>Returns an active, visible and unlocked copy of an event.</summary>
    private static LevelEvent CopyEvent(LevelEvent eventToCopy, int floor)
    {
        LevelEvent copy = eventToCopy.Copy();
        copy.floor = floor;
        copy.active = true;
        copy.visible = true;
        copy.locked = false;
        return copy;
    }

    public FloorData CopyOfFloor(scrFloor floor, bool selectedEventOnly = false, bool allSameTypeEvents = false) =>
        CopyOfFloor(floor, EventsToCopy(floor.seqID, selectedEventOnly, allSameTypeEvents),
            selectedEventOnly ? [] : DecorationsAttachedTo(floor.seqID));

    public void CopyFloor(scrFloor toCopy, bool clearClipboard = true, bool cut = false, bool selectedEventOnly = false,
        bool allSameTypeEvents = false)
    {
        // Without clearing, the list must already hold tiles, since all of it is marked as tiles
        // below.
        if (clearClipboard) clipboard.Clear();
        clipboard.Add(CopyOfFloor(toCopy, selectedEventOnly, allSameTypeEvents));
        SetClipboardContent(ClipboardContent.Floors);
        if (!cut) FlashTiles([toCopy]);
    }

    public void MultiCopyFloors()
    {
        clipboard.Clear();
        // Grouping once avoids a search through all events for each selected tile. A tile without
        // events gets an empty group.
        ILookup<int, LevelEvent> eventsOfTiles = events.ToLookup(static evnt => evnt.floor);
        ILookup<int, LevelEvent> decorationsOfTiles = decorations.Where(IsAttachedToTile).ToLookup(static decoration => decoration.floor);
        foreach (scrFloor floor in selectedFloors)
            clipboard.Add(CopyOfFloor(floor, eventsOfTiles[floor.seqID], decorationsOfTiles[floor.seqID]));
        SetClipboardContent(ClipboardContent.Floors);
        FlashTiles([.. selectedFloors]);
    }

    /// <summary>
    /// Moves events of a tile to the clipboard, with its decorations unless only some events are cut. The tile itself stays.
    /// </summary>
    public void CutFloor(
        scrFloor toCut, bool clearClipboard = true, bool selectedEventOnly = false, bool allSameTypeEvents = false)
    {
        using var scope = new SaveStateScope(this);
        CopyFloor(toCut, clearClipboard, cut: true, selectedEventOnly, allSameTypeEvents);
        // Collected again from the level, because the clipboard holds only clones and RemoveEvents
        // needs the originals.
        List<LevelEvent> cutEvents = EventsToCopy(toCut.seqID, selectedEventOnly, allSameTypeEvents);
        if (!selectedEventOnly) cutEvents.AddRange(DecorationsAttachedTo(toCut.seqID));
        RemoveEvents(cutEvents);
        ApplyEventsToFloors();
        levelEventsPanel.ShowTabsForFloor(toCut.seqID);
        ShowEventIndicators(toCut);
    }

    public void MultiCutFloors()
    {
        using var scope = new SaveStateScope(this);
        MultiCopyFloors();
        DeleteMultiSelection();
    }

    private void SetClipboardContent(ClipboardContent content) => (clipboardContent, clipboardLevelPath) = (content, customLevel.levelPath);

    /// <summary>
    /// Returns the level's own events in a new list, which callers may extend. While the panel
    /// shows no event type, selectedEventOnly has no effect here and all events of the tile are
    /// returned.
    /// </summary>
    private List<LevelEvent> EventsToCopy(int tile, bool selectedEventOnly, bool allSameTypeEvents)
    {
        LevelEventType shown = levelEventsPanel.selectedEventType;
        if (!selectedEventOnly || shown == LevelEventType.None) return events.FindAll(evnt => evnt.floor == tile);
        if (allSameTypeEvents) return events.FindAll(evnt => evnt.floor == tile && evnt.eventType == shown);
        return levelEventsPanel.selectedEvent is { } selected ? [selected] : [];
    }

    /// <summary>
    /// Evaluated only when enumerated, so read it before removing decorations, as CutFloor does.
    /// </summary>
    private IEnumerable<LevelEvent> DecorationsAttachedTo(int tile) =>
        decorations.Where(decoration => decoration.floor == tile && IsAttachedToTile(decoration));

    /// <summary>
    /// A missing value or one of another type counts as not attached.
    /// </summary>
    private static bool IsAttachedToTile(LevelEvent decoration) => decoration["relativeTo"] is DecPlacementType.Tile;

    private FloorData CopyOfFloor(scrFloor floor, IEnumerable<LevelEvent> eventsToCopy, IEnumerable<LevelEvent> attached)
    {
        // Copy letter and angle, because the tile may be pasted into a level with the other kind of path.
        (char letter, float angle) = ('R', 0);
        if (floor.seqID > 0 && isOldLevel)
        {
            letter = floor.stringDirection;
            angle = scrLevelMaker.GetAngleFromFloorCharDirectionWithCheck(letter, out bool isAbsolute);
            // Such a letter has no fixed angle, so the direction is the opposite of the tile's
            // backwards angle: 90 gives 270.
            if (!isAbsolute) angle = BackwardsAngleDeg(floor) + 180;
        }
        else if (floor.seqID > 0) (letter, angle) = (scrLevelMaker.LetterAt(floor.floatDirection), floor.floatDirection);
        // Events lose their tile number, while decorations keep that of the copied tile.
        return new FloorData(letter, angle, [.. eventsToCopy.Select(static evnt => CopyEvent(evnt, LevelEvent.NoFloor))],
            [.. attached.Select(evnt => CopyEvent(evnt, floor.seqID))]);
    }
}
