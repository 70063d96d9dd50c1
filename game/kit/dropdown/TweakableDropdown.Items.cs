namespace Tessaroon;

/// <summary>The items of the list: creating, searching, adding and removing them.</summary>
public sealed partial class TweakableDropdown
{
    public TweakableDropdownItem? noItem, searchNotFoundItem;
    public Action<TweakableDropdownItem>? selectedItemTemplate;
    private bool isSearching;

    /// <summary>The items that match the search, or all items without one.</summary>
    public List<TweakableDropdownItem> enabledItems => isSearching ? items.FindAll(static item => item.isVisible) : items;

    public void ReloadList()
    {
        selectedItemTemplate = enumTypeString switch
        {
            "Ease" => easeDropdownItemTemplate, "HitSound" => hitSoundDropdownItemTemplate, _ => dropdownItemTemplate,
        };
        RectTransform content = dropdownScroll.Content;
        for (int i = content.Children.Count - 1; i >= 0; i--) content.Children[i].Object.Destroy(atOnce: true);
        items.Clear();
        arrowSelectedDropdownItems.Clear();
        for (int i = 0; i < itemValues.Count; i++) items.Add(MakeItem(itemValues[i], i));
        noItem = MakeItem(QelString.Get(keyNoItemInList), -1);
        searchNotFoundItem = MakeItem(QelString.Get(keyNoItemFound), -1);
        FitContentHeight();
        if (isShowingList) CreateItemObjects();
    }

    public void SearchItem(string text)
    {
        lastArrowSelectedItem?.OnArrowSelect(false);
        lastArrowSelectedItem = null;
        arrowSelectIndex = 0;
        isSearching = text.Length > 0;
        if (!isSearching)
        {
            ResetItemPosition();
            return;
        }
        foreach (TweakableDropdownItem item in items) item.OnSearch(text);
        UpdateItemPosition();
    }

    /// <summary>Shows all items, in their original places.</summary>
    private void ResetItemPosition()
    {
        foreach (TweakableDropdownItem item in items) item.ResetVisuals();
        UpdateItemPosition();
    }

    /// <summary>Closes the gaps that a search has left between the items.</summary>
    private void UpdateItemPosition()
    {
        List<TweakableDropdownItem> shown = enabledItems;
        for (int i = 0; i < shown.Count; i++) shown[i].MoveTo(i);
        ResetArrowSelection();
        searchNotFoundItem?.SetVisible(items.Count > 0 && shown.Count == 0);
        noItem?.SetVisible(items.Count == 0);
        SetContentHeight(shown.Count);
    }

    /// <summary>Returns false if the value is already in the list.</summary>
    private bool AddItem(string value, bool tryRevertSelection)
    {
        if (itemValues.Contains(value)) return false;
        HideList();
        MarkAsCustom(value);
        itemValues.Add(value);
        (int index, string? selectedValue) = (selectedItem?.index ?? 0, selectedItem?.value);
        ReloadAndSetup();
        if (!tryRevertSelection) SelectItem(items[^1]);
        else SelectItem(selectedValue == null ? null : FindItem(selectedValue, index));
        return true;
    }

    public bool AddItems(IEnumerable<string> values, bool tryRevertSelection)
    {
        List<string> added = values.Distinct().Where(value => !itemValues.Contains(value)).ToList();
        if (added.Count == 0) return false;
        foreach (string value in added[..^1])
        {
            MarkAsCustom(value);
            itemValues.Add(value);
        }
        return AddItem(added[^1], tryRevertSelection);
    }

    /// <summary>Returns false if the value is not in the list. The selected item stays selected, unless it is removed.</summary>
    public bool RemoveItem(string value)
    {
        if (!itemValues.Contains(value)) return false;
        HideList();
        MarkAsCustom(value);
        itemValues.Remove(value);
        (int index, string? selectedValue) = (selectedItem?.index ?? 0, selectedItem?.value);
        ReloadAndSetup();
        if (selectedValue != null) SelectItem(FindItem(selectedValue, index));
        return true;
    }

    public bool RemoveItems(IEnumerable<string> values)
    {
        List<string> removed = values.Distinct().Where(itemValues.Contains).ToList();
        if (removed.Count == 0) return false;
        HideList();
        foreach (string value in removed[..^1])
        {
            MarkAsCustom(value);
            itemValues.Remove(value);
        }
        return RemoveItem(removed[^1]);
    }

    private void MarkAsCustom(string value)
    {
        if (!customItemValues.Contains(value)) customItemValues.Add(value);
    }

    private void ReloadAndSetup()
    {
        ReloadList();
        Setup();
    }

    /// <summary>Finds an item by its value. Usually it is still at its old index.</summary>
    private TweakableDropdownItem? FindItem(string value, int oldIndex)
    {
        if (items.Count == 0) return null;
        TweakableDropdownItem candidate = items[Math.Min(oldIndex, items.Count - 1)];
        return candidate.value == value ? candidate : items.Find(item => item.value == value);
    }

    /// <param name="index">-1 for the two items that only say that the list is empty or that nothing was found.</param>
    private TweakableDropdownItem MakeItem(string value, int index)
    {
        bool isCustom = customItemValues.Contains(value);
        var item = new TweakableDropdownItem
        {
            dropdown = this, value = value, index = Math.Max(index, 0), isReadonly = index < 0,
            localizeValue = index >= 0 && localizeEnumStrings && !isCustom,
            useCustomLabel = index >= 0 && useCustomLabels && index < customLabels.Count && (!localizeEnumStrings || isCustom),
        };
        if (item.useCustomLabel) item.customLabel = customLabels[index];
        item.MoveTo(item.index);
        item.SetVisible(index >= 0);
        return item;
    }

    private void CreateItemObjects()
    {
        foreach (TweakableDropdownItem item in items) item.CreateIn(dropdownScroll.Content);
        noItem?.CreateIn(dropdownScroll.Content);
        searchNotFoundItem?.CreateIn(dropdownScroll.Content);
    }

    /// <summary>Makes a list that exactly fills its window one row shorter, so that rounding can't make it scroll.</summary>
    private void FitContentHeight()
    {
        int count = enabledItems.Count;
        SetContentHeight(count == visibleItemsCount ? count - 1 : count);
    }

    private void SetContentHeight(int rows) =>
        dropdownScroll.Content.SizeDelta = dropdownScroll.Content.SizeDelta with { Y = itemHeight * Math.Max(rows, 1) };
}
