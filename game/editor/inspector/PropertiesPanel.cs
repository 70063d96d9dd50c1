namespace Tessaroon;

/// <summary>
/// The properties of one event type as a column of rows. The rows are created from the definition when they are first needed, and
/// reused for other events.
/// </summary>
public sealed class PropertiesPanel : QuorBase
{
    public readonly Dictionary<string, Property> properties = [];
    public readonly Dictionary<string, PropertiesSubTabButton> tabButtons = [];
    public LevelEventType levelEventType;
    /// <summary>
    /// The inspector that determines the edited event. It also contains the panel, unless that belongs to the particle editor.
    /// </summary>
    public InspectorPanel inspectorPanel = null!;
    /// <summary>The group that is shown, for types whose properties have groups.</summary>
    public string? selectedTab;
    public ScrollView scrollRect = null!;
    private LevelEventInfo definition = null!;

    /// <summary>
    /// The control that was focused with the Tab key; null after a click, which returns the keyboard to the editor.
    /// </summary>
    private static Control? tabFocusedControl;

    /// <summary>Properties without a row, because they aren't edited by hand.</summary>
    public static readonly string[] dontRenderKeys = ["selectTarget"];

    private RectTransform content = null!;

    public void Init(InspectorPanel panel, LevelEventInfo definition)
    {
        (inspectorPanel, this.definition) = (panel, definition);
        // Build the list of decorations now, because the editor notifies it of changes even before it is first shown.
        if (definition.propertiesInfo.Values.Any(static property => property.type == PropertyType.List)) BuildRows();
    }

    /// <summary>Fills all rows from an event of the panel's type.</summary>
    public void SetProperties(LevelEvent levelEvent)
    {
        if (scrollRect == null) BuildRows();
        foreach (Property row in properties.Values)
        {
            row.control.Show(levelEvent);
            row.control.SetRandomLayout();
            SetupCheckmark(row);
        }
        UpdateEnabled();
        // Use a copy, because some controls add and remove rows.
        foreach (Property row in properties.Values.ToArray()) row.control.OnSelectedEventChanged(levelEvent);
    }

    /// <summary>Shows one group of properties.</summary>
    public void SelectTab(string? targetTab)
    {
        if (selectedTab != targetTab) scrollRect.Offset = Vector2.Zero;
        selectedTab = targetTab;
        foreach (PropertiesSubTabButton tab in tabButtons.Values) tab.SetSelected(tab.groupName == targetTab);
        UpdateEnabled();
    }

    /// <summary>Shows, hides, enables and disables rows, depending on the values of the event.</summary>
    public void UpdateEnabled()
    {
        foreach (Property row in properties.Values) row.control.UpdateEnabled();
        if (levelEventType == LevelEventType.LevelSettings) editor.artistLookup.UpdateEvidenceFields(this);
    }

    /// <summary>Updates whether the row has a checkbox, and whether the property is switched on.</summary>
    public void SetupCheckmark(Property property)
    {
        if (inspectorPanel.selectedEvent is not { } evnt) return;
        bool canBeOff = evnt.isFake || property.info.canBeDisabled;
        bool isOff = canBeOff && evnt.disabled.GetValueOrDefault(property.key);
        bool isOffForAll = property.info.canBeDisabled && evnt.realEvents.TrueForAll(each => !each.IsUsed(property.key));
        property.ShowEnabledState(evnt.isFake ? isOff : property.info.canBeDisabled, isOff, evnt.isFake && !isOffForAll, ToggleProperty);
    }

    /// <summary>
    /// Switches a property on or off. Switching it on for several decorations gives them all the first one's value.
    /// </summary>
    private void ToggleProperty(Property property)
    {
        if (inspectorPanel.selectedEvent is not { } evnt) return;
        using var scope = new SaveStateScope(editor);
        evnt.disabled[property.key] = !evnt.disabled.GetValueOrDefault(property.key, true);
        SetupCheckmark(property);
        if (evnt.IsDecoration) editor.UpdateDecorationObject(evnt);
        property.control.ApplyTileChanges();
        property.control.OnValueChange();
    }

    /// <summary>
    /// Whether keys go to a control that was focused with the Tab key, instead of running commands. Text fields don't count,
    /// because they only take keys while being edited.
    /// </summary>
    public static bool IsAnyHandlingKeys => tabFocusedControl is { IsFocused: true } and not TextField;

