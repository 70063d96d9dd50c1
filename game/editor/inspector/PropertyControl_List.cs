namespace Tessaroon;

/// <summary>A searchable list of events in an inspector: the level's decorations, or its events.</summary>
public abstract class PropertyControl_List : QuorBase
{
    public Action<LevelEvent>? OnItemSelected;
    public Action? OnAllItemsDeselected;
    /// <summary>Where a range selection begins.</summary>
    public int lastSelectedIndex;

    public void RefreshItemsList(bool forceRefreshAll = false) { }
    public void RefreshScrollRectPosition(LevelEvent evnt) { }
    public virtual void FilterSearchResults(string search, bool adjustRect) { }
    public virtual void ClearDragCache() { }
}
