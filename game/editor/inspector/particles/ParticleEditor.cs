/*
 * Lets the user edit one particle event in a window that slides over the editor, and replays the
 * result at once. Show activates the window and hands the event to SetEvent, which builds the
 * pages on first use, binds them and the inspector to the event, and restarts the preview;
 * UpdatePreview then applies later changes. The slide runs through openProgress, from which
 * SetOpenProgress derives both position and backdrop. Update keeps the play icon current and
 * handles the keys while the window is open. OnCreate must have run before Show, because it makes
 * the body, the backdrop and the preview decoration.
 */
namespace Tessaroon;

/// <summary>
/// Edits a particle decoration, with a live preview beside the fields. Opened from
/// <see cref="PropertyControl_ParticlePlayback"/>, and notified by the controls of each change.
/// </summary>
public sealed class ParticleEditor : QuorBase
{
    private const float SlideSeconds = 0.3f, BackdropAlpha = 0.5f;

    /// <summary>
    /// DrawSettings looks up each value of the enum here, so a new page needs an entry. Each name
    /// must also exist in the AddParticle definition, or DefinitionOf throws.
    /// </summary>
    private static readonly Dictionary<ParticleEditorTabType, string[]> propertiesOfTabs = new()
    {
        [ParticleEditorTabType.General] =
            ["maxParticles", "simulationSpace", "simulationSpeed", "playDuration", "loop", "randomSeed"],
        [ParticleEditorTabType.Shape] =
            ["decorationImage", "randomTextureTiling", "startRotation", "color", "particleLifetime", "particleSize", "shapeType",
                "shapeRadius", "emissionRate"],
        [ParticleEditorTabType.Transform] =
            ["velocity", "velocityLimitOverLifetime", "rotationOverTime", "colorOverLifetime", "sizeOverLifetime", "arc",
                "arcMode"],
    };

    /// <summary>
    /// Empty until the first SetEvent, which takes a count of 0 as the sign that the pages must
    /// still be built.
    /// </summary>
    public readonly Dictionary<ParticleEditorTabType, PropertiesPanel> Tabs = [];
    public scrParticleDecoration previewDec = null!;
    /// <summary>
    /// Null until the first SetEvent. Hiding the window does not reset it.
    /// </summary>
    public LevelEvent? SelectedEvent;
    private readonly Dictionary<ParticleEditorTabType, PropertiesSubTabButton> _tabButtons = [];
    /// <summary>
    /// The current state of the slide, from 0 to 1. A new slide starts from this value, so closing
    /// a half-risen window continues from where it is.
    /// </summary>
    private float openProgress;

    // Layout of the window: fields on the left, the preview on the right.
    private const float Margin = 24, CloseButtonSize = 32, TabsLeft = 196;
    /// <summary>Half the height of the visible area, in units of the world: enough for usual speeds and lifetimes.</summary>
    private const float PreviewHalfHeight = 8;
    private static readonly Vector2 size = new(600, 600), previewSize = new(228, 450);

    public RectTransform tabButtonContainer = null!, tabsContainer = null!;
    public Text titleText = null!;
    public Button playPauseButton = null!, stopButton = null!, resetButton = null!, closeButton = null!;
    public Image playPauseButtonImage = null!;
    private RectTransform body = null!;
    private Image backdrop = null!;
    private Camera previewCamera = null!;

    /// <summary>The inspector from which the window was opened. The controls write into its selected event.</summary>
    private static InspectorPanel inspectorPanel => editor.levelEventsPanel;
    /// <summary>Whether the window is open. Already false while it slides out.</summary>
    public bool IsOpen { get; private set; }
    /// <summary>
    /// Both conditions are needed, because a paused system can still count as emitting.
    /// </summary>
    private bool IsPlaying => previewDec.particleSystem is { IsEmitting: true, IsPaused: false };

