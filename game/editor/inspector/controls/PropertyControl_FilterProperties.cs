namespace Tessaroon;

/// <summary>
/// The parameters of the screen filter that an event uses. Each filter has its own, so their rows are created when the filter is
/// known. They are below this row and behave like all others.
/// </summary>
public sealed class PropertyControl_FilterProperties : PropertyControl
{
    private const string KeyPrefix = "filter_", LabelPrefix = "editor.filterParameter.";

    /// <summary>Controls of the current filter's parameters, in the filter's order.</summary>
    public readonly List<PropertyControl> inputFields = [];
    /// <summary>Whether parameters that the event doesn't contain yet are switched on.</summary>
    public bool enableProperties;

    /// <summary>The row is only a heading.</summary>
    public override float Height => 0;

    private static LevelEventInfo FilterEventInfo => GCS.levelEventsInfo[nameof(LevelEventType.SetFilterAdvanced)];

    public override void Show(LevelEvent evnt)
    {
        // A newly added event uses all parameters. An event from a file must not change just because it is shown.
        enableProperties = evnt.isNewlyAdded;
        evnt.isNewlyAdded = false;
    }

    public override void OnSelectedEventChanged(LevelEvent levelEvent) => ReloadFilterProperties(levelEvent);

    /// <summary>Also hides the heading if the filter has no parameters.</summary>
    public override void SetEnabled(bool enabled, bool shown) => base.SetEnabled(enabled, shown && inputFields.Count > 0);

    /// <summary>Shows the parameters of a newly chosen filter, and removes all others from the event.</summary>
    public void OnFilterChosen(LevelEvent levelEvent)
    {
        enableProperties = true;
        ReloadFilterProperties(levelEvent);
        foreach (string key in levelEvent.data.Keys.ToArray())
        {
            bool isObsolete = key.StartsWith(KeyPrefix, StringComparison.Ordinal) && !propertiesPanel.properties.ContainsKey(key);
            if (!isObsolete) continue;
            levelEvent.data.Remove(key);
            levelEvent.disabled.Remove(key);
        }
    }

    /// <summary>Recreates the rows for the event's filter. Unknown filters have none.</summary>
    public void ReloadFilterProperties(LevelEvent levelEvent)
    {
        foreach (PropertyControl control in inputFields)
        {
            propertiesPanel.properties.Remove(control.propertyInfo.name);
            control.propertyTransform.Object.Destroy(atOnce: true);
        }
        inputFields.Clear();
        if (ScreenFilters.Find(levelEvent["filter"] as string ?? "") is { } filter)
            foreach (ShaderProperty field in ScreenFilters.FieldsOf(filter)) AddRow(levelEvent, field);
        UpdateEnabled();
    }

    private void AddRow(LevelEvent levelEvent, ShaderProperty field)
    {
        PropertyInfo definition = DefinitionOf(field);
        if (definition.type == PropertyType.String) return;
        string key = definition.name;
        if (!Fits(levelEvent[key], definition.type))
            (levelEvent[key], levelEvent.disabled[key]) = (definition.value_default, !enableProperties);
        else levelEvent.disabled[key] = levelEvent.disabled.GetValueOrDefault(key);
        propertiesPanel.RenderControl(key, definition);
        Property row = propertiesPanel.properties[key];
        inputFields.Add(row.control);
        row.Transform.SiblingIndex = propertyTransform.SiblingIndex + inputFields.Count;
        row.control.Show(levelEvent);
        propertiesPanel.SetupCheckmark(row);
        row.control.UpdateEnabled();
    }

    private static bool Fits(object? value, PropertyType type) => type switch
    {
        PropertyType.Int or PropertyType.Float => value is int or float,
        PropertyType.Color => value is string,
        _ => value is Vector2,
    };

    /// <summary>Creates a property definition for a filter's parameter. Levels store most numbers in percent.</summary>
    private static PropertyInfo DefinitionOf(ShaderProperty field)
    {
        PropertyType type = QelEditorUtils.TypeToPropertyType(field.ValueType);
        string unit = QelEditorUtils.FilterFieldToUnit(type, field.Name);
        float scale = QelEditorUtils.UnitMultiplier(unit);
        Vector4 defaultValue = field.Default;
        var definition = new PropertyInfo(FilterEventInfo.propertiesInfo["propertiesTemplate"].dict, FilterEventInfo)
        {
            name = KeyPrefix + field.Name, type = type, unit = unit, customLabel = LabelOf(field.Name),
            slider = field.Range != null, invisible = false, encode = true,
            value_default = type switch
            {
                PropertyType.Int => (int)defaultValue.X,
                PropertyType.Float => Scaled(defaultValue.X),
                PropertyType.Color => new Color(defaultValue.X, defaultValue.Y, defaultValue.Z, defaultValue.W).ToHex(useAlpha: true),
                _ => new Vector2(defaultValue.X, defaultValue.Y),
            },
        };
        if (field.Range is not var (min, max)) return definition;
        (definition.float_min, definition.float_max) = (Scaled(min), Scaled(max));
        (definition.int_min, definition.int_max) = ((int)min, (int)max);
        return definition;

        // 100 times 0.3 isn't exactly 30 in single precision.
        float Scaled(float value) => MathF.Round(value * scale, 3);
    }

    private static string LabelOf(string parameter)
    {
        string label = QelString.GetWithCheck(LabelPrefix + parameter, out bool exists);
        return exists ? label : QelUtils.UnCamelCase(
            parameter, QelUtils.UnCamelCaseOptions.SpaceBeforeNumbers | QelUtils.UnCamelCaseOptions.UnderbarToSpace);
    }
}
