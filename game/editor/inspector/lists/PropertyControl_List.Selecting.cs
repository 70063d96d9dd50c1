namespace Tessaroon;

/// <summary>Selecting decorations from the list by keys, and whole ranges with Shift.</summary>
public abstract partial class PropertyControl_List
{
    public Action<LevelEvent>? OnItemSelected;
    public Action? OnAllItemsDeselected;
    /// <summary>Where a range selection begins: the place of the decoration that was selected last.</summary>
    public int lastSelectedIndex;

    /// <summary>All between the last selected one and this one, but for what a search hides.</summary>
    public void SelectItemsInRange(LevelEvent endEvent)
    {
        using var scope = new SaveStateScope(editor, dataHasChanged: false);
        int end = scrDecorationManager.GetDecorationIndex(endEvent), start = lastSelectedIndex;
        if (end == start && selectedDecorations.Count == 1)
        {
            editor.SelectDecoration(endEvent, jumpToDecoration: false, showPanel: false);
            return;
        }
        var found = new HashSet<LevelEvent>(filteredEvents);
        int first = Math.Max(0, Math.Min(start, end)), last = Math.Min(Math.Max(start, end), allDecorations.Count - 1);
        editor.SelectDecorations([.. Enumerable.Range(first, Math.Max(0, last - first + 1))
            .Select(index => allDecorations[index].sourceLevelEvent).Where(found.Contains)]);
        editor.levelEventsPanel.ShowInspector(true, true);
        editor.levelEventsPanel.ShowPanel(endEvent.eventType, 0);
    }

    private void SelectByKeys()
    {
        if (Input.WentDown(KeyCode.UpArrow)) SelectNeighbour(-1);
        else if (Input.WentDown(KeyCode.DownArrow)) SelectNeighbour(1);
        if (Input.WentDown(KeyCode.Home)) editor.SelectDecoration(0);
        if (Input.WentDown(KeyCode.End)) editor.SelectDecoration(allDecorations.Count - 1);
    }

    /// <summary>Goes round at both ends. Control keeps what was selected.</summary>
    private void SelectNeighbour(int direction)
    {
        int count = filteredEvents.Count;
        if (count == 0) return;
        LevelEvent? last = scrDecorationManager.GetDecoration(lastSelectedIndex)?.sourceLevelEvent;
        int next = (last == null ? -1 : filteredEvents.IndexOf(last)) + direction;
        next = next < 0 ? count - 1 : next >= count ? 0 : next;
        editor.SelectDecoration(filteredEvents[next], ignoreDeselection: QelInput.holdingControl);
    }
}
