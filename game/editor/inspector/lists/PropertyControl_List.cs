using System.Globalization;

namespace Tessaroon;

/// <summary>
/// A searchable list of events. Only the visible rows exist. Derived classes define what a search finds and what a drop does.
/// </summary>
public abstract class PropertyControl_List : QuorBase
{
    /// <summary>Free space below the list.</summary>
    public const float buttonSectionHeight = 10;

    public static string stringNoItems = "", stringSearch = "";

    public Color normalStateColor = Color.White, restrictedStateColor = Palette.Sky;
    public RectTransform contentRT = null!, viewportRect = null!, parentReferenceRT = null!;
    public Button showTagsToggleButton = null!, clearSearchFieldButton = null!;
    public TextField searchField = null!;
    public Text searchFieldPlaceholder = null!, noItemsText = null!;
    public SmoothScrollRect smoothScrollRect = null!;
    public ListItemPool listItemPool = null!;
    public readonly List<LevelEvent> filteredEvents = [];
    public bool showTags, shownTagsToggle;

    public bool ShowingTagsOnItems { get; private set; }

    // Dragging rows to another position: onto the middle of a row, or between two rows.

    public static bool isDraggingItems, isDraggingOverItemMiddle;

    public bool itemsReorderable = true;
    /// <summary>The line that shows where a drop between two rows would insert.</summary>
    public RectTransform draggingIndicatorBar = null!;
    /// <summary>The icon that follows the pointer during a drag.</summary>
    public RectTransform multiSelectIcon = null!;
    /// <summary>The row that determines the target of a drop: the visible one nearest to the pointer.</summary>
    protected ListItem? cachedHighlightedItem;
    protected bool isDropBelow;
    private ListItem? cachedItemOnMouse;
    private Vector2 cachedMousePos;
    private float itemSegmentSize = 1;
    private bool mouseIsInsideContent;

    // Layout of all lists: the search above, the rows below it.
    private const float Margin = 16, TopHeight = 48, ButtonSize = 40, IconMargin = 9;

    // The visible rows. Updates wait until the end of the frame, so that many changes rebuild the list only once.
    public static float itemHeight = 44;

    private readonly List<ListItem> shownItems = [];
    private float cacheContentPosY, cacheViewportSizeY;
    private bool applyUpdateList, shouldUpdateForce, applyRefreshScrollRect;
    private LevelEvent? cacheEventForRectAdjust;

    // Search prefixes for an exact tile number, tag or type. Without a prefix, a search finds parts of names and tags.
    private static readonly string[] filterKeys = ["floor:", "tag:", "type:"];

    /// <summary>All events that can be listed, in the order of the level.</summary>
    protected abstract IReadOnlyList<LevelEvent> Source { get; }

    // Selecting decorations in the list with the keyboard, and ranges with Shift.
    public Action<LevelEvent>? OnItemSelected;
    public Action? OnAllItemsDeselected;
    /// <summary>Index of the decoration that was selected last, at which a range selection starts.</summary>
    public int lastSelectedIndex;

    public List<LevelEvent> selectedDecorations => editor.selectedDecorations;
    public List<scrDecoration> allDecorations => editor.allDecorations;

    public override void OnCreate()
    {
        base.OnCreate();
        stringNoItems = QelString.Get("editor.noItems");
        stringSearch = QelString.Get("editor.search");
    }

    public override void Start()
    {
        itemHeight = listItemPool.itemPrefab.RectTransform.Size.Y;
        clearSearchFieldButton.Clicked += () => Search("");
        showTagsToggleButton.Clicked += () => shownTagsToggle = !shownTagsToggle;
        searchField.Changed += text => FilterSearchResults(text, adjustRect: true);
        searchFieldPlaceholder.Content = stringSearch;
        noItemsText.Content = stringNoItems;
        if (Transform.Parent is RectTransform parent) parent.OffsetMax = parent.OffsetMax with { Y = 0 };
        multiSelectIcon.SetParent(parentReferenceRT);
    }

