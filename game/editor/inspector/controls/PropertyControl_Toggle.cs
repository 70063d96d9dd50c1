/*
 * Offers the names either as tabs or in a dropdown; EnumSetup makes one of the two, and the other
 * stays null. A choice in either goes through SelectVar, which converts the name to the property's
 * type and stores it. Assigning text goes to ShowName, which only moves the selection. EnumSetup
 * must therefore run before text is set.
 */
namespace Tessaroon;

/// <summary>Edits a choice between named values. A few are shown as buttons, more in a searchable list.</summary>
public sealed class PropertyControl_Toggle : PropertyControl
{
    private const int MaxButtons = 2;

    public TweakableDropdown? dropdown;
    public List<string> enumValList = [];
    private Tabs? buttons;

    /// <summary>The value that the player chose last.</summary>
    public string selected { get; private set; } = "";
    /// <summary>
    /// The &amp;&amp; binds tighter than the ||, so a tile property gets buttons however many names
    /// it has. Others get them for up to two names, unless they are string dropdowns.
    /// </summary>
    public bool useButtons =>
        enumValList.Count <= MaxButtons && !propertyInfo.stringDropdown || propertyInfo.type == PropertyType.Tile;

    public override string text { get => selected; set => ShowName(value); }

    public override void EnumSetup(string enumTypeString, List<string> enumVals, bool localize, List<string> customLabels)
    {
        enumValList = enumVals;
        // Custom labels are matched to names by index, so they are ignored if the counts differ.
        bool hasLabels = !localize && customLabels.Count == enumVals.Count;
        if (!useButtons)
        {
            MakeDropdown(localize ? enumTypeString : "", hasLabels ? customLabels : []);
            return;
        }
        buttons = Tabs.Make(Area, [.. enumVals.Select((name, i) =>
            (name, localize ? QelString.GetEnumValue(enumTypeString, name) : hasLabels ? customLabels[i] : name))]);
        for (int i = 0; i < enumVals.Count; i++)
        {
            // The handlers need this copy: they would all share the loop's i, which has moved past
            // the end by the time of a click.
            string name = enumVals[i];
            buttons.Buttons[i].Clicked += () => SelectVar(name);
        }
        selectables.AddRange(buttons.Buttons);
    }

    public void SelectVar(string name)
    {
        selected = name;
        Store(ValueOf(name));
    }

    public override void SetEnabled(bool enabled, bool shown)
    {
        base.SetEnabled(enabled, shown);
        if (dropdown != null) dropdown.IsInteractable = enabled;
    }

    protected override void ApplyToLevel(LevelEvent evnt)
    {
        // The filter's name is applied first, and then the control for the filter's properties is
        // told about the event. The panel must contain that control.
        base.ApplyToLevel(evnt);
        if (propertyInfo.name != "filter" || !propertyInfo.stringDropdown) return;
        ((PropertyControl_FilterProperties)propertiesPanel.properties["filterProperties"].control).OnFilterChosen(evnt);
    }

    private object ValueOf(string name)
    {
        if (propertyInfo.stringDropdown) return name;
        object value = Enum.Parse(propertyInfo.enumType!, name);
        // A tile property stores a pair, so the event's present offset is kept. With an offset of
        // 3, choosing another tile changes only the second half.
        return propertyInfo.type == PropertyType.Tile
            ? (EditedEvent!.Get<(int, TileRelativeTo)>(propertyInfo.name).Item1, (TileRelativeTo)value) : value;
    }

    private void ShowName(string name)
    {
        if (buttons != null) buttons.SelectedIndex = enumValList.IndexOf(name);
        else if (dropdown!.selectedItem?.value != name) dropdown.SelectValue(name);
    }

    private void MakeDropdown(string enumType, List<string> labels)
    {
        dropdown = TweakableDropdown.Make(Area, enumValList, enumType, HitSoundPreviewPlayer.AddTo);
        if (labels.Count > 0)
        {
            (dropdown.useCustomLabels, dropdown.customLabels) = (true, labels);
            // The list was made before the labels were assigned, so it is loaded again.
            dropdown.ReloadList();
        }
        // Avoids reserving room for more items than there are.
        dropdown.visibleItemsCount = Math.Min(dropdown.visibleItemsCount, enumValList.Count);
        dropdown.Setup();
        dropdown.onValueChanged = item =>
        {
            if (item != null) SelectVar(item.value);
        };
        selectables.Add(dropdown.inputField);
    }
}
