namespace Tessaroon;

/// <summary>A tab beside an inspector that opens the panel of one type; a click on the open one hides the inspector.</summary>
public sealed class InspectorTab : QuorBase, IPointerTarget
{
    private const float CycleButtonsWidth = 120, UnselectedInset = 3, MoveSeconds = 0.05f, IconSize = 28;

    public Image icon = null!;
    public CycleButtons cycleButtons = null!;
    public LevelEventType levelEventType;
    public InspectorPanel panel = null!;
    /// <summary>Index of the shown event among those of its type on the selected tile.</summary>
    public int eventIndex;
    private RectTransform plate = null!;
    private Image background = null!;

    /// <summary>Whether the tab belongs to the inspector for events, not to the one for settings.</summary>
    private bool isEventTab => !EditorConstants.IsSetting(levelEventType);

    public static InspectorTab Make(RectTransform tabs, LevelEventType type, InspectorPanel panel)
    {
        RectTransform area = SceneObject.MakeRect(type.ToString(), tabs).RectTransform;
        var tab = new InspectorTab { levelEventType = type, panel = panel };
        float edge = panel.floorPanel ? 0 : 1;
        area.AnchorMin = new Vector2(edge, 1);
        area.AnchorMax = new Vector2(edge, 1);
        area.Pivot = new Vector2(1 - edge, 1);
        area.SizeDelta = new Vector2(InspectorStyle.TabWidth, InspectorStyle.TabHeight);
        tab.plate = SceneObject.MakeRect("Plate", area).RectTransform;
        tab.plate.Stretch();
        tab.plate.Pivot = area.Pivot;
        tab.background = Widgets.Plate(tab.plate, Palette.Panel, 10);
        tab.background.BorderColor = Palette.Line;
        float iconOffset = (InspectorStyle.TabOverlap + InspectorStyle.TabWidth) / 2, outwards = panel.floorPanel ? -1 : 1;
        RectTransform iconArea = Widgets.Area(
            tab.plate, "Icon", new Vector2(1 - edge, 0.5f), new Vector2(outwards * iconOffset, 0), new Vector2(IconSize));
        iconArea.Pivot = new Vector2(0.5f);
        tab.icon = iconArea.Add<Image>();
        (tab.icon.Sprite, tab.icon.TakesPointer) = (GCS.levelEventIcons.GetValueOrDefault(type), false);
        tab.cycleButtons = CycleButtons.Make(tab.plate, tab, CycleButtonsWidth);
        area.Object.Add(tab);
        area.Object.Add(new TooltipTrigger { GetText = () => QelString.Get("editor." + type), IsBeside = true });
        tab.SetSelected(false);
        return tab;
    }

    /// <summary>Positions the tab. The icon shrinks with a low tab, so that it stays completely visible.</summary>
    public void Place(float top, float height)
    {
        RectTransform area = Object.RectTransform;
        area.SetAnchorPosY(top);
        area.SizeDelta = area.SizeDelta with { Y = height };
        icon.RectTransform.SizeDelta = new Vector2(MathF.Min(IconSize, height - 2));
        cycleButtons.FitInto(height);
    }

    /// <param name="count">How many events of its type the tile has.</param>
    public void SetSelected(bool selected, int index = 0, int count = 1)
    {
        eventIndex = selected ? index : 0;
        bool canCycle = selected && count > 1 && editor.SelectionIsSingle()
            && !EditorConstants.soloTypes.Contains(levelEventType);
        cycleButtons.Object.SetActive(canCycle);
        cycleButtons.text.Content = $"{index + 1}/{count}";
        background.Color = Palette.Panel;
        background.BorderWidth = selected ? KitStyle.BorderWidth : 0;
        icon.Color = Color.White.WithAlpha(selected ? 1 : 0.6f);
        float overlap = InspectorStyle.TabOverlap + (selected ? 0 : UnselectedInset);
        Tweens.Kill(this);
        RectTransform area = Object.RectTransform;
        Animate(() => area.AnchoredPosition.X, area.SetAnchorPosX, panel.floorPanel ? overlap : -overlap);
        Animate(() => plate.SizeDelta.X, width => plate.SizeDelta = plate.SizeDelta with { X = width }, canCycle ? CycleButtonsWidth : 0);
    }

    public bool OnPointerClick(PointerEvent pointer)
    {
        // Ignore the second click of a double click, which would hide the inspector again.
        if (pointer.Button == 0 && !Interface.IsSecondClick) TogglePanel();
        else if (pointer.Button == 1 && isEventTab) editor.RemoveEventAtSelected(levelEventType);
        return pointer.Button < 2;
    }

    private void TogglePanel()
    {
        bool isOpen = levelEventType == panel.selectedEventType;
        int index = eventIndex;
        if (isOpen || !panel.showInspector) panel.ShowInspector(!(isOpen && panel.showInspector), forceAction: true);
        panel.ShowPanel(levelEventType, index);
    }

    private void Animate(Func<float> get, Action<float> set, float target) =>
        Tweens.To(get, set, target, MoveSeconds).WithTarget(this).OnRealTime();
}