    public override void Update()
    {
        showTags = QelInput.holdingAlt || shownTagsToggle;
        ShowTagsOnItems(showTags);
        // Keys only select decorations in lists that can be reordered.
        if (itemsReorderable && selectedDecorations.Count > 0 && !TextField.IsAnyEditing) HandleSelectionKeys();
        // Update the drag even if nothing is selected, because a key may have deleted the dragged decorations.
        if (itemsReorderable) UpdateDrag();
        noItemsText.Object.SetActive(Source.Count == 0);
        clearSearchFieldButton.Object.SetActive(searchField.Value.Length > 0);
    }

    public override void LateUpdate()
    {
        RectTransform ownRect = Object.RectTransform;
        ownRect.SizeDelta += new Vector2(0, parentReferenceRT.Size.Y - buttonSectionHeight - ownRect.Size.Y);
        HandleViewChanges();
        if (applyUpdateList && listItemPool.Initialized) UpdateRows();
        if (applyRefreshScrollRect) ScrollToEvent();
    }

    public void ClearCache()
    {
        ClearDragCache();
        filteredEvents.Clear();
        RecycleRows();
    }

    public void ShowTagsOnItems(bool show)
    {
        if (show == ShowingTagsOnItems) return;
        foreach (ListItem item in shownItems) item.ShowItemTag(show);
        ShowingTagsOnItems = show;
        showTagsToggleButton.Get<Image>()!.Color = show ? restrictedStateColor : normalStateColor;
    }

    private void Search(string text)
    {
        searchField.Value = text;
        FilterSearchResults(text, adjustRect: true);
    }

    public ListItem? CachedItemOnMouse => cachedItemOnMouse;

    public virtual void CacheOnStartDrag(ListItem itemRef) { }
    public virtual void OnItemDropMiddle() { }
    public virtual void OnItemDropSides() { }

    public virtual void ClearDragCache()
    {
        cachedHighlightedItem?.ShowHighlight(false);
        cachedHighlightedItem = null;
        isDraggingItems = false;
    }

    public void PointerDown(PointerEvent data, ListItem item)
    {
        cachedMousePos = data.Position;
        multiSelectIcon.Position = new Vector3(cachedMousePos, 0);
    }

    public void BeginDrag(PointerEvent data, ListItem item)
    {
        if (!itemsReorderable || !selectedDecorations.Contains(item.sourceLevelEvent)) return;
        CacheOnStartDrag(item);
        cachedHighlightedItem = item;
        itemSegmentSize = itemHeight * 0.25f * Scale;
        isDraggingItems = true;
    }

    public void PointerEnter(PointerEvent data, ListItem item)
    {
        if (!isDraggingItems) item.OnHover(true);
        if (!isDraggingItems || item.IsSelected()) ShowHoverBorders(item, true);
        cachedItemOnMouse = item;
    }

    public void PointerExit(PointerEvent data, ListItem item)
    {
        item.OnHover(false);
        item.ShowHighlight(false);
        ShowHoverBorders(item, false);
        cachedItemOnMouse = null;
    }

    /// <param name="position">Position of the pointer, in pixels of the screen.</param>
    public void SetDraggedPosition(Vector2 position)
    {
        if (!itemsReorderable || cachedHighlightedItem == null) return;
        Vector3 local = viewportRect.ToLocal(new Vector3(position, 0));
        mouseIsInsideContent = viewportRect.ContainsLocal(new Vector2(local.X, local.Y));
        bool isShown = mouseIsInsideContent && isDraggingItems;
        multiSelectIcon.Object.SetActive(isShown);
        multiSelectIcon.Position = new Vector3(position, 0);

        // Use the nearest row, because the pointer may be exactly between two rows or below the last one.
        ListItem target = shownItems.MinBy(item => MathF.Abs(TopOf(item.rt) - 2 * itemSegmentSize - position.Y)) ?? cachedHighlightedItem;
        if (target != cachedHighlightedItem) cachedHighlightedItem.ShowHighlight(false);
        cachedHighlightedItem = target;
        float rowTop = TopOf(target.rt);
        int quarters = (int)Math.Clamp(MathF.Round((rowTop - position.Y) / itemSegmentSize), 0, 4);
        isDropBelow = quarters == 4;
        isDraggingOverItemMiddle = quarters is not (0 or 4);
        target.ShowHighlight(isShown && isDraggingOverItemMiddle && !target.IsSelected());
        Vector3 barPosition = draggingIndicatorBar.Position;
        draggingIndicatorBar.Position = barPosition with { Y = rowTop - quarters * itemSegmentSize };
        draggingIndicatorBar.Object.SetActive(isShown && !isDraggingOverItemMiddle);
    }

