/*
 * Turns the definition of an event type into controls on screen. BuildRows prepares the scroll
 * view and its column, then hands each visible property to RenderControl, which lets MakeControl
 * pick the control, wraps it in a Property row and enters that in properties, where the Tab key
 * finds its stops. A definition with the decorations key takes a different path: it gets one list
 * and no rows. RenderControl puts its rows into content, so it may only be called once BuildRows
 * has taken the path with rows.
 */
namespace Tessaroon;

/// <summary>From the definition of a type to its rows.</summary>
public sealed partial class PropertiesPanel
{
    /// <summary>Properties that nobody edits by hand.</summary>
    public static readonly string[] dontRenderKeys = ["selectTarget"];

    /// <summary>
    /// Parent of the rows. It stays null in a panel that shows the list of decorations.
    /// </summary>
    private RectTransform content = null!;

    /// <summary>Adds the row of one property, if its kind has a control.</summary>
    public void RenderControl(string propertyKey, PropertyInfo propertyInfo)
    {
        // A kind without a control leaves no entry in properties, so code that looks up a key must
        // allow for its absence.
        if (MakeControl(propertyInfo) is not { } control) return;
        (control.propertyInfo, control.propertiesPanel) = (propertyInfo, this);
        // Make reads control.Height to size the row, so a control must know its height before
        // Setup has run.
        Property row = Property.Make(content, propertyInfo, control);
        control.propertyTransform = row.Object.RectTransform;
        RectTransform area = Widgets.Filling(row.controlContainer, "Value");
        area.Object.Add(control);
        area.Object.Add(new PropertyControlRightClickHandler { propertyControl = control });
        if (PropertyChoices.Of(propertyInfo) is var (values, labels))
            control.EnumSetup(propertyInfo.enumTypeString ?? "", values, propertyInfo.type == PropertyType.Enum, labels);
        // Setup comes after the definition, panel, row and choices are in place, so a control can
        // rely on them there.
        control.Setup();
        // Help comes before the random button, which moves left only if a help button already
        // exists.
        AddHelp(row);
        if (propertyInfo is { randModeKey: not null, randValueKey: not null, levelEventInfo: { } owner })
            AddRandom(row, owner.propertiesInfo[propertyInfo.randValueKey]);
        properties[propertyKey] = row;
    }

    /// <summary>
    /// Both paths set scrollRect. SetProperties takes a null scrollRect as the sign that nothing is
    /// built yet, so a new path has to set it too.
    /// </summary>
    private void BuildRows()
    {
        RectTransform area = Object.RectTransform;
        if (definition.propertiesInfo.ContainsKey(EditorConstants.key_decorations))
        {
            BuildDecorationsList(area);
            return;
        }
        RectTransform body = Widgets.Filling(area, "Rows");
        if (definition.useGroups) BuildTabs(area, body);
        scrollRect = SmoothScrollRect.Make(body).Get<ScrollView>()!;
        content = scrollRect.Content;
        var column = content.Add<Layout>();
        (column.IsVertical, column.FillsAcross, column.FitsHeight) = (true, true, true);
        foreach ((string key, PropertyInfo property) in definition.propertiesInfo)
        {
            // A pro property is hidden only while pro events can't be used. Hidden properties get
            // no row, but can still be the second value of another row, because that is read
            // straight from propertiesInfo.
            bool isHidden = property.controlType == ControlType.Hidden || (property.pro && !LevelEventInfo.AreProEventsUsable);
            if (!isHidden && !dontRenderKeys.Contains(key)) RenderControl(key, property);
        }
    }

    /// <summary>It has no rows of properties: the list fills the panel and scrolls by itself.</summary>
    private void BuildDecorationsList(RectTransform area)
    {
        editor.propertyControlDecorationsList = PropertyControl_DecorationsList.Make(area);
        // The list's own scroll view stands in for the panel's, so this panel also counts as
        // built.
        scrollRect = editor.propertyControlDecorationsList.smoothScrollRect.scrollRect;
    }

    private void BuildTabs(RectTransform area, RectTransform body)
    {
        // The body gives up a strip at its top for the tabs, which is why it must exist before
        // they are built.
        body.OffsetMax = new Vector2(0, -InspectorLook.GroupsHeight);
        RectTransform row = SceneObject.Rect("Groups", area).RectTransform;
        (row.AnchorMin, row.AnchorMax, row.Pivot) = (Vector2.UnitY, Vector2.One, Vector2.UnitY);
        row.SizeDelta = new Vector2(-InspectorLook.LeftMargin, InspectorLook.GroupsHeight - KitLook.Gap);
        row.AnchoredPosition = new Vector2(InspectorLook.LeftMargin, 0);
        (row.Add<Layout>().Gap, row.Get<Layout>()!.FillsAcross) = (7.5f, true);
        foreach (LevelEventInfo.Group group in definition.groups)
        {
            // Only the last part of the icon's path counts: "a/b/move" becomes "groups/move". The
            // group's name ties everything together, as SelectTab compares it with the tab's
            // groupName.
            var tab = PropertiesSubTabButton.Make(row, group.name, "groups/" + Path.GetFileName(group.icon));
            tab.onClick += () => SelectTab(group.name);
            tabButtons[group.name] = tab;
        }
    }

    /// <summary>
    /// The first matching arm wins, so the arms with conditions must stay above the general ones: a
    /// String with both slider and stringDropdown gets a slider. Kinds that aren't listed, such as
    /// List, give null.
    /// </summary>
    private static PropertyControl? MakeControl(PropertyInfo info) => info.type switch
    {
        PropertyType.Bool => new PropertyControl_Bool(),
        PropertyType.Int or PropertyType.Float or PropertyType.String when info.slider => new PropertyControl_Slider(),
        PropertyType.String when info.stringDropdown => new PropertyControl_Toggle(),
        PropertyType.String when info.controlType == ControlType.LongInputField => new PropertyControl_LongText(),
        PropertyType.Int or PropertyType.Float or PropertyType.String => new PropertyControl_Text(),
        PropertyType.LongString when info.name == "components" => new PropertyControl_Components(),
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

    private static void AddHelp(Property row)
    {
        if (row.control is PropertyControl_Components components)
        {
            row.AddHelp().Clicked += components.OpenSheet;
            return;
        }
        // A row with the key "tag" looks for "editor.tag.help" and gets no button if that text is
        // missing. The help text is fetched now, but the two texts for its button only at each
        // click.
        string key = $"editor.{row.key}.help", text = QelString.GetWithCheck(key, out bool exists);
        if (!exists) return;
        Button button = row.AddHelp();
        button.Clicked += () => editor.ShowPropertyHelp(
            true, button.Object.RectTransform, text, QelString.Get(key + ".buttonText"), QelString.Get(key + ".buttonURL"));
    }

    /// <summary>The button goes through the ways to choose a value by chance.</summary>
    private void AddRandom(Property row, PropertyInfo secondValue)
    {
        // The second value must be of a kind that MakeControl knows, as null would fail on the
        // next line. Its control shares the first one's row and isn't entered in properties.
        PropertyControl control = row.control, second = MakeControl(secondValue)!;
        (second.propertyInfo, second.propertiesPanel, second.propertyTransform) = (secondValue, this, control.propertyTransform);
        RectTransform area = Widgets.Filling(row.controlContainer, "Random value");
        area.Object.Add(second);
        second.Setup();
        control.randomControl = second;
        row.AddRandom().Clicked += () => control.StoreNextRandomMode();
    }
}
