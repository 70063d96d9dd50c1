namespace Tessaroon;

/// <summary>
/// A searchable list of events in an inspector. Only the rows in view exist. Who derives from it says what a search finds and what
/// a drop does.
/// </summary>
public abstract partial class PropertyControl_List : QuorBase
{
    /// <summary>Below the list, for the buttons.</summary>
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
        // Where nothing can be moved, nothing of it is selected either.
        if (itemsReorderable && selectedDecorations.Count > 0)
        {
            if (!TextField.IsAnyEdited) SelectByKeys();
            FollowDrag();
        }
        noItemsText.Object.SetActive(Source.Count == 0);
        clearSearchFieldButton.Object.SetActive(searchField.Value.Length > 0);
    }

    public override void LateUpdate()
    {
        RectTransform own = Object.RectTransform;
        own.SizeDelta += new Vector2(0, parentReferenceRT.Size.Y - buttonSectionHeight - own.Size.Y);
        FollowView();
        if (applyUpdateList && listItemPool.Initialized) UpdateRows();
        if (applyRefreshScrollRect) ScrollToEvent();
    }

    public void ClearCache()
    {
        ClearDragCache();
        filteredEvents.Clear();
        ReturnRows();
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
}
