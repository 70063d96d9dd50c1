using Tessaroon.Engine;

namespace Tessaroon.Tests.Editor;

/// <summary>Changes events and settings through the fields and buttons of the inspectors.</summary>
public class InspectorTests : EditorTest
{
    /// <summary>Kinds that hold nothing to edit by hand.</summary>
    private static readonly PropertyType[] withoutRow =
        [PropertyType.Array, PropertyType.FilterProperties, PropertyType.MinMaxGradient];

    private static PropertiesPanel Panel => Editor.levelEventsPanel.GetPanelOfType(Editor.levelEventsPanel.selectedEvent!)!;
    private static LevelEvent Shown => Editor.levelEventsPanel.selectedEvent!;

    private static T Control<T>(string property) where T : PropertyControl => (T)Panel.properties[property].control;

    [Fact]
    public void Every_event_and_settings_block_has_a_panel_with_all_names_and_controls()
    {
        List<string> warnings = [];
        void Listen(LogEntry entry) => warnings.Add(entry.Text);
        OpenEditor();
        Log.Written += Listen;
        foreach (LevelEventInfo info in GCS.levelEventsInfo.Values)
        {
            if (!info.isDecoration) ShowNew(info.type);
            else Editor.SelectDecoration(Editor.AddDecoration(info.type));
            CheckPanel(Editor.levelEventsPanel, info);
        }
        foreach (LevelEventInfo info in GCS.settingsInfo.Values.Where(static info => info.type != LevelEventType.EventSettings))
        {
            Editor.settingsPanel.ShowPanel(info.type);
            if (info.type != LevelEventType.DecorationSettings) CheckPanel(Editor.settingsPanel, info);
        }
        Log.Written -= Listen;
        Assert.Empty(warnings);
    }

    private static void ShowNew(LevelEventType type)
    {
        Select(3);
        Editor.AddEvent(3, type);
        Editor.levelEventsPanel.ShowPanel(type);
    }

    private static void CheckPanel(InspectorPanel inspector, LevelEventInfo info)
    {
        Assert.Equal(info.type, inspector.selectedEventType);
        PropertiesPanel panel = inspector.GetPanelOfType(inspector.selectedEvent!)!;
        IEnumerable<PropertyInfo> edited = info.propertiesInfo.Values.Where(property => property.controlType != ControlType.Hidden
            && !property.pro && !withoutRow.Contains(property.type) && !PropertiesPanel.dontRenderKeys.Contains(property.name));
        Assert.Equal(edited.Select(static property => property.name), panel.properties.Keys);
        Assert.All(panel.properties.Values, static row => Assert.NotEmpty(row.label.Content));
    }
}