    public void EndDrag(Vector2 position)
    {
        if (!itemsReorderable) return;
        // After a quick movement, the button may be released at a position that no frame has handled yet.
        SetDraggedPosition(position);
        multiSelectIcon.Object.SetActive(false);
        draggingIndicatorBar.Object.SetActive(false);
        // If nothing is selected any more, the drag was cancelled, for example by Escape, a playtest or a deletion.
        if (mouseIsInsideContent && selectedDecorations.Count > 0)
        {
            using var scope = new SaveStateScope(editor);
            if (isDraggingOverItemMiddle) OnItemDropMiddle();
            else OnItemDropSides();
        }
        ClearDragCache();
    }

    private float Scale => Object.RectTransform.WorldScale.Y;

    private void UpdateDrag()
    {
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

    protected static RectTransform MakeRoot(string name, RectTransform area)
    {
        RectTransform root = SceneObject.MakeRect(name, area).RectTransform;
        root.AnchorMin = Vector2.UnitY;
        root.AnchorMax = Vector2.One;
        root.Pivot = Vector2.One;
        root.SizeDelta = new Vector2(-2 * Margin, 0);
        root.AnchoredPosition = new Vector2(-Margin, 0);
        return root;
    }

    /// <summary>Builds the search field and returns its line, to which more buttons can be added.</summary>
    protected RectTransform BuildSearch(RectTransform root)
    {
        RectTransform line = SceneObject.MakeRect("Search", root).RectTransform;
        line.AnchorMin = Vector2.UnitY;
        line.AnchorMax = Vector2.One;
        line.Pivot = Vector2.One;
        line.SizeDelta = new Vector2(0, ButtonSize);
        var row = line.Add<Layout>();
        (row.Gap, row.FillsCrossAxis) = (2, true);
        RectTransform box = SceneObject.MakeRect("Field", line).RectTransform;
        box.AnchorMax = Vector2.One;
        searchField = KitFields.Make(box);
        searchFieldPlaceholder = searchField.Placeholder;
        clearSearchFieldButton = Widgets.IconButton(
            Widgets.Area(box, "Clear", new Vector2(1, 0.5f), new Vector2(-6, 0), new Vector2(28)), "cross");
        (showTagsToggleButton, _) = AddSquareButton(line, "tag");
        showTagsToggleButton.WithTooltip("editor.name.tags");
        return line;
    }

    /// <param name="bottomMargin">Height of the space that is left free for buttons.</param>
    /// <param name="makeRow">Creates the template from which all rows are copied.</param>
    protected void BuildRows(RectTransform root, float bottomMargin, Func<Transform, ListItem> makeRow)
    {
        RectTransform body = Widgets.StretchedArea(root, "Rows");
        body.OffsetMax = new Vector2(0, -TopHeight);
        body.OffsetMin = new Vector2(0, bottomMargin);
        smoothScrollRect = SmoothScrollRect.Make(body, wheelStep: 88);
        smoothScrollRect.scrollRect.IsDraggable = false;
        // Put the scrollbar in the margin, beside the rows.
        smoothScrollRect.scrollRect.VerticalBar!.Object.RectTransform.SetAnchorPosX(11);
        (contentRT, viewportRect) = (smoothScrollRect.scrollRect.Content, smoothScrollRect.scrollRect.ActualViewport);
        noItemsText = KitStyle.ControlText(body, "Nothing", TextAlign.Centre);
        noItemsText.Color = Palette.Dim;
        draggingIndicatorBar = SceneObject.MakeRect("Drop", body).RectTransform;
        (draggingIndicatorBar.AnchorMin, draggingIndicatorBar.AnchorMax) = (Vector2.UnitY, Vector2.One);
        draggingIndicatorBar.SizeDelta = new Vector2(0, 4);
        Widgets.Plate(draggingIndicatorBar, Palette.Sky, 2).TakesPointer = false;
        draggingIndicatorBar.Object.SetActive(false);
        multiSelectIcon = Widgets.Area(root, "Dragged", new Vector2(0.5f), Vector2.Zero, new Vector2(28));
        Widgets.Icon(multiSelectIcon, "editor/list/object", Palette.Sky);
        multiSelectIcon.Object.SetActive(false);
        listItemPool = SceneObject.MakeRect("Pool", root).Add<ListItemPool>();
        listItemPool.itemPrefab = makeRow(listItemPool.Transform).Object;
        RectTransform template = listItemPool.itemPrefab.RectTransform;
        template.AnchorMin = Vector2.UnitY;
        template.AnchorMax = Vector2.One;
        template.Pivot = Vector2.UnitY;
        template.SizeDelta = new Vector2(0, 44);
        template.Object.SetActive(false);
    }

    protected static (Button, Image) AddSquareButton(RectTransform row, string icon)
    {
        RectTransform area = SceneObject.MakeRect(icon, row).RectTransform;
        area.AnchorMin = Vector2.Zero;
        area.AnchorMax = Vector2.Zero;
        area.SizeDelta = new Vector2(ButtonSize);
        Button button = Widgets.IconButton(area, "editor/list/" + icon);
        button.TakesFocus = false;
        Image image = area.Object.FindChild("Icon")!.Get<Image>()!;
        image.KeepsAspect = true;
        image.RectTransform.Stretch(IconMargin);
        return (button, image);
    }

    public IReadOnlyList<ListItem> ShownItems => shownItems;

    /// <param name="forceRefreshAll">Whether to update the content of all rows, not only of new ones.</param>
    public void RefreshItemsList(bool forceRefreshAll = false)
    {
        applyUpdateList = true;
        shouldUpdateForce |= forceRefreshAll;
    }

    public void RefreshScrollRectPosition(LevelEvent evnt) => (applyRefreshScrollRect, cacheEventForRectAdjust) = (true, evnt);

    public ListItem? SearchForVisibleItem(LevelEvent evnt) => shownItems.Find(item => item.sourceLevelEvent == evnt);

    private void HandleViewChanges()
    {
        float position = contentRT.AnchoredPosition.Y, height = viewportRect.Size.Y;
        if (position == cacheContentPosY && height == cacheViewportSizeY) return;
        (cacheContentPosY, cacheViewportSizeY) = (position, height);
        RefreshItemsList();
    }

    private bool IsVisible(float rowY)
    {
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
        int first = Math.Max(0, (int)MathF.Round(contentRT.AnchoredPosition.Y / itemHeight) - 1);
        int end = Math.Min(filteredEvents.Count, first + (int)MathF.Round(viewportRect.Size.Y / itemHeight) + 2);
        List<int> visibleIndices = [.. Enumerable.Range(first, Math.Max(0, end - first)).Where(IsInView)];
        RecycleRowsExcept([.. visibleIndices.Select(index => filteredEvents[index])]);
        foreach (int index in visibleIndices) ShowRow(index);
        applyUpdateList = shouldUpdateForce = false;
    }

    private bool IsInView(int index) => IsVisible(-index * itemHeight) && Source.Contains(filteredEvents[index]);

    private void ShowRow(int index)
    {
        LevelEvent source = filteredEvents[index];
        var position = new Vector2(0, -index * itemHeight);
        if (SearchForVisibleItem(source) is { } item)
        {
            if (shouldUpdateForce) item.SetEvent(source);
            else item.SetSelectedState(item.IsSelected());
            item.rt.AnchoredPosition = position;
            return;
        }
        item = listItemPool.GetPooledItem(contentRT, position)!.Get<ListItem>()!;
        item.propertyControlList = this;
        item.SetEvent(source);
        shownItems.Add(item);
    }

    /// <summary>Returns rows to the pool, except those whose events stay visible: one may be pressed right now.</summary>
    private void RecycleRowsExcept(HashSet<LevelEvent> visibleEvents)
    {
        foreach (ListItem item in shownItems)
            if (!visibleEvents.Contains(item.sourceLevelEvent)) listItemPool.SendItemBackToPool(item.rt);
        shownItems.RemoveAll(item => !visibleEvents.Contains(item.sourceLevelEvent));
    }

    private void RecycleRows()
    {
        if (listItemPool.Initialized)
            for (int i = contentRT.Children.Count - 1; i >= 0; i--)
                if (contentRT.Children[i] is RectTransform row) listItemPool.SendItemBackToPool(row);
        shownItems.Clear();
    }

    /// <summary>
    /// Scrolls just far enough to show the row, or not at all if it is already visible. If a search hides the row, scrolls to the
    /// end.
    /// </summary>
    private void ScrollToEvent()
    {
        FilterSearchResults(searchField.Value, adjustRect: false);
        int index = filteredEvents.IndexOf(cacheEventForRectAdjust!);
        if (index < 0) index = filteredEvents.Count;
        contentRT.SizeDelta = contentRT.SizeDelta with { Y = itemHeight * filteredEvents.Count };
        float top = index * itemHeight;
        if (!IsFullyVisible(-top))
            smoothScrollRect.ScrollTo(
                contentRT.AnchoredPosition.Y > top ? top : MathF.Max(0, top + itemHeight - viewportRect.Size.Y));
        (applyRefreshScrollRect, cacheEventForRectAdjust) = (false, null);
        RefreshItemsList();
    }

    /// <param name="typeName">The text after "type:", in lower case.</param>
    protected abstract bool MatchesType(LevelEvent source, string typeName);
    protected abstract bool MatchesSearch(LevelEvent source, string text);

    public virtual void FilterSearchResults(string search, bool adjustRect)
    {
        filteredEvents.Clear();
        filteredEvents.AddRange(Find(search.ToLowerInvariant()));
        RefreshItemsList(forceRefreshAll: true);
        if (adjustRect && filteredEvents.Count > 0) RefreshScrollRectPosition(filteredEvents[0]);
    }

    protected static string TagOf(LevelEvent source) => (source.data.GetValueOrDefault("tag") as string ?? "").ToLowerInvariant();

    private IEnumerable<LevelEvent> Find(string text)
    {
        if (text.Length == 0) return Source;
        if (!Array.Exists(filterKeys, text.Contains)) return Source.Where(each => MatchesSearch(each, text));
        return filterKeys.Where(text.Contains).SelectMany(key =>
        {
            string searchedValue = text[Math.Min(key.Length, text.Length)..];
            return Source.Where(each => key switch
            {
                "floor:" => int.TryParse(searchedValue, CultureInfo.InvariantCulture, out int floor) && each.floor == floor,
                "tag:" => TagOf(each) == searchedValue,
                _ => MatchesType(each, searchedValue),
            });
        });
    }

    /// <summary>Selects all decorations from the last selected one to this one, except those that a search hides.</summary>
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
        editor.AddDecorationsToSelection([.. Enumerable.Range(first, Math.Max(0, last - first + 1))
            .Select(index => allDecorations[index].sourceLevelEvent).Where(found.Contains)], ignoreAdjustRect: true);
        editor.levelEventsPanel.ShowInspector(true, true);
        editor.levelEventsPanel.ShowPanel(endEvent.eventType, 0);
    }

    private void HandleSelectionKeys()
    {
        if (Input.WentDown(KeyCode.UpArrow)) SelectNeighbour(-1);
        else if (Input.WentDown(KeyCode.DownArrow)) SelectNeighbour(1);
        if (Input.WentDown(KeyCode.Home)) editor.SelectDecoration(0);
        if (Input.WentDown(KeyCode.End)) editor.SelectDecoration(allDecorations.Count - 1);
    }

    /// <summary>
    /// Selects the next or previous decoration, and wraps around. With Control or Shift, the others stay selected.
    /// </summary>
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
