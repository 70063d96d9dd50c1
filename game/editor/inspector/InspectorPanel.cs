namespace Tessaroon;

/// <summary>
/// One of the editor's two inspectors: the settings of the level, or the events of what is selected. Shows one panel of
/// properties at a time, with a tab for each type.
/// </summary>
public sealed class InspectorPanel : QuorBase
{
    /// <summary>The event type that was shown last. It stays open when another tile is selected that has such an event.</summary>
    public static LevelEventType cacheSelectedEventType;

    public LevelEventType selectedEventType;
    /// <summary>The event that the shown panel edits; for several decorations, a merged event that stands for them.</summary>
    public LevelEvent? selectedEvent;
    public int cacheEventIndex;
    public readonly List<PropertiesPanel> panelsList = [];
    private readonly List<InspectorTab> inspectorTabs = [];

    private const float Tolerance = 0.0001f;

    // The frame around the properties: a plate with title, buttons and message, which slides in and out.
    private const float SlideSeconds = 0.25f, ButtonSize = 32;

    public RectTransform rect = null!, panels = null!, tabs = null!;
    public Text title = null!, messageText = null!;
    public SceneObject titleCanvas = null!;
    public Button deleteEventButton = null!, disableEventButton = null!;
    public Image disableEventButtonImage = null!;
    /// <summary>Whether the inspector is open, not hidden beyond the edge of the screen.</summary>
    public bool showInspector;
    /// <summary>
    /// Whether the player has hidden the inspector. Only calls with forceAction, such as a click on a tab, show it again.
    /// </summary>
    public bool permaHideInspector;
    /// <summary>Whether this is the inspector for events, on the right side. The other one is for settings.</summary>
    public bool floorPanel;
    private Tween? inspectorTween;

