namespace Tessaroon;

/// <summary>
/// One of the editor's two inspectors: the settings of the level, or the events of what is selected. Shows one panel of
/// properties at a time, with a tab for each type.
/// </summary>
public sealed partial class InspectorPanel : QuorBase
{
    /// <summary>The type that any inspector showed last: it stays open from tile to tile.</summary>
    public static LevelEventType cacheSelectedEventType;

    public LevelEventType selectedEventType;
    /// <summary>What the shown panel edits; for several decorations one that stands for them.</summary>
    public LevelEvent? selectedEvent;
    public int cacheEventIndex;
    public readonly List<PropertiesPanel> panelsList = [];
    private readonly List<InspectorTab> inspectorTabs = [];

    public void Init(IReadOnlyDictionary<string, LevelEventInfo> definitions, bool floorPanel)
    {
        this.floorPanel = floorPanel;
        BuildFrame();
        foreach ((string name, LevelEventInfo definition) in definitions)
        {
            LevelEventType type = name.ToEnum(LevelEventType.None);
            if (type == LevelEventType.EventSettings) continue;
            AddPanel(type, definition);
            inspectorTabs.Add(InspectorTab.Make(tabs, type, this));
        }
        // Comments are read first, bookmarks have nothing to edit.
        MoveTab(LevelEventType.EditorComment, 0);
        MoveTab(LevelEventType.Bookmark, inspectorTabs.Count - 1);
        if (!floorPanel) LayOutTabs(inspectorTabs);
    }

    /// <summary>The panel of a settings block shows another level's block from now on.</summary>
    public void BindSettings(LevelEvent block)
    {
        if (selectedEventType != block.eventType) return;
        selectedEvent = block;
        GetPanelOfType(block)?.SetProperties(block);
    }

    /// <param name="eventIndex">Which event of the type on the selected tile.</param>
    public void ShowPanel(LevelEventType eventType, int eventIndex = 0)
    {
        EndEdit();
        using var scope = new SaveStateScope(editor, clearRedo: false, dataHasChanged: false);
        if (editor.cacheSelectedEventIndex >= 1) eventIndex = editor.cacheSelectedEventIndex;
        else cacheEventIndex = eventIndex;
        if (eventType != LevelEventType.None) cacheSelectedEventType = eventType;
        PropertiesPanel? panel = SwitchTo(eventType);
        if (eventType == LevelEventType.None)
        {
            selectedEventType = eventType;
            return;
        }
        title.Content = QelString.Get("editor." + eventType);
        if (FindEvent(eventType, eventIndex) is not { } evnt || panel == null) return;
        (selectedEvent, selectedEventType) = (evnt, evnt.eventType);
        if (eventType == LevelEventType.KillPlayer) ShowMessage("editor.dialog.usingKillPlayer", isAbovePanel: true);
        panel.SetProperties(evnt);
        panel.SelectTab(panel.tabButtons.Values.FirstOrDefault()?.groupName);
        int count = floorPanel && !evnt.IsDecoration ? editor.GetSelectedFloorEvents(eventType)!.Count : 1;
        foreach (InspectorTab tab in inspectorTabs) tab.SetSelected(tab.levelEventType == evnt.eventType, eventIndex, count);
    }

    public void ShowPanelOfEvent(LevelEvent evnt)
    {
        if (editor.GetSelectedFloorEvents(evnt.eventType) is { } present)
            ShowPanel(evnt.eventType, Math.Max(0, present.IndexOf(evnt)));
    }

    public PropertiesPanel? ShownPanel => panelsList.Find(static panel => panel.Object.ActiveSelf);
    public PropertiesPanel? GetPanelOfType(LevelEvent evnt) => panelsList.Find(panel => panel.levelEventType == evnt.eventType);

    /// <summary>Shows a value again that changed outside the panel.</summary>
    public void UpdatePropertyText(LevelEvent evnt, string property)
    {
        if (selectedEventType != evnt.eventType) return;
        if (selectedEvent is { isFake: true }) ShowCommonValues();
        else if (selectedEvent == evnt
            && GetPanelOfType(evnt)!.properties.GetValueOrDefault(property) is { } row) row.control.Show(evnt);
    }

    /// <summary>The player types the name of an artist: those who are known by it drop down below the field.</summary>
    public void ToggleArtistPopup(string search, PropertyControl_Text control) =>
        editor.artistLookup.Look(search, control, isFilled: false);

    /// <summary>What is being typed or picked belongs to the event that was shown until now.</summary>
    private void EndEdit()
    {
        editor.colorPickerPopup.Hide();
        editor.gradientEditorPopup.Hide();
        if (Interface.Selected?.GetInParents<InspectorPanel>() == this) Interface.Selected = null;
    }

    private PropertiesPanel? SwitchTo(LevelEventType eventType)
    {
        PropertiesPanel? shown = null;
        foreach (PropertiesPanel panel in panelsList)
        {
            if (panel.levelEventType == eventType) shown = panel;
            else panel.Object.SetActive(false);
        }
        shown?.Object.SetActive(true);
        titleCanvas.SetActive(shown != null);
        return shown;
    }

    private LevelEvent? FindEvent(LevelEventType eventType, int index)
    {
        if (EditorConstants.IsSetting(eventType)) return Array.Find(editor.levelData.settings, block =>
            block.eventType == eventType);
        if (GCS.levelEventsInfo[eventType.ToString()].isDecoration) return FindDecoration();
        ShowMessage(null);
        return editor.GetSelectedFloorEvents(eventType)?.ElementAtOrDefault(index);
    }
}
