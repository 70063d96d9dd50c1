namespace Tessaroon;

/// <summary>
/// Adds an event to the selected tile. With Control held, shows only events of its type on the tiles, or all again. A right click
/// adds the type to the favourites or, among these, removes it.
/// </summary>
public sealed class LevelEventButton : QuorBase, IPointerTarget
{
    private static readonly Color filtered = new(0, 1, 1), unusable = new(0.5f, 0.5f, 0.5f, 0.6f);

    public Button button = null!;
    public Image icon = null!;
    public int page;
    /// <summary>Number of the button on its page, 1 to 11. The keys 1 to 9 press the first nine.</summary>
    public int keyCode;
    public LevelEventType type;
    public LevelEventInfo info = null!;

    /// <summary>False if the first tile is selected and can't have the event.</summary>
    public bool enableButton
    {
        get;
        set
        {
            field = value;
            button.IsInteractable = value;
            UpdateColor();
        }
    } = true;

    public static LevelEventButton Make(RectTransform area, LevelEventType type, int page, int keyCode)
    {
        Button button = Widgets.IconButton(area, "editor/event", inset: 12);
        (button.Colors, button.TakesFocus) = (KitStyle.FlatButtonColors, false);
        var eventButton = new LevelEventButton { button = button, icon = area.Object.FindChild("Icon")!.Get<Image>()! };
        eventButton.Init(type, page, keyCode);
        area.Object.Add(eventButton);
        return eventButton;
    }

    public void Init(LevelEventType type, int pageNum, int keyCode)
    {
        this.type = type;
        page = pageNum;
        this.keyCode = keyCode;
        info = GCS.levelEventsInfo[type.ToString()];
        if (GCS.levelEventIcons.GetValueOrDefault(type) is { } picture) icon.Sprite = picture;
        button.Clicked += HandleClick;
        UpdateColor();
    }

    public void ShowAsFiltered(bool isFiltered) => UpdateColor(isFiltered);

    void IPointerTarget.OnPointerEnter(PointerEvent pointer) => editor.eventsBar.ShowName(type);
    void IPointerTarget.OnPointerExit(PointerEvent pointer) => editor.eventsBar.ShowCategoryName(editor.currentCategory);

    bool IPointerTarget.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button != 1 || !enableButton) return false;
        if (editor.currentCategory != LevelEventCategory.Favorites) editor.AddFavoriteEvent(type);
        else editor.RemoveFavoriteEvent(type);
        return true;
    }

    private void HandleClick()
    {
        if (QelInput.holdingControl) editor.FilterEventType(type);
        else editor.AddEventAtSelected(type);
    }

    private void UpdateColor(bool isFiltered = false) =>
        icon.Color = isFiltered || editor.filteredEventType == type ? filtered : enableButton ? Color.White : unusable;
}
