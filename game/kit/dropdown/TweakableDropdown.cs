namespace Tessaroon;

/// <summary>
/// Selects one of many values: a field that shows the selected one and, while the list is open, searches the list. Owners pass
/// the values to <see cref="Make"/> and show one by <see cref="SelectValue"/>.
/// </summary>
public sealed partial class TweakableDropdown : Control
{
    private static SceneObject? lastSelectedGO;
    private static TweakableDropdown? lastSelectedDropdown;

    /// <summary>Called for each item to add something beside its text. Hit sounds and eases have their own callbacks.</summary>
    public Action<TweakableDropdownItem>? dropdownItemTemplate, hitSoundDropdownItemTemplate,
        easeDropdownItemTemplate = EaseGraphRenderer.AddTo;
    /// <summary>Curve of the selected ease in the field, while the list is closed.</summary>
    private EaseGraphRenderer? easeGraph;
    public TextField inputField = null!;
    public Button dropdownButton = null!;
    public ScrollView dropdownScroll = null!;
    private TweakableDropdownScrollDragHandler dropdownScrollDragHandler = null!;
    /// <summary>The list that drops down. Its own canvas puts it in front of everything around the field.</summary>
    private RectTransform list = null!;

    public bool rememberLastScrollPosition, rememberLastSearchText;
    /// <summary>Whether a search distinguishes hyphens from spaces.</summary>
    public bool useStrictSearch;
    /// <summary>Whether Return adds the text of a search that finds nothing as a new value.</summary>
    public bool suggestiveList;
    public int visibleItemsCount = 7;
    public float itemHeight = 44;
    public Color normalItemBGColor = Palette.Field, hoveredItemBGColor = Color.Hex("343867"), selectedItemBGColor = Palette.Line;
    public Color searchedItemTextColor = Palette.Sky;
    private float secondsForHold = 0.4f, autoScrollInterval = 0.06f;
    private string keyNoneSelected = "dropdown.none", keyNoItemInList = "dropdown.empty";
    private string keyNoItemFound = "dropdown.notFound";

    public List<string> itemValues = [];
    /// <summary>Values that were added or removed while the game runs. They are not translated.</summary>
    private readonly List<string> customItemValues = [];
    public readonly List<TweakableDropdownItem> items = [];
    public TweakableDropdownItem? selectedItem;
    public bool localizeEnumStrings, useCustomLabels;
    public List<string> customLabels = [];
    public string enumTypeString = "";
    public Action<TweakableDropdownItem?>? onValueChanged;
    public Predicate<string>? suggestiveListItemAppendCriteria;
    public bool isShowingList;
    private bool resetSearchText = true, hasPressedEscape;
    private string lastSearchText = "";
    private int frameAtOpen;

    /// <summary>The dropdown that has the keyboard focus.</summary>
    public static TweakableDropdown? currentSelectedDropdown
    {
        get
        {
            SceneObject? selected = Interface.Selected;
            if (selected != lastSelectedGO)
                (lastSelectedGO, lastSelectedDropdown) = (selected, selected?.GetInParents<TweakableDropdown>());
            return selected == null ? null : lastSelectedDropdown.OrNull();
        }
    }

    public override void OnCreate()
    {
        dropdownButton.Clicked += OnDropdownButtonClick;
        StateChanged += _ => inputField.IsInteractable = dropdownButton.IsInteractable = IsInteractable;
        Setup();
        if (items.Count == 0) ReloadList();
    }

    /// <summary>Applies the settings to the list and shows the selected value.</summary>
    public void Setup()
    {
        list.Object.SetActive(false);
        if (!rememberLastScrollPosition) dropdownScroll.VerticalNormalizedPosition = 0;
        UpdateInputFieldText();
        visibleItemsCount = Math.Max(1, visibleItemsCount);
        list.SizeDelta = new Vector2(0, itemHeight * visibleItemsCount + 2 * ListMargin);
        FitContentHeight();
        UpdateCheckmark();
    }

    private void OnDropdownButtonClick() => ToggleList(!isShowingList);

    private void ToggleList(bool show)
    {
        if (show) ShowList();
        else HideList();
    }

