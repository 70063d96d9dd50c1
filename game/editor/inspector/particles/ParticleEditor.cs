namespace Tessaroon;

/// <summary>
/// Edits one particle decoration while its particles run beside the fields. Opened from
/// <see cref="PropertyControl_ParticlePlayback"/>; each control tells it of its changes.
/// </summary>
public sealed partial class ParticleEditor : QuorBase
{
    private const float SlideSeconds = 0.3f, ShadeAlpha = 0.5f;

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

    public readonly Dictionary<ParticleEditorTabType, PropertiesPanel> Tabs = [];
    public scrParticleDecoration previewDec = null!;
    public LevelEvent? SelectedEvent;
    private readonly Dictionary<ParticleEditorTabType, PropertiesSubTabButton> _tabButtons = [];
    private float openShare;

    /// <summary>What the controls write into; shared with the inspector that it was opened from.</summary>
    private static InspectorPanel inspectorPanel => editor.levelEventsPanel;
    private bool IsPlaying => previewDec.particleSystem is { IsEmitting: true, IsPaused: false };

    public void Show(LevelEvent evnt)
    {
        Object.SetActive(true);
        SetEvent(evnt);
        Rise(0);
        Slide(1);
    }

    public void Hide() => Slide(0).OnComplete(() => Object.SetActive(false));

    /// <summary>Also after its picture was changed, and after each step of undo.</summary>
    public void SetEvent(LevelEvent evnt)
    {
        if (Tabs.Count == 0) DrawSettings();
        SelectedEvent = inspectorPanel.selectedEvent = evnt;
        previewDec.ShowPreview(evnt);
        foreach (PropertiesPanel tab in Tabs.Values) tab.SetProperties(evnt);
        UpdatePreview(restart: true);
    }

    /// <summary>The particles follow a value that has changed.</summary>
    /// <param name="restart">They begin anew; else those that fly go on.</param>
    public void UpdatePreview(bool restart)
    {
        previewDec.ResetParticle(SelectedEvent!, restart);
        if (restart) previewDec.particleSystem.Play();
    }

    public void SelectCategory(ParticleEditorTabType shown)
    {
        foreach ((ParticleEditorTabType type, PropertiesSubTabButton button) in _tabButtons) button.SetSelected(type == shown);
        foreach ((ParticleEditorTabType type, PropertiesPanel tab) in Tabs) tab.Object.SetActive(type == shown);
        // What another page says may have changed since.
        Tabs[shown].UpdateEnabled();
        titleText.Content = QelString.Get("editor.particleEditor.category." + shown);
    }

    public override void Update()
    {
        playPauseButtonImage.Sprite = Icons.Load(IsPlaying ? "editor/inspector/pause" : "editor/inspector/play");
        bool isKeyTaken = TextField.IsAnyEdited || TextField.WasAnyEdited
            || editor.colorPickerPopup.Object.IsActive || editor.gradientEditorPopup.Object.IsActive;
        if (isKeyTaken) return;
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
            button.onClick += () => SelectCategory(type);
            _tabButtons[type] = button;
            RectTransform area = Widgets.Filling(tabsContainer, type.ToString());
            Tabs[type] = area.Add<PropertiesPanel>();
            Tabs[type].Init(inspectorPanel, DefinitionOf(propertiesOfTabs[type]));
        }
        SelectCategory(ParticleEditorTabType.General);
    }

    /// <summary>The inspector hides these properties; here each has the usual control of its kind.</summary>
    private static LevelEventInfo DefinitionOf(string[] properties)
    {
        LevelEventInfo whole = GCS.levelEventsInfo[nameof(LevelEventType.AddParticle)];
        var part = new LevelEventInfo { name = whole.name, type = whole.type, isDecoration = true };
        foreach (string name in properties)
        {
            var definition = new Dictionary<string, object?>(whole.propertiesInfo[name].dict);
            definition.Remove("control");
            part.propertiesInfo[name] = new PropertyInfo(definition, whole);
        }
        return part;
    }

    private Tween Slide(float share)
    {
        Tweens.Kill(this);
        return Tweens.To(() => openShare, Rise, share, SlideSeconds).WithEase(Ease.OutQuad).WithTarget(this).OnRealTime();
    }

    /// <param name="share">Of its way from below the screen to the middle.</param>
    private void Rise(float share)
    {
        openShare = share;
        shade.Color = Color.Black.WithAlpha(ShadeAlpha * share);
        body.AnchoredPosition = new Vector2(0, (share - 1) * (Object.RectTransform.Size.Y + body.Size.Y) / 2);
    }
}
