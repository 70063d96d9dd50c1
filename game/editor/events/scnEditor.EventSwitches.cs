/*
 * Changes the flags of events and decorations and passes the result on to what displays them.
 * Switching, hiding, locking and bookmarking run inside a SaveStateScope, whereas forced hiding,
 * forced locking and the type filter open none. Changes to tile events end with
 * ApplyEventsToFloors, while visibility goes straight to the decoration's object through
 * UpdateEventVisibility.
 */
namespace Tessaroon;

/// <summary>Switches events on and off, hides and locks decorations, and shows one type of event alone.</summary>
public sealed partial class scnEditor
{
    public LevelEventType filteredEventType;

    public void EnableEvent(LevelEvent evnt, bool enabled)
    {
        using var scope = new SaveStateScope(this);
        evnt.active = enabled;
        ApplyEventsToFloors();
    }

    public void ShowEvent(LevelEvent evnt, bool visible)
    {
        using var scope = new SaveStateScope(this);
        evnt.visible = visible;
        UpdateEventVisibility(evnt);
    }

    public void LockEvent(LevelEvent evnt, bool locked)
    {
        using var scope = new SaveStateScope(this);
        evnt.locked = locked;
    }

    /// <summary>Locks the selected decorations, or unlocks them if all are locked.</summary>
    public void ToggleLockOfSelectedDecorations()
    {
        if (SelectionDecorationIsEmpty()) return;
        using var scope = new SaveStateScope(this);
        // Decided once before the loop, which changes the flags: with one locked and one unlocked
        // decoration this is true, so both end up locked.
        bool isLocking = selectedDecorations.Exists(static decoration => !decoration.locked);
        foreach (LevelEvent decoration in selectedDecorations) LockEvent(decoration, isLocking);
        propertyControlDecorationsList.OrNull()?.RefreshItemsList(true);
    }

    public void ToggleBookmark()
    {
        if (SelectionIsEmpty()) return;
        // The first selected tile alone decides. If it has a bookmark, those of the whole
        // selection go; otherwise one is added, which AddEventAtSelected does only for a single
        // tile.
        if (HasEvent(selectedFloors[0].seqID, LevelEventType.Bookmark)) RemoveBookmarksOfSelection();
        else AddEventAtSelected(LevelEventType.Bookmark);
    }

    private void RemoveBookmarksOfSelection()
    {
        using var scope = new SaveStateScope(this);
        events.RemoveAll(
            evnt => evnt.eventType == LevelEventType.Bookmark && selectedFloors.Exists(floor => floor.seqID == evnt.floor));
        DecideInspectorTabsAtSelected();
        ApplyEventsToFloors();
    }

    /// <summary>
    /// Does nothing if no decoration object belongs to the event. A forced hide wins over the
    /// event's own flag.
    /// </summary>
    private void UpdateEventVisibility(LevelEvent evnt)
    {
        if (allDecorations.Find(each => each.sourceLevelEvent == evnt).OrNull() is { } decoration)
            decoration.SetVisible(evnt.visible && !decoration.forceHide);
    }

    public void ForceHideEvent(scrDecoration decoration, bool hidden)
    {
        // The event's visible flag stays untouched, so ending the forced hide brings back whatever
        // state it holds.
        decoration.forceHide = hidden;
        UpdateEventVisibility(decoration.sourceLevelEvent);
    }

    public void ForceLockEvent(scrDecoration decoration, bool locked) => decoration.forceLock = locked;

    /// <summary>Shows only events of one type on the tiles; the same type again shows all.</summary>
    public void FilterEventType(LevelEventType eventType)
    {
        filteredEventType = eventType == filteredEventType ? LevelEventType.None : eventType;
        GCS.filteredEvent = filteredEventType;
        eventsBar.ShowFilter(filteredEventType);
        ApplyEventsToFloors();
    }

    private void CloseAllInspectors()
    {
        settingsPanel.ShowInspector(false, false);
        levelEventsPanel.ShowInspector(false, false);
    }
}
