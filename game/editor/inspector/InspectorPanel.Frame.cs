/*
 * Builds the inspector's frame at one side of the screen and slides it in and out. BuildFrame
 * needs floorPanel to be set, because that picks the side, the title's tools and the starting
 * position. It creates the body first, then the title, the area for properties and the message,
 * and AddPanel can fill that area afterwards. ShowInspector moves the body between its place and
 * HiddenX, while Update keeps the switch's icon in step with the shown event.
 */
namespace Tessaroon;

/// <summary>What stands around the properties: the plate with its title, buttons and message, which slides in and out.</summary>
public sealed partial class InspectorPanel
{
    private const float SlideSeconds = 0.25f, ToolSize = 32;

    public RectTransform rect = null!, panels = null!, tabs = null!;
    public Text title = null!, messageText = null!;
    public SceneObject titleCanvas = null!;
    public Button deleteEventButton = null!, disableEventButton = null!;
    public Image disableEventButtonImage = null!;
    /// <summary>It is slid in.</summary>
    public bool showInspector;
    /// <summary>The player hid it; only a click on a tab brings it back.</summary>
    public bool permaHideInspector;
    /// <summary>It shows events, on the right side; the other one shows settings.</summary>
    public bool floorPanel;
    private Tween? inspectorTween;

    /// <param name="forceAction">The player asks for it, which counts until the next time.</param>
    public void ShowInspector(bool show, bool forceAction = false)
    {
        // After a forced hide, unforced calls return here, so selecting something cannot bring the
        // inspector back. A forced show clears the flag, and unforced calls work again.
        if (permaHideInspector && !forceAction) return;
        if (forceAction) permaHideInspector = !show;
        showInspector = show;
        // Two running tweens would both write the position. The new one starts from the current X,
        // so reversing halfway causes no jump.
        inspectorTween?.Kill();
        inspectorTween = Tweens.To(() => rect.AnchoredPosition.X, rect.SetAnchorPosX, show ? 0 : HiddenX, SlideSeconds)
            .WithEase(Ease.OutQuad).WithTarget(this).OnRealTime();
    }

    public override void Update()
    {
        // The settings inspector has no switch button, so its image is null and must not be
        // touched. Reading the event at each update also catches changes made elsewhere.
        if (!floorPanel || selectedEvent is not { } shown) return;
        disableEventButtonImage.Sprite = Icons.Load(!shown.IsDecoration ? "editor/inspector/power"
            : shown.visible ? "editor/list/eye" : "editor/list/eye-off");
        // The power icon is the same for on and off, so for events other than decorations the
        // colour alone tells the state.
        disableEventButtonImage.Color = (shown.IsDecoration ? shown.visible : shown.active) ? Color.White : Palette.Coral;
    }

    /// <summary>
    /// The pivot lies on the outer edge, so 0 is flush with the screen and a shift by the full
    /// width, to the right or left, moves the body out.
    /// </summary>
    private float HiddenX => floorPanel ? rect.Size.X : -rect.Size.X;

    private void BuildFrame()
    {
        float side = floorPanel ? 1 : 0;
        rect = SceneObject.Rect("Body", Transform).RectTransform;
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (new Vector2(side, 0), new Vector2(side, 1), new Vector2(side, 1));
        (rect.OffsetMin, rect.OffsetMax) = (new Vector2(0, InspectorLook.Bottom), new Vector2(0, -InspectorLook.Top));
        // Must follow the offsets, which set the width to 0. Keeping Y preserves the height they
        // gave: the parent's minus 72 + 80 = 152.
        rect.SizeDelta = rect.SizeDelta with { X = InspectorLook.Width };
        tabs = SceneObject.Rect("Tabs", rect).RectTransform;
        tabs.Stretch();
        RectTransform plate = Widgets.Filling(rect, "Plate");
        if (floorPanel) plate.OffsetMax = new Vector2(InspectorLook.Bleed, 0);
        else plate.OffsetMin = new Vector2(-InspectorLook.Bleed, 0);
        KitLook.PanelPlate(plate);
        BuildTitle();
        panels = SceneObject.Rect("Panels", rect).RectTransform;
        panels.Stretch();
        panels.OffsetMin = new Vector2(0, KitLook.Gap);
        // Has to come after the panels are created, because ShowMessage also sets their upper
        // edge.
        BuildMessage();
        PanelTransformGizmoHolder.Make(rect, floorPanel ? "events" : "settings", edge: 1 - side);
        showInspector = !floorPanel;
        // Starts out of sight without a slide, matching showInspector. HiddenX needs the width set
        // above.
        if (floorPanel) rect.SetAnchorPosX(HiddenX);
    }