    public override void Update()
    {
        if (Input.WentDown(KeyCode.Mouse0)) tabFocusedControl = null;
        if (Input.WentDown(KeyCode.Tab)) MoveFocus(QelInput.holdingShift || QelInput.holdingControl ? -1 : 1);
        // With Control held, keys run commands of the editor.
        else if (!QelInput.holdingControl && (Input.WentDown(KeyCode.Return) || Input.WentDown(KeyCode.Space))) PressFocusedButton();
    }

    private void PressFocusedButton()
    {
        if (IsAnyHandlingKeys && tabFocusedControl is Button button && button.Object.GetInParents<PropertiesPanel>() == this) button.Click();
    }

    private void MoveFocus(int direction)
    {
        List<(Control, Property)> tabStops =
            [.. properties.Values.OrderBy(static row => row.Transform.SiblingIndex).SelectMany(FindTabStops)];
        int from = tabStops.FindIndex(static stop => stop.Item1.IsFocused);
        if (from < 0 || IsCompletingWord) return;
        (tabFocusedControl, Property row) = tabStops[(from + direction + tabStops.Count) % tabStops.Count];
        ScrollIntoView(row);
        tabFocusedControl.Focus();
    }

    /// <summary>The usable controls at which the Tab key stops in a row: the checkbox and those of the property.</summary>
    private static IEnumerable<(Control, Property)> FindTabStops(Property row)
    {
        IEnumerable<Control> controls = row.enabledButton == null ? row.control.selectables
            : row.control.selectables.Prepend(row.enabledButton);
        return controls.Where(static control => control is { IsAwake: true, IsInteractable: true }).Select(control =>
            (control, row));
    }

    /// <summary>Whether the Tab key first completes the search text in an open list, instead of moving on.</summary>
    private static bool IsCompletingWord =>
        TweakableDropdown.currentSelectedDropdown is { isShowingList: true } list && list.inputField.Value.Length > 0
        && !list.items.Exists(item => item.localizedValue == list.inputField.Value);

    /// <summary>Scrolls just far enough to show the row.</summary>
    internal void ScrollIntoView(Property row)
    {
        RectTransform area = row.Object.RectTransform;
        scrollRect.ScrollIntoView(-area.LocalPosition.Y - area.Max.Y, area.Size.Y);
    }

    /// <summary>Adds the row of one property, if its kind has a control.</summary>
    public void RenderControl(string propertyKey, PropertyInfo propertyInfo)
    {
        if (MakeControl(propertyInfo) is not { } control) return;
        (control.propertyInfo, control.propertiesPanel) = (propertyInfo, this);
        Property row = Property.Make(content, propertyInfo, control);
        control.propertyTransform = row.Object.RectTransform;
        RectTransform area = Widgets.StretchedArea(row.controlContainer, "Value");
        area.Object.Add(control);
        area.Object.Add(new PropertyControlRightClickHandler { propertyControl = control });
        if (PropertyChoices.Of(propertyInfo) is var (values, labels))
            control.EnumSetup(propertyInfo.enumTypeString ?? "", values, propertyInfo.type == PropertyType.Enum, labels);
        control.Setup();
        AddHelpButton(row);
        if (propertyInfo is { randModeKey: not null, randValueKey: not null, levelEventInfo: { } owner })
            AddRandomControls(row, owner.propertiesInfo[propertyInfo.randValueKey]);
        properties[propertyKey] = row;
    }

    private void BuildRows()
    {
        RectTransform area = Object.RectTransform;
        if (definition.propertiesInfo.ContainsKey(EditorConstants.key_decorations))
        {
            BuildDecorationsList(area);
            return;
        }
        RectTransform body = Widgets.StretchedArea(area, "Rows");
        if (definition.useGroups) BuildTabs(area, body);
        scrollRect = SmoothScrollRect.Make(body).Get<ScrollView>()!;
        content = scrollRect.Content;
        var column = content.Add<Layout>();
        column.IsVertical = true;
        column.FillsCrossAxis = true;
        column.HasAutoHeight = true;
        foreach ((string key, PropertyInfo property) in definition.propertiesInfo)
        {
            bool isHidden = property.controlType == ControlType.Hidden || (property.pro && !LevelEventInfo.AreProEventsUsable);
            if (!isHidden && !dontRenderKeys.Contains(key)) RenderControl(key, property);
        }
    }

