namespace Tessaroon;

/// <summary>Plays the particles of the shown decoration while the level is edited, and opens the particle editor.</summary>
public sealed class PropertyControl_ParticlePlayback : PropertyControl
{
    private const float ButtonWidth = 44;

    public Button playPauseButton = null!, stopButton = null!, resetButton = null!, editButton = null!;
    private Image playPauseIcon = null!;
    private bool _playing;

    /// <summary>
    /// The shown decoration, looked up each time because some edits recreate it. Null if several decorations are selected: their
    /// merged event has no decoration, so each frame would search the whole level in vain.
    /// </summary>
    private scrParticleDecoration? Decoration =>
        EditedEvent is { isFake: false } evnt ? scrDecorationManager.GetDecoration(evnt) as scrParticleDecoration : null;

    private bool IsPlaying => Decoration?.particleSystem is { IsEmitting: true, IsPaused: false };

    public override void Setup()
    {
        var row = Area.Add<Layout>();
        (row.FillsCrossAxis, row.Gap) = (true, KitStyle.Gap);
        playPauseButton = AddButton("play", OnPlayPause);
        playPauseIcon = playPauseButton.Object.FindChild("Icon")!.Get<Image>()!;
        stopButton = AddButton("stop", OnStop);
        resetButton = AddButton("reset", OnReset);
        RectTransform buttonArea = SceneObject.MakeRect("edit", Area).RectTransform;
        buttonArea.AnchorMax = Vector2.One;
        editButton = Widgets.TextButton(buttonArea, QelString.Get("editor.editParticles"));
        editButton.Clicked += OnEdit;
        selectables.AddRange([playPauseButton, stopButton, resetButton, editButton]);
    }

    public override void Show(LevelEvent evnt) { }

    public override void Update()
    {
        if (IsPlaying == _playing) return;
        _playing = IsPlaying;
        playPauseIcon.Sprite = Icons.Load(_playing ? "editor/inspector/pause" : "editor/inspector/play");
    }

    public void OnPlayPause()
    {
        if (Decoration?.particleSystem is not { } particles) return;
        particles.IsOnRealTime = true;
        if (IsPlaying) particles.Pause();
        else particles.Play();
    }

    public void OnStop()
    {
        Decoration?.particleSystem.StopEmitting();
        OnReset();
    }

    public void OnReset() => Decoration?.particleSystem.Clear();

    public void OnEdit()
    {
        if (EditedEvent is { } evnt) editor.ShowParticleEditor(evnt);
    }

    private Button AddButton(string icon, Action action)
    {
        RectTransform buttonArea = SceneObject.MakeRect(icon, Area).RectTransform;
        buttonArea.SizeDelta = new Vector2(ButtonWidth, 0);
        Button button = InspectorStyle.IconButton(buttonArea, "editor/inspector/" + icon);
        button.Clicked += action;
        return button;
    }
}
