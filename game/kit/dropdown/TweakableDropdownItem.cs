/*
 * Represents one row of a dropdown's list, which is only a value until CreateIn builds its object.
 * Searching, checking and arrow selection set state here, and UpdateVisuals turns that state into
 * text and colours. State set before the object exists is kept and applied on creation, so callers
 * need not ask whether the list was ever opened. A click goes to the dropdown's SelectItem, which
 * in turn sets the highlight and the check mark of its items.
 */
namespace Tessaroon;

/// <summary>An item of a dropdown's list. Its parts are created when the list is first opened: most lists never are.</summary>
public sealed class TweakableDropdownItem : Control
{
    private static readonly ControlColors noTint = new()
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
    /// <summary>
    /// Label with colour tags around the match of the last search; null shows the plain label.
    /// </summary>
    private string? highlightedText;
    /// <summary>
    /// Place in the list counted from the top, remembered so that CreateIn can apply it later.
    /// </summary>
    private int row;
    private bool isCreated;

    /// <summary>
    /// Translation wins over a custom label when both flags are set.
    /// </summary>
    public string localizedValue =>
        localizeValue ? QelString.GetEnumValue(dropdown.enumTypeString, value) : useCustomLabel ? customLabel : value;

    public TweakableDropdownItem()
    {
        TakesFocus = false;
        Colors = noTint;
    }

    public override void OnCreate()
    {
        RectTransform area = Object.RectTransform, plate = SceneObject.MakeRect("Plate", area).RectTransform;
        plate.Stretch(2);
        background = Widgets.Plate(plate, dropdown.normalItemBGColor, KitStyle.CornerRadius - 2);
        text = KitStyle.ControlText(area, "Text", TextAlign.Left);
        text.MinFontSize = KitStyle.MinTextSize;
        RectTransform checkmarkArea = Widgets.Area(area, "Checkmark", new Vector2(1, 0.5f), new Vector2(-18, 0), new Vector2(18));
        checkmark = Widgets.Icon(checkmarkArea, "check", Palette.Mint);
        dropdown.selectedItemTemplate?.Invoke(this);
        UpdateVisuals();
    }

    /// <summary>Creates the item's object in the list. Until the list is first opened, an item is only a value.</summary>
    internal void CreateIn(RectTransform content)
    {
        if (isCreated) return;
        RectTransform area = SceneObject.MakeRect(value, content).RectTransform;
        area.AnchorMin = Vector2.UnitY;
        area.AnchorMax = Vector2.One;
        area.Pivot = Vector2.UnitY;
        area.SizeDelta = new Vector2(0, dropdown.itemHeight);
        area.Object.SetActive(isVisible);
        area.Object.Add(this);
        // Set before MoveTo, which only stores the row while this is false.
        isCreated = true;
        MoveTo(row);
    }

    /// <summary>
    /// Rows go downwards, so y is negative: row 3 with a height of 44 is at -132.
    /// </summary>
    internal void MoveTo(int newRow)
    {
        row = newRow;
        if (isCreated) Object.RectTransform.AnchoredPosition = new Vector2(0, -row * dropdown.itemHeight);
    }

    /// <summary>
    /// Ends the effect of a search; the check mark and the arrow selection stay as they are.
    /// </summary>
    public void ResetVisuals()
    {
        highlightedText = null;
        SetVisible(true);
        UpdateVisuals();
    }

    public void SetChecked(bool check)
    {
        isChecked = check;
        UpdateVisuals();
    }

    public void SetVisible(bool visible)
    {
        isVisible = visible;
        if (isCreated) Object.SetActive(visible);
    }

    /// <summary>
    /// Keeps the flag and the dropdown's list of arrow-selected items in step. Read-only items
    /// ignore the call, and so do items already in the wanted state.
    /// </summary>
    public void OnArrowSelect(bool selected)
    {
        if (isReadonly || selected == isArrowSelected) return;
        List<TweakableDropdownItem> others = dropdown.arrowSelectedDropdownItems;
        isArrowSelected = selected && !others.Contains(this);
        if (isArrowSelected) others.Add(this);
        else others.Remove(this);
        UpdateVisuals();
    }

    /// <summary>
    /// Unless the search is strict, "in s" finds "In-Sine" at 0 and colours "In-S". An empty text
    /// matches at 0 too, so the item stays visible.
    /// </summary>
    public void OnSearch(string searchText)
    {
        string label = localizedValue;
        int start = Normalize(label).IndexOf(Normalize(searchText), StringComparison.Ordinal);
        SetVisible(start >= 0);
        highlightedText = null;
        // A hidden item must not remain the one that the arrow keys have selected.
        if (start < 0) OnArrowSelect(false);
        else
        {
            string color = dropdown.searchedItemTextColor.ToHex(useAlpha: false, hash: true);
            // The closing tag goes in first, because inserting the opening one would shift the end
            // of the match.
            highlightedText = label.Insert(start + searchText.Length, "</color>").Insert(start, $"<color={color}>");
        }
        UpdateVisuals();
    }

    public void OnClick()
    {
        if (!isReadonly) dropdown.SelectItem(this);
    }

    public override void OnPointerEnter(PointerEvent pointer)
    {
        base.OnPointerEnter(pointer);
        UpdateVisuals();
    }

    public override void OnPointerExit(PointerEvent pointer)
    {
        base.OnPointerExit(pointer);
        UpdateVisuals();
    }

    public override bool OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == 0) OnClick();
        return pointer.Button == 0;
    }

    /// <summary>
    /// Replaces character by character, so an index in the result is also valid in the label.
    /// </summary>
    private string Normalize(string text) =>
        (dropdown.useStrictSearch ? text : text.Replace('-', ' ')).ToLowerInvariant();

    private void UpdateVisuals()
    {
        // Flags can change before OnCreate has made the text.
        if (text == null) return;
        text.Content = highlightedText ?? localizedValue;
        text.Color = isReadonly ? Palette.Dim : Color.White;
        checkmark.Enabled = isChecked;
        // Leave space for the checkmark and for what the list shows after it; long names shrink.
        RectTransform checkmarkArea = checkmark.RectTransform;
        // With the check mark at -18 and 18 wide, the text ends at -36 when checked and at -18
        // otherwise.
        text.RectTransform.OffsetMax = new Vector2(checkmarkArea.AnchoredPosition.X - (isChecked ? checkmarkArea.Size.X : 0), 0);
        Color color = isArrowSelected ? dropdown.selectedItemBGColor : dropdown.normalItemBGColor;
        // Adds the difference that hovering makes, so an arrow-selected item still looks selected
        // under the pointer. Without arrow selection the sum is just the hover colour.
        if (State is ControlState.Highlighted or ControlState.Pressed)
            color += dropdown.hoveredItemBGColor - dropdown.normalItemBGColor;
        background.Color = color;
    }
}
