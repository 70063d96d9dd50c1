namespace Tessaroon;

/// <summary>Which tabs stand beside the inspector, and the ways from one to the next.</summary>
public sealed partial class InspectorPanel
{
    /// <summary>From one tab to the next, in units of the canvas.</summary>
    public const float tabHeight = 68;

    /// <summary>A tab for each type of event on the tile, and the panel of one of them.</summary>
    public void ShowTabsForFloor(int floorID)
    {
        List<LevelEventType> types =
            [.. editor.events.Where(evnt => evnt.floor == floorID).Select(static evnt => evnt.eventType).Distinct()];
        ShowMessage(null);
        if (types.Count > 0)
        {
            LevelEventType type = types.Contains(cacheSelectedEventType) ? cacheSelectedEventType : types.Min();
            selectedEventType = LevelEventType.None;
            editor.DeselectAllDecorations();
            ShowPanel(type);
            ShowInspector(true);
        }
        else
        {
            ShowPanel(LevelEventType.None);
            editor.DeselectAllDecorations();
            ShowMessage("editor.dialog.noEventsOnTile");
        }
        LayOutTabs(inspectorTabs.FindAll(tab => types.Contains(tab.levelEventType)));
    }

    public void HideAllInspectorTabs()
    {
        LayOutTabs([]);
        titleCanvas.SetActive(false);
        if (!editor.SelectionIsEmpty()) ShowMessage("editor.dialog.noEventsOnTile");
        else if (editor.SelectionDecorationIsEmpty()) ShowMessage("editor.dialog.noSelectedDecoration");
        ShowPanel(LevelEventType.None);
    }

    /// <summary>Goes round from the last to the first.</summary>
    public void CycleTabs(bool selectNext)
    {
        List<InspectorTab> shown = inspectorTabs.FindAll(static tab => tab.Object.ActiveSelf);
        int at = shown.FindIndex(tab => tab.levelEventType == selectedEventType);
        if (at >= 0) ShowPanel(shown[(at + (selectNext ? 1 : -1) + shown.Count) % shown.Count].levelEventType);
    }

    public void CycleSelectedEventTab(bool next) => GetSelectedEventTab()?.cycleButtons.CycleEvent(next);

    public InspectorTab? GetTabForEventType(LevelEventType eventType) =>
        inspectorTabs.Find(tab => tab.levelEventType == eventType);
    public InspectorTab? GetSelectedEventTab() => GetTabForEventType(selectedEventType);
    public int EventNumOfTab(LevelEventType eventType) => GetTabForEventType(eventType)?.eventIndex ?? 0;

    private void MoveTab(LevelEventType type, int place)
    {
        if (GetTabForEventType(type) is not { } tab) return;
        inspectorTabs.Remove(tab);
        inspectorTabs.Insert(place, tab);
    }

    /// <summary>From the top down; more than fit stand closer.</summary>
    private void LayOutTabs(List<InspectorTab> shown)
    {
        float room = tabs.Size.Y;
        int count = shown.Count;
        float pitch = tabHeight * count < room ? tabHeight : room / count + (room - tabHeight * count) / (count * count);
        foreach (InspectorTab tab in inspectorTabs) tab.Object.SetActive(shown.Contains(tab));
        for (int i = 0; i < count; i++) shown[i].Object.RectTransform.SetAnchorPosY(-pitch * i);
    }
}
