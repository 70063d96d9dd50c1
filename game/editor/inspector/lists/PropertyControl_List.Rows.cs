/*
 * Keeps row objects only for the events inside the view and takes them from a pool.
 * RefreshItemsList and RefreshScrollRectPosition just set flags, which LateUpdate acts on through
 * UpdateRows and ScrollToEvent. UpdateRows works out the visible indices of filteredEvents,
 * returns the rows that left the view, and then places or fills the others. shownItems must match
 * the rows in use, because it decides whether an event gets a new row.
 */
namespace Tessaroon;

/// <summary>The rows in view. Requests wait for the end of the frame, so that many changes rebuild the list once.</summary>
public abstract partial class PropertyControl_List
{
    public static float itemHeight = 44;

    private readonly List<ListItem> shownItems = [];
    private float cacheContentPosY, cacheViewportSizeY;
    private bool applyUpdateList, shouldUpdateForce, applyRefreshScrollRect;
    private LevelEvent? cacheEventForRectAdjust;

    public IReadOnlyList<ListItem> ShownItems => shownItems;

    /// <param name="forceRefreshAll">Fills every row anew.</param>
    public void RefreshItemsList(bool forceRefreshAll = false)
    {
        applyUpdateList = true;
        // A forced request survives later unforced ones in the same frame; UpdateRows clears it.
        shouldUpdateForce |= forceRefreshAll;
    }

    /// <summary>
    /// A later call in the same frame replaces the event, so only the last one is scrolled to.
    /// </summary>
    public void RefreshScrollRectPosition(LevelEvent evnt) => (applyRefreshScrollRect, cacheEventForRectAdjust) = (true, evnt);

    public ListItem? SearchForVisibleItem(LevelEvent evnt) => shownItems.Find(item => item.sourceLevelEvent == evnt);

    private void FollowView()
    {
        float position = contentRT.AnchoredPosition.Y, height = viewportRect.Size.Y;
        // Scrolling or resizing changes which rows are needed but not what they show, so the
        // update is not forced.
        if (position == cacheContentPosY && height == cacheViewportSizeY) return;
        (cacheContentPosY, cacheViewportSizeY) = (position, height);
        RefreshItemsList();
    }

    private bool IsVisible(float rowY)
    {
        // Distance of the row's top from the top of the view, positive when above it. Scrolled by
        // 100, row 2 gives 100 - 88 = 12, so 32 of its 44 pixels are still visible.
        float top = contentRT.AnchoredPosition.Y + rowY;
        return top < itemHeight && top > -viewportRect.Size.Y;
    }

    private bool IsFullyVisible(float rowY)
    {
        float top = contentRT.AnchoredPosition.Y + rowY;
        return top <= 0 && top - itemHeight > -viewportRect.Size.Y;
    }

    private void UpdateRows()
    {
        contentRT.SizeDelta = contentRT.SizeDelta with { Y = itemHeight * filteredEvents.Count };
        // One row earlier, because rounding may go up past a row that is still partly visible.
        // Scrolled by 100 in a view of 300, the candidates are 1 to 9, and IsInView drops row 1.
        int first = Math.Max(0, (int)MathF.Round(contentRT.AnchoredPosition.Y / itemHeight) - 1);
        int end = Math.Min(filteredEvents.Count, first + (int)MathF.Round(viewportRect.Size.Y / itemHeight) + 2);
        List<int> inView = [.. Enumerable.Range(first, Math.Max(0, end - first)).Where(IsInView)];
        // Before the new rows are shown, so that the returned ones can be used again at once.
        ReturnRowsBut([.. inView.Select(index => filteredEvents[index])]);
        foreach (int index in inView) ShowRow(index);
        applyUpdateList = shouldUpdateForce = false;
    }

    /// <summary>
    /// filteredEvents may still hold an event that has left the level; its place stays empty until
    /// the next search.
    /// </summary>
    private bool IsInView(int index) => IsVisible(-index * itemHeight) && Source.Contains(filteredEvents[index]);

    private void ShowRow(int index)
    {
        LevelEvent source = filteredEvents[index];
        var place = new Vector2(0, -index * itemHeight);
        if (SearchForVisibleItem(source) is { } item)
        {
            // Selection can change without a forced update, so it is set in either case.
            if (shouldUpdateForce) item.SetEvent(source);
            else item.SetSelectedState(selectedDecorations.Contains(source));
            item.rt.AnchoredPosition = place;
            return;
        }
        item = listItemPool.GetPooledItem(contentRT, place)!.Get<ListItem>()!;
        item.propertyControlList = this;
        item.SetEvent(source);
        shownItems.Add(item);
    }

    /// <summary>A row whose event stays in view stays too: the pointer may be pressing it just now.</summary>
    private void ReturnRowsBut(HashSet<LevelEvent> kept)
    {
        foreach (ListItem item in shownItems)
            if (!kept.Contains(item.sourceLevelEvent)) listItemPool.SendItemBackToPool(item.rt);
        // Only after the loop, since a list must not change while it is being enumerated.
        shownItems.RemoveAll(item => !kept.Contains(item.sourceLevelEvent));
    }

    private void ReturnRows()
    {
        // Backwards, so that the remaining indices stay valid when a returned row leaves the
        // content.
        if (listItemPool.Initialized)
            for (int i = contentRT.Children.Count - 1; i >= 0; i--)
                if (contentRT.Children[i] is RectTransform row) listItemPool.SendItemBackToPool(row);
        shownItems.Clear();
    }

    /// <summary>To the edge of the view that the row lies behind; not at all when it is in view.</summary>
    private void ScrollToEvent()
    {
        // Finds the index in an up-to-date list. With adjustRect, the first result would replace
        // the event to scroll to.
        FilterSearchResults(searchField.Value, adjustRect: false);
        int index = filteredEvents.IndexOf(cacheEventForRectAdjust!);
        // An event that the search hides counts as one past the last row, which leads towards the
        // end.
        if (index < 0) index = filteredEvents.Count;
        // UpdateRows has not yet run for the new results, and the scroll range depends on this
        // height.
        contentRT.SizeDelta = contentRT.SizeDelta with { Y = itemHeight * filteredEvents.Count };
        float top = index * itemHeight;
        // Row 10 has its top at 440. From position 100 in a view of 300 it lies below, so the
        // target is 440 + 44 - 300 = 184, which puts it at the bottom edge. A row above the
        // position goes to the top edge.
        if (!IsFullyVisible(-top))
            smoothScrollRect.ScrollTo(
                contentRT.AnchoredPosition.Y > top ? top : MathF.Max(0, top + itemHeight - viewportRect.Size.Y));
        (applyRefreshScrollRect, cacheEventForRectAdjust) = (false, null);
        RefreshItemsList();
    }
}
