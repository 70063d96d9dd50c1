namespace Tessaroon;

/// <summary>
/// One of the editor's two inspectors: the settings of the level, or the events of what is selected. Shows one panel of
/// properties at a time, with a tab for each type.
/// </summary>
public sealed partial class InspectorPanel : QuorBase
{
    /// <summary>The type that any inspector showed last.</summary>
    public static LevelEventType cacheSelectedEventType;

    public LevelEventType selectedEventType;
    public LevelEvent? selectedEvent;
    public int cacheEventIndex;
    public bool showInspector;

    public void Init(IReadOnlyDictionary<string, LevelEventInfo> definitions, bool floorPanel) { }
    /// <summary>The panel of a settings block shows another level's block from now on.</summary>
    public void BindSettings(LevelEvent block) { }
    public void ShowPanel(LevelEventType eventType, int eventIndex = 0) { }
    public void ShowPanelOfEvent(LevelEvent evnt) { }
    public void ShowTabsForFloor(int floorID) { }
    public void HideAllInspectorTabs() { }
    public void ShowInspector(bool show, bool forceAction = false) { }
    public void CycleTabs(bool selectNext) { }
    public void CycleSelectedEventTab(bool next) { }
    public int EventNumOfTab(LevelEventType eventType) => 0;
    /// <summary>Shows a value again that changed outside the panel.</summary>
    public void UpdatePropertyText(LevelEvent evnt, string property) { }
}