    /// <summary>
    /// The window is placed at progress 0 before the slide, so it rises from below the screen even
    /// if it was still closing.
    /// </summary>
    public void Show(LevelEvent evnt)
    {
        IsOpen = true;
        Object.SetActive(true);
        SetEvent(evnt);
        SetOpenProgress(0);
        SlideTo(1);
    }

    /// <summary>
    /// IsOpen changes at once, so Update ignores keys during the slide. The object stays active
    /// until the slide ends, since it must remain visible; deactivating it then also switches the
    /// preview camera off.
    /// </summary>
    public void Hide()
    {
        IsOpen = false;
        SlideTo(0).OnComplete(() => Object.SetActive(false));
    }

    /// <summary>
    /// Shows an event. While the window is open, also called after its picture was changed, and after undo and redo.
    /// </summary>
    public void SetEvent(LevelEvent evnt)
    {
        if (Tabs.Count == 0) DrawSettings();
        // Set before the pages and the preview are refreshed, so that they and the inspector work
        // on the same event.
        SelectedEvent = inspectorPanel.selectedEvent = evnt;
        previewDec.ShowPreview(evnt);
        // Hidden pages are filled too, so SelectCategory can show them without loading values.
        foreach (PropertiesPanel tab in Tabs.Values) tab.SetProperties(evnt);
        UpdatePreview(restart: true);
    }

    /// <summary>Applies changed values to the preview.</summary>
    /// <param name="restart">Whether to start again. Otherwise, existing particles continue.</param>
    public void UpdatePreview(bool restart)
    {
        // Requires an earlier SetEvent, as the selected event is null before it.
        previewDec.ResetParticle(SelectedEvent!, restart);
        // A restart also sets a paused or stopped preview going. Without a restart, this method
        // does not call Play.
        if (restart) previewDec.particleSystem.Play();
    }

    /// <summary>
    /// Called by the tab buttons and once by DrawSettings. Choosing Shape, for example, activates
    /// its page and deactivates General and Transform.
    /// </summary>
    public void SelectCategory(ParticleEditorTabType shown)
    {
        foreach ((ParticleEditorTabType type, PropertiesSubTabButton button) in _tabButtons) button.SetSelected(type == shown);
        foreach ((ParticleEditorTabType type, PropertiesPanel tab) in Tabs) tab.Object.SetActive(type == shown);
        // Rows may depend on values that were changed on another page.
        Tabs[shown].UpdateEnabled();
        // The enum name is part of the text key, as in "editor.particleEditor.category.Shape", so
        // renaming a value also requires a new key.
        titleText.Content = QelString.Get("editor.particleEditor.category." + shown);
    }

    public override void Update()
    {
        // Checked each frame because playback also changes without this button, for example
        // through the stop button or a restart in SetEvent.
        playPauseButtonImage.Sprite = Icons.Load(IsPlaying ? "editor/inspector/pause" : "editor/inspector/play");
        // The checks for the start of the frame and for this frame matter when a key press has
        // just closed a text field or a picker: the same press must not also close the window or
        // undo something.
        bool ignoresKeys = !IsOpen || Popup.IsAnyHandlingKeys || TextField.IsAnyEditing || TextField.WasEditingAtFrameStart
            || editor.colorPickerPopup.WasOpenThisFrame || editor.gradientEditorPopup.WasOpenThisFrame;
        if (ignoresKeys) return;
        // Cancel comes first. Otherwise, Control+Z undoes and Control+Shift+Z redoes; other keys
        // do nothing here.
        if (QelInput.cancelPress) editor.HideParticleEditor();
        else if (!QelInput.holdingControl || !Input.WentDown(KeyCode.Z)) return;
        else if (QelInput.holdingShift) editor.Redo();
        else editor.Undo();
    }

