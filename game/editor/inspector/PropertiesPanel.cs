namespace Tessaroon;

/// <summary>
/// The properties of one type of event as a column of rows, made from its definition when it is first shown. Afterwards it only
/// fills them from one event or another.
/// </summary>
public sealed partial class PropertiesPanel : QuorBase
{
    public readonly Dictionary<string, Property> properties = [];
    public readonly Dictionary<string, PropertiesSubTabButton> tabButtons = [];
    public LevelEventType levelEventType;
    /// <summary>Says which event is edited.</summary>
    public InspectorPanel inspectorPanel = null!;
    /// <summary>The group that is shown, for types whose properties have groups.</summary>
    public string? selectedTab;
    public ScrollView scrollRect = null!;
    private LevelEventInfo definition = null!;

    public void Init(InspectorPanel panel, LevelEventInfo definition)
    {
        (inspectorPanel, this.definition) = (panel, definition);
        // The editor tells the list of decorations of changes before anybody looks at it.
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
        // Some add and remove rows.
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

    /// <summary>Rows come, go and grey out as the definition says for the values of the event.</summary>
    public void UpdateEnabled()
    {
        foreach (Property row in properties.Values) row.control.UpdateEnabled();
        if (levelEventType == LevelEventType.LevelSettings) editor.artistLookup.EnableEvidence(this);
    }

    /// <summary>Whether the row has a tick, and whether its property has an effect on the edited event.</summary>
    public void SetupCheckmark(Property property)
    {
        if (inspectorPanel.selectedEvent is not { } evnt) return;
        bool canBeOff = evnt.isFake || property.info.canBeDisabled;
        bool isOff = canBeOff && evnt.disabled.GetValueOrDefault(property.key);
        bool doAllWithout = property.info.canBeDisabled && evnt.realEvents.TrueForAll(each => !each.IsUsed(property.key));
        property.ShowSwitch(evnt.isFake ? isOff : property.info.canBeDisabled, isOff, evnt.isFake && !doAllWithout, ToggleProperty);
    }

    /// <summary>Takes a property up or leaves it alone; for several decorations it takes over the value that is shown.</summary>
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
}