    /// <summary>Usual distance from one tab to the next, in units of the canvas.</summary>
    public const float tabHeight = 68;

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
        // Put the comment tab first, because it is read first, and the bookmark tab last, because it has nothing to edit.
        MoveTab(LevelEventType.EditorComment, 0);
        MoveTab(LevelEventType.Bookmark, inspectorTabs.Count - 1);
        if (!floorPanel) ArrangeTabs(inspectorTabs);
    }

    /// <summary>
    /// Replaces the shown event with another one of the same type, such as the settings of another level. Ignores other types.
    /// </summary>
    public void ReplaceShownEvent(LevelEvent block)
    {
        if (selectedEventType != block.eventType) return;
        selectedEvent = block;
        GetPanelOfType(block)?.SetProperties(block);
    }

    /// <summary>Shows the panel of an event type. Keeps the current panel if the selected tile has no such event.</summary>
    /// <param name="eventIndex">
    /// Index of the event among those of its type on the selected tile; the last one if there are fewer. Ignored when the
    /// selection is restored after a playtest, which shows the same event as before.
    /// </param>
    public void ShowPanel(LevelEventType eventType, int eventIndex = 0)
    {
        EndEdit();
        if (editor.cacheSelectedEventIndex >= 1) eventIndex = editor.cacheSelectedEventIndex;
        int count = IsTileEvent(eventType) ? editor.GetSelectedFloorEvents(eventType)?.Count ?? 0 : 1;
        if (count == 0) return;
        using var scope = new SaveStateScope(editor, clearRedo: false, dataHasChanged: false);
        cacheEventIndex = eventIndex = Math.Min(eventIndex, count - 1);
        if (floorPanel && eventType != LevelEventType.None) cacheSelectedEventType = eventType;
        PropertiesPanel? panel = SwitchTo(eventType);
        if (eventType == LevelEventType.None)
        {
            (selectedEvent, selectedEventType) = (null, eventType);
            return;
        }
        title.Content = QelString.Get("editor." + eventType);
        if (FindEvent(eventType, eventIndex) is not { } evnt || panel == null) return;
        (selectedEvent, selectedEventType) = (evnt, evnt.eventType);
        if (eventType == LevelEventType.KillPlayer) ShowMessage("editor.dialog.usingKillPlayer", isAbovePanel: true);
        panel.SetProperties(evnt);
        panel.SelectTab(panel.tabButtons.Values.FirstOrDefault()?.groupName);
        foreach (InspectorTab tab in inspectorTabs) tab.SetSelected(tab.levelEventType == evnt.eventType, eventIndex, count);
    }

    public void ShowPanelOfEvent(LevelEvent evnt)
    {
        if (editor.GetSelectedFloorEvents(evnt.eventType) is { } present)
            ShowPanel(evnt.eventType, Math.Max(0, present.IndexOf(evnt)));
    }

    public PropertiesPanel? ShownPanel => panelsList.Find(static panel => panel.Object.ActiveSelf);
    public PropertiesPanel? GetPanelOfType(LevelEvent evnt) => panelsList.Find(panel => panel.levelEventType == evnt.eventType);

    /// <summary>Updates the shown value of a property that was changed outside the panel.</summary>
    public void UpdatePropertyText(LevelEvent evnt, string property)
    {
        if (selectedEventType != evnt.eventType) return;
        if (selectedEvent is { isFake: true }) ShowCommonValues();
        else if (selectedEvent == evnt
            && GetPanelOfType(evnt)!.properties.GetValueOrDefault(property) is { } row) row.control.Show(evnt);
    }

    /// <summary>Lists the known artists that match the typed name, below the field.</summary>
    public void ToggleArtistPopup(string search, PropertyControl_Text control) =>
        editor.artistLookup.LookUp(search, control, isSetByEditor: false);

    /// <summary>Ends typing and closes the colour pickers, so that their values are still stored in the old event.</summary>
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

    private bool IsTileEvent(LevelEventType eventType) =>
        floorPanel && eventType != LevelEventType.None && !GCS.levelEventsInfo[eventType.ToString()].isDecoration;

    private LevelEvent? FindEvent(LevelEventType eventType, int index)
    {
        if (EditorConstants.IsSetting(eventType)) return Array.Find(editor.levelData.settings, block =>
            block.eventType == eventType);
        if (GCS.levelEventsInfo[eventType.ToString()].isDecoration) return GetEventForSelectedDecorations();
        ShowMessage(null);
        return editor.GetSelectedFloorEvents(eventType)?.ElementAtOrDefault(index);
    }

    private LevelEvent? GetEventForSelectedDecorations()
    {
        List<LevelEvent> selected = editor.selectedDecorations;
        LevelEvent? shown = selected.Count switch
        {
            0 => null,
            1 => selected[0],
            _ => selected.TrueForAll(each => each.eventType == selected[0].eventType) ? Merge(selected) : null,
        };
        if (shown != null) ShowMessage(null);
        else if (selected.Count > 0)
        {
            titleCanvas.SetActive(false);
            ShowMessage("editor.dialog.differentTypeDecorationSelected");
            SwitchTo(LevelEventType.None);
            (selectedEvent, selectedEventType) = (null, LevelEventType.None);
        }
        ArrangeTabs(inspectorTabs.FindAll(tab => tab.levelEventType == shown?.eventType));
        return shown;
    }

    /// <summary>
    /// Updates the panel after several selected decorations were changed outside it. The next edit writes all shown values into
    /// each decoration, so none of them may be outdated.
    /// </summary>
    public void ShowCommonValues()
    {
        if (selectedEventType == LevelEventType.None || selectedEvent is not { isFake: true }) return;
        selectedEvent = Merge(editor.selectedDecorations);
        GetPanelOfType(selectedEvent)!.SetProperties(selectedEvent);
    }

    /// <summary>
    /// Creates an event that stands for several decorations. A property is switched off in it if its values differ (for vectors,
    /// in both parts), or if it is switched off in any of the decorations.
    /// </summary>
    private static LevelEvent Merge(List<LevelEvent> selected)
    {
        LevelEvent first = selected[0];
        var merged = new LevelEvent(first.floor, first.eventType) { isFake = true, realEvents = [.. selected] };
        foreach ((string key, PropertyInfo property) in first.info.propertiesInfo)
        {
            if (property.isFloor)
            {
                merged.disabled[key] = selected.Exists(each => each.floor != first.floor);
                continue;
            }
            // Pro properties are also switched off while pro events are disabled, so that each decoration keeps its own value.
            merged.disabled[key] = property.pro && !LevelEventInfo.AreProEventsUsable || selected.Exists(each =>
                !EventPropertyEquals(property, first[key], each[key]) || property.canBeDisabled && !each.IsUsed(key));
            // Switching on a property that differs gives all decorations the first one's value, so that value must be complete.
            merged[key] = first[key] is Vector2 vector && !merged.disabled[key] ? ClearDifferingParts(vector, selected, key) : first[key];
        }
        return merged;
    }

    /// <summary>Replaces parts of a vector that differ between the decorations with NaN, which is shown as empty.</summary>
    private static Vector2 ClearDifferingParts(Vector2 vector, List<LevelEvent> selected, string key)
    {
        foreach (Vector2 other in selected.Select(each => each.GetVector2(key)))
        {
            if (!AreNear(vector.X, other.X)) vector.X = float.NaN;
            if (!AreNear(vector.Y, other.Y)) vector.Y = float.NaN;
        }
        return vector;
    }

    /// <summary>Whether two events have the same value of a property. For vectors, one equal part is enough.</summary>
    public static bool EventPropertyEquals(PropertyInfo p, object? d1, object? d2) => (d1, d2) switch
    {
        (float a, float b) => AreNear(a, b),
        (Vector2 a, Vector2 b) => AreNear(a.X, b.X) || AreNear(a.Y, b.Y),
        _ => Equals(d1, d2),
    };

    private static bool AreNear(float a, float b) => MathF.Abs(a - b) < Tolerance;

    /// <param name="forceAction">
    /// Whether to do this even if the player has hidden the inspector. After hiding it this way, only another such call shows it
    /// again.
    /// </param>
    public void ShowInspector(bool show, bool forceAction = false)
    {
        if (permaHideInspector && !forceAction) return;
        if (forceAction) permaHideInspector = !show;
        showInspector = show;
        inspectorTween?.Kill();
        inspectorTween = Tweens.To(() => rect.AnchoredPosition.X, rect.SetAnchorPosX, show ? 0 : HiddenX, SlideSeconds)
            .WithEase(Ease.OutQuad).WithTarget(this).OnRealTime();
    }

    public override void Update()
    {
        if (!floorPanel || selectedEvent is not { } shown) return;
        disableEventButtonImage.Sprite = Icons.Load(!shown.IsDecoration ? "editor/inspector/power"
            : IsVisible(shown) ? "editor/list/eye" : "editor/list/eye-off");
        disableEventButtonImage.Color = (shown.IsDecoration ? IsVisible(shown) : shown.active) ? Color.White : Palette.Coral;
    }

    private float HiddenX => floorPanel ? rect.Size.X : -rect.Size.X;

    private void BuildFrame()
    {
        float side = floorPanel ? 1 : 0;
        rect = SceneObject.MakeRect("Body", Transform).RectTransform;
        rect.AnchorMin = new Vector2(side, 0);
        rect.AnchorMax = new Vector2(side, 1);
        rect.Pivot = new Vector2(side, 1);
        (rect.OffsetMin, rect.OffsetMax) = (new Vector2(0, InspectorStyle.SpaceBelow), new Vector2(0, -InspectorStyle.SpaceAbove));
        rect.SizeDelta = rect.SizeDelta with { X = InspectorStyle.Width };
        tabs = SceneObject.MakeRect("Tabs", rect).RectTransform;
        tabs.Stretch();
        RectTransform plate = Widgets.StretchedArea(rect, "Plate");
        if (floorPanel) plate.OffsetMax = new Vector2(InspectorStyle.Bleed, 0);
        else plate.OffsetMin = new Vector2(-InspectorStyle.Bleed, 0);
        KitStyle.PanelBackground(plate);
        BuildTitle();
        panels = SceneObject.MakeRect("Panels", rect).RectTransform;
        panels.Stretch();
        panels.OffsetMin = new Vector2(0, KitStyle.Gap);
        BuildMessage();
        PanelTransformGizmoHolder.Make(rect, floorPanel ? "events" : "settings", edge: 1 - side);
        showInspector = !floorPanel;
        if (floorPanel) rect.SetAnchorPosX(HiddenX);
    }

    private void BuildTitle()
    {
        RectTransform strip = AddTopStrip("Title", InspectorStyle.TitleHeight - KitStyle.Gap, KitStyle.Gap);
        titleCanvas = strip.Object;
        RectTransform textArea = Widgets.StretchedArea(strip, "Text");
        textArea.OffsetMax = new Vector2(floorPanel ? -2 * ButtonSize - 2 * KitStyle.Gap : 0, 0);
        title = Widgets.Label(textArea, KitStyle.TitleSize, TextAlign.Left);
        (title.Wraps, title.MinFontSize) = (false, KitStyle.MinTextSize);
        if (!floorPanel) return;
        deleteEventButton = AddTitleButton(strip, "Delete event", "editor/list/bin", 0);
        disableEventButton = AddTitleButton(strip, "Disable event", "editor/inspector/power", -ButtonSize - 6);
        disableEventButtonImage = disableEventButton.Object.FindChild("Icon")!.Get<Image>()!;
        deleteEventButton.WithTooltip(() => QelString.Get(
            selectedEvent is { IsDecoration: true } ? "editor.shortcuts.DeleteDecorations" : "editor.name.deleteEvent"));
        disableEventButton.WithTooltip(GetSwitchTooltip);
        deleteEventButton.Clicked += () => editor.RemoveEventAtSelected(selectedEventType);
        disableEventButton.Clicked += ToggleSelectedEvent;
    }

    private string GetSwitchTooltip() => selectedEvent is not { } shown ? "" : QelString.Get(
        !shown.IsDecoration ? shown.active ? "editor.name.eventOn" : "editor.name.eventOff"
        : IsVisible(shown) ? "editor.name.visible" : "editor.name.hidden");

    /// <summary>Whether the decoration is visible; for several decorations, whether any of them is.</summary>
    private static bool IsVisible(LevelEvent shown) =>
        shown.isFake ? shown.realEvents.Exists(static each => each.visible) : shown.visible;

    private void BuildMessage()
    {
        messageText = Widgets.Label(AddTopStrip("Message", InspectorStyle.MessageHeight, InspectorStyle.TitleHeight),
            KitStyle.LabelSize, TextAlign.TopLeft, Font.Regular);
        messageText.Color = Palette.Dim;
        ShowMessage(null);
    }

    private RectTransform AddTopStrip(string name, float height, float top)
    {
        RectTransform strip = SceneObject.MakeRect(name, rect).RectTransform;
        strip.AnchorMin = Vector2.UnitY;
        strip.AnchorMax = Vector2.One;
        strip.Pivot = Vector2.UnitY;
        strip.SizeDelta = new Vector2(-InspectorStyle.LeftMargin - InspectorStyle.RightMargin, height);
        strip.AnchoredPosition = new Vector2(InspectorStyle.LeftMargin, -top);
        return strip;
    }

    private static Button AddTitleButton(RectTransform strip, string name, string icon, float x) => InspectorStyle.IconButton(
        Widgets.Area(strip, name, new Vector2(1, 0.5f), new Vector2(x, 0), new Vector2(ButtonSize)), icon);

    private void AddPanel(LevelEventType type, LevelEventInfo definition)
    {
        RectTransform area = Widgets.StretchedArea(panels, definition.name + " Properties");
        area.Object.SetActive(false);
        var panel = area.Add<PropertiesPanel>();
        panel.levelEventType = type;
        panel.Init(this, definition);
        panelsList.Add(panel);
    }

    /// <summary>Hides or shows a decoration; switches any other event off or on.</summary>
    private void ToggleSelectedEvent()
    {
        if (selectedEvent is not { } shown) return;
        if (!shown.IsDecoration) editor.EnableEvent(shown, !shown.active);
        else
        {
            bool isVisible = !IsVisible(shown);
            using var scope = new SaveStateScope(editor);
            foreach (LevelEvent each in shown.isFake ? shown.realEvents : [shown]) editor.ShowEvent(each, isVisible);
            editor.propertyControlDecorationsList.OrNull()?.RefreshItemsList(true);
        }
    }

    /// <param name="key">Key of the text; null for no message.</param>
    /// <param name="isAbovePanel">
    /// Whether the properties move down to make room. Otherwise the message is shown in their place.
    /// </param>
    private void ShowMessage(string? key, bool isAbovePanel = false)
    {
        messageText.Content = key == null ? "" : QelString.Get(key);
        panels.OffsetMax = new Vector2(0, -InspectorStyle.TitleHeight - (isAbovePanel ? InspectorStyle.MessageHeight : 0));
    }

    /// <summary>Shows a tab for each type of event on the tile, and the panel of one of them.</summary>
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
        ArrangeTabs(inspectorTabs.FindAll(tab => types.Contains(tab.levelEventType)));
    }

    public void HideAllInspectorTabs()
    {
        ArrangeTabs([]);
        titleCanvas.SetActive(false);
        if (!editor.SelectionIsEmpty()) ShowMessage("editor.dialog.noEventsOnTile");
        else if (editor.SelectionDecorationIsEmpty()) ShowMessage("editor.dialog.noSelectedDecoration");
        ShowPanel(LevelEventType.None);
    }

    /// <summary>Shows the next or previous tab, and wraps around at the ends.</summary>
    public void CycleTabs(bool selectNext)
    {
        List<InspectorTab> shown = inspectorTabs.FindAll(static tab => tab.Object.ActiveSelf);
        int index = shown.FindIndex(tab => tab.levelEventType == selectedEventType);
        if (index >= 0) ShowPanel(shown[(index + (selectNext ? 1 : -1) + shown.Count) % shown.Count].levelEventType);
    }

    public void CycleSelectedEventTab(bool next) => GetSelectedEventTab()?.cycleButtons.CycleEvent(next);

    public InspectorTab? GetTabForEventType(LevelEventType eventType) =>
        inspectorTabs.Find(tab => tab.levelEventType == eventType);
    public InspectorTab? GetSelectedEventTab() => GetTabForEventType(selectedEventType);
    public int EventNumOfTab(LevelEventType eventType) => GetTabForEventType(eventType)?.eventIndex ?? 0;

    private void MoveTab(LevelEventType type, int index)
    {
        if (GetTabForEventType(type) is not { } tab) return;
        inspectorTabs.Remove(tab);
        inspectorTabs.Insert(index, tab);
    }

    /// <summary>Shows these tabs from top to bottom. If there are too many, they become lower and closer.</summary>
    private void ArrangeTabs(List<InspectorTab> shown)
    {
        float available = tabs.Size.Y;
        int count = shown.Count;
        float tabSpacing = tabHeight * count < available ? tabHeight : available / count + (available - tabHeight * count) / (count * count);
        foreach (InspectorTab tab in inspectorTabs) tab.Object.SetActive(shown.Contains(tab));
        // Let tabs that are closer overlap by one unit. Otherwise a bright tile behind them could shine through as a thin line.
        float height = MathF.Min(tabHeight, tabSpacing + 1);
        for (int i = 0; i < count; i++) shown[i].Place(-tabSpacing * i, height);
    }
}
