/*
 * Lets selected rows be dragged onto or between other rows. PointerDown notes the pressed row,
 * BeginDrag starts the drag, and FollowDrag then moves it or ends it according to the mouse
 * button. SetDraggedPosition measures the pointer in quarters of a row from the pressed row and
 * decides between a drop on a middle and one between rows. EndDrag acts on that last decision
 * through the overridable drop methods and then clears the drag state.
 */
namespace Tessaroon;

/// <summary>Rows that are dragged to another place: onto the middle of a row, or between two.</summary>
public abstract partial class PropertyControl_List
{
    /// <summary>Beyond this a place is one that the pointer has never been at.</summary>
    private const float Nowhere = 1_000_000;

    public static bool isDraggingItems, isDraggingOverItemMiddle;

    public bool itemsReorderable = true;
    /// <summary>Marks a drop between rows.</summary>
    public RectTransform draggingIndicatorBar = null!;
    /// <summary>Follows the pointer.</summary>
    public RectTransform multiSelectIcon = null!;
    protected ListItem? cachedHighlightedItem;
    private ListItem? cachedItemOnMouse;
    private RectTransform? cachedDraggedItemTransform;
    private Vector2 cachedMousePos;
    /// <summary>
    /// A quarter of a row in pixels of the screen, set by BeginDrag. It starts at 1 because
    /// SetDraggedPosition divides by it.
    /// </summary>
    private float itemSegmentSize = 1;
    /// <summary>
    /// Written by SetDraggedPosition and read by EndDrag, so that a release outside the view drops
    /// nothing.
    /// </summary>
    private bool mouseIsInsideContent;

    public ListItem? CachedItemOnMouse => cachedItemOnMouse;

    /// <summary>
    /// BeginDrag calls this before isDraggingItems is set. EndDrag calls one of the two drop
    /// methods before ClearDragCache, so cachedHighlightedItem can still be read there.
    /// </summary>
    public virtual void CacheOnStartDrag(ListItem itemRef) { }
    public virtual void OnItemDropMiddle() { }
    public virtual void OnItemDropSides() { }

    public virtual void ClearDragCache()
    {
        cachedHighlightedItem?.ShowHighlight(false);
        cachedHighlightedItem = null;
        isDraggingItems = false;
    }

    /// <summary>
    /// Must come before the drag, because SetDraggedPosition measures from this row and does
    /// nothing while there is none.
    /// </summary>
    public void PointerDown(PointerEvent data, ListItem item)
    {
        cachedDraggedItemTransform = item.rt;
        cachedMousePos = data.Position;
        multiSelectIcon.Position = new Vector3(cachedMousePos, 0);
    }

    public void BeginDrag(PointerEvent data, ListItem item)
    {
        // Only a row whose event is selected can start a drag, since the selection is what moves.
        if (!itemsReorderable || !selectedDecorations.Contains(item.sourceLevelEvent)) return;
        CacheOnStartDrag(item);
        itemSegmentSize = itemHeight * 0.25f * Scale;
        isDraggingItems = true;
    }

    public void PointerEnter(PointerEvent data, ListItem item)
    {
        if (!isDraggingItems) item.OnHover(true);
        cachedHighlightedItem?.ShowHighlight(false);
        // During a drag, an unselected row becomes the target. Its highlight waits for
        // SetDraggedPosition, which knows whether the pointer is over a middle.
        if (isDraggingItems && !selectedDecorations.Contains(item.sourceLevelEvent)) cachedHighlightedItem = item;
        else ShowHoverBorders(item, true);
        cachedItemOnMouse = item;
    }

    public void PointerExit(PointerEvent data, ListItem item)
    {
        item.OnHover(false);
        item.ShowHighlight(false);
        ShowHoverBorders(item, false);
        cachedItemOnMouse = null;
    }

    /// <param name="position">In pixels of the screen, as all here.</param>
    public void SetDraggedPosition(Vector2 position)
    {
        if (!itemsReorderable || cachedDraggedItemTransform == null) return;
        Vector3 local = viewportRect.ToLocal(new Vector3(position, 0));
        mouseIsInsideContent = viewportRect.ContainsLocal(new Vector2(local.X, local.Y));
        bool isShown = mouseIsInsideContent && isDraggingItems;
        multiSelectIcon.Object.SetActive(isShown);
        multiSelectIcon.Position = new Vector3(position, 0);

        float rowTop = TopOf(cachedDraggedItemTransform);
        float fromRow = position.Y - rowTop, fromTop = position.Y - TopOf(viewportRect);
        // Zero gives 0 quarters, so such a place counts as the top edge of the pressed row.
        if (MathF.Abs(fromRow) > Nowhere || fromTop > Nowhere) fromRow = fromTop = 0;
        // With rows of 44 pixels a quarter is 11. A pointer 15 below the row's top gives -1, a
        // middle; one 40 below gives -4, the edge under the row, where the bar is placed.
        int quarters = (int)MathF.Round(fromRow / itemSegmentSize), quartersFromTop = (int)MathF.Round(fromTop / itemSegmentSize);
        isDraggingOverItemMiddle = quarters % 4 != 0;
        if (!isDraggingOverItemMiddle)
        {
            cachedHighlightedItem?.ShowHighlight(false);
            Vector3 place = draggingIndicatorBar.Position;
            draggingIndicatorBar.Position = place with { Y = rowTop + quarters * itemSegmentSize };
        }
        else if (isShown) cachedHighlightedItem?.ShowHighlight(true);
        // Hides the bar in the empty space under a short list. With 3 rows shown and quarters of
        // 11, a pointer 180 below the top of the view gives 16 quarters, so 4 rows, and 3 < 4.
        bool isBelowLast = shownItems.Count < Math.Abs(quartersFromTop) / 4;
        draggingIndicatorBar.Object.SetActive(isShown && !isDraggingOverItemMiddle && !isBelowLast);
    }

    public void EndDrag(Vector2 position)
    {
        if (!itemsReorderable) return;
        multiSelectIcon.Object.SetActive(false);
        draggingIndicatorBar.Object.SetActive(false);
        // Stays open until the method returns, so the drop happens inside it.
        using var scope = new SaveStateScope(editor);
        if (mouseIsInsideContent)
        {
            if (isDraggingOverItemMiddle) OnItemDropMiddle();
            else OnItemDropSides();
        }
        ClearDragCache();
    }

    private float Scale => Object.RectTransform.WorldScale.Y;

    private void FollowDrag()
    {
        // Asks for the state of the button instead of waiting for an event of a row, so a release
        // outside the rows also ends the drag.
        if (!isDraggingItems) return;
        if (Input.IsHeld(KeyCode.Mouse0)) SetDraggedPosition(Input.MousePosition);
        else EndDrag(Input.MousePosition);
    }

    private static float TopOf(RectTransform rect) => rect.ToWorld(new Vector3(0, rect.Max.Y, 0)).Y;

    private static void ShowHoverBorders(ListItem item, bool show)
    {
        if (item.sourceLevelEvent.IsDecoration)
            editor.customLevel.decManager.ShowHoverBorders(item.sourceLevelEvent, show, item.IsSelected());
    }
}