    public void ShowList()
    {
        if (isShowingList) return;
        frameAtOpen = Time.Frame;
        if (!inputField.IsEditing) inputField.Focus();
        inputField.Value = lastSearchText = rememberLastSearchText ? lastSearchText : "";
        inputField.TextComponent.Align = TextAlign.Left;
        ReserveSpaceAfterText(0, minFontSize: 0);
        easeGraph?.Show(null);
        if (isSearching && lastSearchText.Length == 0) SearchItem("");
        CreateItemObjects();
        PositionList();
        // Put the list above the window that contains the dropdown, which may be above all others.
        int orderBelow = Transform.Parent?.Object.GetInParents<Canvas>()?.SortingOrder ?? 0;
        list.Object.Get<Canvas>()!.SortingOrder = Math.Max(SortingOrder, orderBelow + 1);
        list.Object.SetActive(true);
        // Begin at the selected item, so that Return alone keeps it.
        if (!isSearching && !(rememberLastScrollPosition && lastArrowSelectedItem is { isVisible: true }))
            arrowSelectIndex = selectedItem?.index ?? 0;
        UpdateArrowSelection();
        isShowingList = true;
    }

    private void HideList()
    {
        if (!isShowingList) return;
        string typed = inputField.Value;
        inputField.EndEdit();
        if (hasPressedEscape) hasPressedEscape = false;
        else lastSearchText = rememberLastSearchText && !resetSearchText ? typed : "";
        UpdateInputFieldText();
        list.Object.SetActive(false);
        resetSearchText = isShowingList = false;
    }

    public void SelectItem(TweakableDropdownItem? target)
    {
        bool isChange = target != selectedItem;
        selectedItem = target;
        resetSearchText = skipArrowSelectionScrolling = true;
        lastSearchText = "";
        SearchItem("");
        // The search has highlighted the first item; highlight the selected one instead.
        lastArrowSelectedItem?.OnArrowSelect(false);
        lastArrowSelectedItem = target;
        target?.OnArrowSelect(true);
        arrowSelectIndex = target?.index ?? 0;
        UpdateCheckmark();
        HideList();
        if (isChange) onValueChanged?.Invoke(target);
        UpdateInputFieldText();
    }

    /// <summary>Selects a value without calling <see cref="onValueChanged"/>.</summary>
    public void SelectValue(string value)
    {
        Action<TweakableDropdownItem?>? listener = onValueChanged;
        onValueChanged = null;
        SelectItem(items.Find(item => item.value == value));
        onValueChanged = listener;
    }

    private void UpdateCheckmark()
    {
        foreach (TweakableDropdownItem item in items) item.SetChecked(item.index == (selectedItem?.index ?? -1));
    }

    private void UpdateInputFieldText()
    {
        inputField.Value = selectedItem?.localizedValue ?? QelString.Get(keyNoneSelected);
        inputField.TextComponent.Align = selectedItem == null ? TextAlign.Centre : TextAlign.Left;
        easeGraph?.Show(selectedItem?.value);
        float besideText = KitStyle.ControlHeight + (easeGraph == null ? 0 : easeGraph.size.X + KitStyle.Gap);
        ReserveSpaceAfterText(besideText - KitStyle.Inset, KitStyle.MinTextSize);
    }

    /// <summary>Reserves space after the text and shrinks long texts. A search text can use the whole field.</summary>
    private void ReserveSpaceAfterText(float width, float minFontSize)
    {
        inputField.TextComponent.RectTransform.OffsetMax = new Vector2(-width, 0);
        inputField.TextComponent.MinFontSize = minFontSize;
    }

    /// <summary>Places the list below the field, or above it if there is not enough room on the screen.</summary>
    private void PositionList()
    {
        Vector3 lowest = Object.RectTransform.ToWorld(new Vector3(0, Object.RectTransform.Min.Y - list.Size.Y, 0));
        bool isBelow = lowest.Y >= 0;
        list.AnchorMin = new Vector2(0, isBelow ? 0 : 1);
        list.AnchorMax = new Vector2(1, isBelow ? 0 : 1);
        list.Pivot = new Vector2(0.5f, isBelow ? 1 : 0);
        list.AnchoredPosition = new Vector2(0, isBelow ? -4 : 4);
    }
}
