namespace Tessaroon;

/// <summary>An item of a dropdown's list. Its parts are created when the list is first opened: most lists never are.</summary>
public sealed class TweakableDropdownItem : Control
{
    private static readonly ControlColors plain = new()
    {
        Highlighted = Color.White, Pressed = Color.White, Selected = Color.White, Disabled = Color.White, FadeSeconds = 0,
    };

    public Image background = null!, checkmark = null!;
    public Text text = null!;
    public TweakableDropdown dropdown = null!;
    public bool isChecked, isVisible, isArrowSelected, isReadonly, localizeValue, useCustomLabel;
    public string value = "", customLabel = "";
    /// <summary>Index among the dropdown's items.</summary>
    public int index;
    private string? found;
    private int row;
    private bool isPlaced;

    public string localizedValue =>
        localizeValue ? QelString.GetEnumValue(dropdown.enumTypeString, value) : useCustomLabel ? customLabel : value;

    public TweakableDropdownItem()
    {
        TakesFocus = false;
        Colors = plain;
    }

    public override void OnCreate()
    {
        RectTransform area = Object.RectTransform, plate = SceneObject.Rect("Plate", area).RectTransform;
        plate.Stretch(2);
        background = Widgets.Plate(plate, dropdown.normalItemBGColor, KitLook.Corner - 2);
        text = KitLook.Writing(area, "Text", TextAlign.Left);
        text.SmallestSize = KitLook.SmallestSize;
        RectTransform mark = Widgets.Area(area, "Checkmark", new Vector2(1, 0.5f), new Vector2(-18, 0), new Vector2(18));
        checkmark = Widgets.Icon(mark, "check", Palette.Mint);
        dropdown.selectedItemTemplate?.Invoke(this);
        Paint();
    }

    /// <summary>Creates the item's object in the list. Until the list is first opened, an item is only a value.</summary>
    internal void PlaceIn(RectTransform content)
    {
        if (isPlaced) return;
        RectTransform area = SceneObject.Rect(value, content).RectTransform;
        (area.AnchorMin, area.AnchorMax, area.Pivot) = (Vector2.UnitY, Vector2.One, Vector2.UnitY);
        area.SizeDelta = new Vector2(0, dropdown.itemHeight);
        area.Object.SetActive(isVisible);
        area.Object.Add(this);
        isPlaced = true;
        MoveTo(row);
    }

    internal void MoveTo(int newRow)
    {
        row = newRow;
        if (isPlaced) Object.RectTransform.AnchoredPosition = new Vector2(0, -row * dropdown.itemHeight);
    }

    public void ResetVisuals()
    {
        found = null;
        SetVisible(true);
        Paint();
    }

    public void SetChecked(bool check)
    {
        isChecked = check;
        Paint();
    }

    public void SetVisible(bool visible)
    {
        isVisible = visible;
        if (isPlaced) Object.SetActive(visible);
    }

    public void OnArrowSelect(bool selected)
    {
        if (isReadonly || selected == isArrowSelected) return;
        List<TweakableDropdownItem> others = dropdown.arrowSelectedDropdownItems;
        isArrowSelected = selected && !others.Contains(this);
        if (isArrowSelected) others.Add(this);
        else others.Remove(this);
        Paint();
    }

    public void OnSearch(string searchText)
    {
        string whole = localizedValue;
        int at = Plain(whole).IndexOf(Plain(searchText), StringComparison.Ordinal);
        SetVisible(at >= 0);
        found = null;
        if (at < 0) OnArrowSelect(false);
        else
        {
            string color = dropdown.searchedItemTextColor.ToHex(useAlpha: false, hash: true);
            found = whole.Insert(at + searchText.Length, "</color>").Insert(at, $"<color={color}>");
        }
        Paint();
    }

    public void OnClick()
    {
        if (!isReadonly) dropdown.SelectItem(this);
    }

    public override void OnPointerEnter(PointerEvent pointer)
    {
        base.OnPointerEnter(pointer);
        Paint();
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        Paint();
    }

    public override bool OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == 0) OnClick();
        return pointer.Button == 0;
    }

    private string Plain(string text) =>
        (dropdown.useStrictSearch ? text : text.Replace('-', ' ')).ToLowerInvariant();

    private void Paint()
    {
        if (text == null) return;
        text.Content = found ?? localizedValue;
        text.Color = isReadonly ? Palette.Dim : Color.White;
        checkmark.Enabled = isChecked;
        // Leave space for the checkmark and for what the list shows after it; long names shrink.
        RectTransform mark = checkmark.RectTransform;
        text.RectTransform.OffsetMax = new Vector2(mark.AnchoredPosition.X - (isChecked ? mark.Size.X : 0), 0);
        Color color = isArrowSelected ? dropdown.selectedItemBGColor : dropdown.normalItemBGColor;
        if (State is ControlState.Highlighted or ControlState.Pressed)
            color += dropdown.hoveredItemBGColor - dropdown.normalItemBGColor;
        background.Color = color;
    }
}