    /// <summary>Builds the list of decorations, which fills the panel instead of rows and scrolls by itself.</summary>
    private void BuildDecorationsList(RectTransform area)
    {
        editor.propertyControlDecorationsList = PropertyControl_DecorationsList.Make(area);
        scrollRect = editor.propertyControlDecorationsList.smoothScrollRect.scrollRect;
    }

    private void BuildTabs(RectTransform area, RectTransform body)
    {
        body.OffsetMax = new Vector2(0, -InspectorStyle.GroupTabsHeight);
        RectTransform row = SceneObject.MakeRect("Groups", area).RectTransform;
        row.AnchorMin = Vector2.UnitY;
        row.AnchorMax = Vector2.One;
        row.Pivot = Vector2.UnitY;
        row.SizeDelta = new Vector2(-InspectorStyle.LeftMargin, InspectorStyle.GroupTabsHeight - KitStyle.Gap);
        row.AnchoredPosition = new Vector2(InspectorStyle.LeftMargin, 0);
        (row.Add<Layout>().Gap, row.Get<Layout>()!.FillsCrossAxis) = (7.5f, true);
        foreach (LevelEventInfo.Group group in definition.groups)
        {
            var tab = PropertiesSubTabButton.Make(row, group.name, "groups/" + Path.GetFileName(group.icon));
            tab.onClick += () => SelectTab(group.name);
            tabButtons[group.name] = tab;
        }
    }

    private static PropertyControl? MakeControl(PropertyInfo info) => info.type switch
    {
        PropertyType.Bool => new PropertyControl_Bool(),
        PropertyType.Int or PropertyType.Float or PropertyType.String when info.slider => new PropertyControl_Slider(),
        PropertyType.String when info.stringDropdown => new PropertyControl_Toggle(),
        PropertyType.String when info.controlType == ControlType.LongInputField => new PropertyControl_LongText(),
        PropertyType.Int or PropertyType.Float or PropertyType.String => new PropertyControl_Text(),
        PropertyType.LongString when info.name == "components" => new PropertyControl_Components(),
        PropertyType.LongString when info.name == "properties" => new PropertyControl_EffectValues(),
        PropertyType.LongString => new PropertyControl_LongText(),
        PropertyType.Color => new PropertyControl_Color(),
        PropertyType.File => new PropertyControl_File(),
        PropertyType.Enum => new PropertyControl_Toggle(),
        PropertyType.Vector2 => new PropertyControl_Vector2(),
        PropertyType.Tile => new PropertyControl_Tile(),
        PropertyType.Export => new PropertyControl_Export(),
        PropertyType.Rating => new PropertyControl_Rating(),
        PropertyType.FloatPair => new PropertyControl_FloatPair(),
        PropertyType.Vector2Range => new PropertyControl_Vector2Range(),
        PropertyType.MinMaxGradient => new PropertyControl_MinMaxGradient(),
        PropertyType.FilterProperties => new PropertyControl_FilterProperties(),
        PropertyType.ParticlePlayback => new PropertyControl_ParticlePlayback(),
        PropertyType.Note => new PropertyControl_Note(),
        _ => null,
    };

    private void AddHelpButton(Property row)
    {
        if (row.control is PropertyControl_Components { HasSheet: true } components)
        {
            row.AddHelpButton().Clicked += components.OpenSheet;
            return;
        }
        // Prefer a help text for this event type, because a name can have several meanings: a "tag" belongs to a decoration, or
        // names the events to repeat.
        string key = $"editor.{levelEventType}.{row.key}.help", text = QelString.GetWithCheck(key, out bool exists);
        if (!exists) text = QelString.GetWithCheck(key = $"editor.{row.key}.help", out exists);
        if (!exists) return;
        Button button = row.AddHelpButton();
        button.Clicked += () => editor.ShowPropertyHelp(
            true, button.Object.RectTransform, text, QelString.Get(key + ".buttonText"), QelString.Get(key + ".buttonURL"));
    }

    /// <summary>Adds a control for the second value, and a button that switches between the random modes.</summary>
    private void AddRandomControls(Property row, PropertyInfo secondValue)
    {
        PropertyControl control = row.control, second = MakeControl(secondValue)!;
        second.propertyInfo = secondValue;
        second.propertiesPanel = this;
        second.propertyTransform = control.propertyTransform;
        RectTransform area = Widgets.StretchedArea(row.controlContainer, "Random value");
        area.Object.Add(second);
        second.Setup();
        control.randomControl = second;
        row.AddRandomButton().Clicked += () => control.StoreNextRandomMode();
    }
}