    private void DrawSettings()
    {
        foreach (ParticleEditorTabType type in Enum.GetValues<ParticleEditorTabType>())
        {
            var button = PropertiesSubTabButton.Make(tabButtonContainer, type.ToString(), $"groups/Particles/{type}");
            // The loop variable is new in each pass, so each button keeps its own page.
            button.onClick += () => SelectCategory(type);
            _tabButtons[type] = button;
            RectTransform area = Widgets.StretchedArea(tabsContainer, type.ToString());
            Tabs[type] = area.Add<PropertiesPanel>();
            Tabs[type].Init(inspectorPanel, DefinitionOf(propertiesOfTabs[type]));
        }
        // Runs after the loop, when the other pages exist and can be hidden.
        SelectCategory(ParticleEditorTabType.General);
    }

    /// <summary>The definition of one page. The inspector hides these properties; here, they have their usual controls.</summary>
    private static LevelEventInfo DefinitionOf(string[] properties)
    {
        LevelEventInfo fullInfo = GCS.levelEventsInfo[nameof(LevelEventType.AddParticle)];
        var pageInfo = new LevelEventInfo { name = fullInfo.name, type = fullInfo.type, isDecoration = true };
        foreach (string name in properties)
        {
            // A copy, because removing an entry from the shared dictionary would also change the
            // definition that the inspector uses.
            var definition = new Dictionary<string, object?>(fullInfo.propertiesInfo[name].dict);
            definition.Remove("control");
            pageInfo.propertiesInfo[name] = new PropertyInfo(definition, fullInfo);
        }
        return pageInfo;
    }

    private Tween SlideTo(float progress)
    {
        // Ends a slide that is still running. Otherwise two slides would write openProgress at the
        // same time.
        Tweens.Kill(this);
        // Takes 0.3 seconds whatever distance is left. The tween is returned so that Hide can act
        // on its completion.
        return Tweens.To(() => openProgress, SetOpenProgress, progress, SlideSeconds).WithEase(Ease.OutQuad).WithTarget(this).OnRealTime();
    }

    /// <param name="progress">How far the window has risen: 0 is below the screen, 1 in the middle.</param>
    private void SetOpenProgress(float progress)
    {
        openProgress = progress;
        backdrop.Color = Color.Black.WithAlpha(BackdropAlpha * progress);
        // With a screen height of 1080 and a body of 600, progress 0 gives -840: the top of the
        // body then just touches the bottom of the screen. Progress 0.5 gives -420, and 1 gives 0.
        body.AnchoredPosition = new Vector2(0, (progress - 1) * (Object.RectTransform.Size.Y + body.Size.Y) / 2);
    }

    /// <summary>
    /// The title, the preview and the play buttons attach to the body, so it is made before them.
    /// The pages are not made here but in DrawSettings, which fills the two containers created
    /// here.
    /// </summary>
    public override void OnCreate()
    {
        base.OnCreate();
        backdrop = Widgets.Plate(Object.RectTransform, Color.Clear, 0);
        body = Widgets.Area(Transform, "Body", new Vector2(0.5f), Vector2.Zero, size);
        KitStyle.PanelBackground(body);
        MakeTitle();
        tabsContainer = SceneObject.MakeRect("Tabs", body).RectTransform;
        tabsContainer.Stretch();
        (tabsContainer.OffsetMin, tabsContainer.OffsetMax) =
            (new Vector2(0, KitStyle.Gap), new Vector2(InspectorStyle.Width - size.X, -InspectorStyle.TitleHeight));
        MakePreview();
        MakePlayButtons();
    }

    /// <summary>
    /// The camera's object lies outside the window's hierarchy and would otherwise keep drawing
    /// while the window is hidden.
    /// </summary>
    public override void OnEnable() => previewCamera.Object.SetActive(true);
    public override void OnDisable() => previewCamera.OrNull()?.Object.SetActive(false);
    /// <summary>
    /// The texture was created by MakePreview and belongs to this window, so it is released with
    /// it.
    /// </summary>
    public override void OnDestroy() => previewCamera.Target!.Destroy();