    private void BuildTitle()
    {
        // The gap above is taken off the height, so the strip ends exactly at TitleHeight, where
        // the message or the properties begin.
        RectTransform strip = TopStrip("Title", InspectorLook.TitleHeight - KitLook.Gap, KitLook.Gap);
        titleCanvas = strip.Object;
        RectTransform words = Widgets.Filling(strip, "Text");
        words.OffsetMax = new Vector2(floorPanel ? -2 * ToolSize - 2 * KitLook.Gap : 0, 0);
        title = Widgets.Label(words, KitLook.TitleSize, TextAlign.Left);
        (title.Wraps, title.SmallestSize) = (false, KitLook.SmallestSize);
        // The settings inspector ends here, which leaves its button fields null.
        if (!floorPanel) return;
        deleteEventButton = AddTool(strip, "Delete event", "editor/list/bin", 0);
        disableEventButton = AddTool(strip, "Disable event", "editor/inspector/power", -ToolSize - 6);
        disableEventButtonImage = disableEventButton.Object.Child("Icon")!.Get<Image>()!;
        // Passed as a function because the wording depends on the event selected at the time.
        deleteEventButton.Named(() => QelString.Get(
            selectedEvent is { IsDecoration: true } ? "editor.shortcuts.DeleteDecorations" : "editor.name.deleteEvent"));
        disableEventButton.Named(NameOfSwitch);
        deleteEventButton.Clicked += () => editor.RemoveEventAtSelected(selectedEventType);
        disableEventButton.Clicked += ToggleShown;
    }

    /// <summary>
    /// Names the present state, not what a click would do, and is empty while nothing is shown.
    /// </summary>
    private string NameOfSwitch() => selectedEvent is not { } shown ? "" : QelString.Get(
        !shown.IsDecoration ? shown.active ? "editor.name.eventOn" : "editor.name.eventOff"
        : shown.visible ? "editor.name.visible" : "editor.name.hidden");

    private void BuildMessage()
    {
        messageText = Widgets.Label(TopStrip("Message", InspectorLook.MessageHeight, InspectorLook.TitleHeight),
            KitLook.LabelSize, TextAlign.TopLeft, Font.Regular);
        messageText.Color = Palette.Dim;
        ShowMessage(null);
    }

    /// <summary>
    /// The strip stretches with the body, so its width is given as a difference: 340 - 44 - 46
    /// leaves 250 units.
    /// </summary>
    private RectTransform TopStrip(string name, float height, float below)
    {
        RectTransform strip = SceneObject.Rect(name, rect).RectTransform;
        (strip.AnchorMin, strip.AnchorMax, strip.Pivot) = (Vector2.UnitY, Vector2.One, Vector2.UnitY);
        strip.SizeDelta = new Vector2(-InspectorLook.LeftMargin - InspectorLook.RightMargin, height);
        strip.AnchoredPosition = new Vector2(InspectorLook.LeftMargin, -below);
        return strip;
    }

    private static Button AddTool(RectTransform strip, string name, string icon, float place) => InspectorLook.IconButton(
        Widgets.Area(strip, name, new Vector2(1, 0.5f), new Vector2(place, 0), new Vector2(ToolSize)), icon);

    private void AddPanel(LevelEventType type, LevelEventInfo definition)
    {
        RectTransform area = Widgets.Filling(panels, definition.name + " Properties");
        area.Object.SetActive(false);
        var panel = area.Add<PropertiesPanel>();
        panel.levelEventType = type;
        panel.Init(this, definition);
        panelsList.Add(panel);
    }

    /// <summary>Hides a decoration, switches any other event off, and back.</summary>
    private void ToggleShown()
    {
        if (selectedEvent is not { } shown) return;
        if (!shown.IsDecoration) editor.EnableEvent(shown, !shown.active);
        else
        {
            bool isVisible = !shown.visible;
            // Spans the whole loop, so that hiding several decorations falls within one scope.
            using var scope = new SaveStateScope(editor);
            // A merged event is a separate object that the loop below leaves out. Without this,
            // the icon would keep the old state and the next click would repeat the same change.
            // Decorations that disagreed all end up with the same visibility.
            if (shown.isFake) shown.visible = isVisible;
            foreach (LevelEvent each in shown.isFake ? shown.realEvents : [shown]) editor.ShowEvent(each, isVisible);
        }
    }

    /// <param name="key">Null for none.</param>
    /// <param name="isAbovePanel">The properties make room for it; else it stands in their place.</param>
    private void ShowMessage(string? key, bool isAbovePanel = false)
    {
        messageText.Content = key == null ? "" : QelString.Get(key);
        // The properties start 56 units below the top, or 56 + 64 = 120 when the message stands
        // above them. A null key with the default therefore also gives back the room that a
        // message took.
        panels.OffsetMax = new Vector2(0, -InspectorLook.TitleHeight - (isAbovePanel ? InspectorLook.MessageHeight : 0));
    }
}