    private void MakeTitle()
    {
        RectTransform strip =
            Widgets.Area(body, "Title", new Vector2(0, 1), Vector2.Zero, new Vector2(size.X, InspectorStyle.TitleHeight));
        titleText = KitStyle.ControlText(strip, "Text", TextAlign.Left, KitStyle.TitleSize, InspectorStyle.LeftMargin);
        (titleText.Font, titleText.MinFontSize) = (Font.Bold, 12);
        titleText.RectTransform.OffsetMax = new Vector2(TabsLeft - KitStyle.Gap - size.X, 0);
        tabButtonContainer = Widgets.Area(strip, "Tab Buttons", new Vector2(0, 0.5f), new Vector2(TabsLeft, 0), new Vector2(150, 40));
        (tabButtonContainer.Add<Layout>().Gap, tabButtonContainer.Get<Layout>()!.FillsCrossAxis) = (KitStyle.Gap, true);
        closeButton = InspectorStyle.IconButton(
            Widgets.Area(strip, "Close", new Vector2(1, 0.5f), new Vector2(-Margin, 0), new Vector2(CloseButtonSize)), "cross");
        // Goes through the editor, like the cancel key in Update, so both ways of closing take the
        // same path.
        closeButton.Clicked += editor.HideParticleEditor;
    }

    /// <summary>Creates the preview. Its particles are in the world, but only visible to a camera of their own.</summary>
    private void MakePreview()
    {
        previewDec = DecorationTemplates.MakeParticles(new SceneObject("Particle preview").Transform);
        previewDec.particleSystem.Object.Layer = Layers.ParticlePreview;
        previewDec.particleSystem.IsOnRealTime = true;
        previewCamera = previewDec.Transform.Parent!.Object.Add<Camera>();
        previewCamera.Size = PreviewHalfHeight;
        previewCamera.ClearColor = Palette.Ink;
        previewCamera.LayerMask = Layers.Mask(Layers.ParticlePreview);
        // The camera sees 16 units of height on 900 pixels, and about 8.1 units of width on 456.
        previewCamera.Target = new RenderTexture(2 * (int)previewSize.X, 2 * (int)previewSize.Y, "Particle preview");
        RectTransform area = AddRightArea("Preview", InspectorStyle.TitleHeight + KitStyle.Gap, previewSize.Y);
        area.Add<RawImage>().Texture = previewCamera.Target;
    }

    private void MakePlayButtons()
    {
        RectTransform row = AddRightArea(
            "Play buttons", InspectorStyle.TitleHeight + previewSize.Y + 3 * KitStyle.Gap, KitStyle.ControlHeight + 2);
        (row.Add<Layout>().Gap, row.Get<Layout>()!.FillsCrossAxis) = (KitStyle.Gap, true);
        playPauseButton = AddButton(row, "pause", () =>
        {
            // Read at the time of the click. Play serves both to start and to resume.
            if (IsPlaying) previewDec.particleSystem.Pause();
            else previewDec.particleSystem.Play();
        });
        // Kept because Update replaces its sprite. The lookup relies on the button having a child
        // named "Icon".
        playPauseButtonImage = playPauseButton.Object.FindChild("Icon")!.Get<Image>()!;
        stopButton = AddButton(row, "stop", () =>
        {
            previewDec.particleSystem.StopEmitting();
            Clear();
        });
        resetButton = AddButton(row, "reset", Clear);
    }

    private void Clear()
    {
        previewDec.particleSystem.Clear();
        // Removing the particles does not by itself rewind the system, so the time is set back as
        // well.
        previewDec.particleSystem.Time = 0;
    }

    private RectTransform AddRightArea(string name, float top, float height) =>
        Widgets.Area(body, name, Vector2.One, new Vector2(-Margin, -top), new Vector2(previewSize.X, height));

    /// <summary>
    /// The icon name serves twice: as the name of the new object and as the end of the icon's path.
    /// </summary>
    private static Button AddButton(RectTransform row, string icon, Action action)
    {
        RectTransform buttonArea = SceneObject.MakeRect(icon, row).RectTransform;
        buttonArea.AnchorMax = Vector2.One;
        Button button = InspectorStyle.IconButton(buttonArea, "editor/inspector/" + icon);
        button.Clicked += action;
        return button;
    }
}
