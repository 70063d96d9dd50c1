namespace Tessaroon;

/// <summary>Starts the effects of the tiles at their time in the song, and stores what the screen filters share.</summary>
[FrameOrder(FrameOrders.EffectScheduler)]
public sealed class scrVfxPlus : QuorBase
{
    private static scrVfxPlus? cachedInstance;

    /// <summary>The effects that start at a time in the song, in this order. Filled before each run.</summary>
    public List<ffxPlusBase> effects = [];
    /// <summary>Index of the next effect to start.</summary>
    public int currentVfxIndex;
    /// <summary>Tweens still running after a seek. In runs from a checkpoint, they pause until the player takes over.</summary>
    public List<Tween> pausedTweens = [];
    /// <summary>State of the last seek, to which effects add their tweens.</summary>
    public SeekSimulation seekSimulation = new(pitch: 1);
    public scrVolumeTrackerFloat? vTrackerFloat;
    public scrConductor cond = null!;
    public scrController ctrl = null!;
    public scrCamera cam = null!;
    private float _camAngle;

    // Shared by all SetFilter effects, because the camera can only have one of each filter.
    public Dictionary<Filter, Component> filterToComp = [];
    public Dictionary<Filter, float> filterCurrIntensity = [];
    public Dictionary<Filter, Tween> filterTween = [];
    public Dictionary<Filter, float> filterDefaultValues = new()
    {
        [Filter.Aberration] = 0.5f,
        [Filter.Blizzard] = 1,
        [Filter.Fisheye] = 0.5f,
        [Filter.LED] = 1,
        [Filter.Pixelate] = 0.01f,
    };

    /// <summary>
    /// Maximum difference between video and song, in seconds. Smaller ones aren't visible, and each correction may skip or repeat
    /// a frame.
    /// </summary>
    private const double MaxVideoDriftSeconds = 0.05;

    public VideoPlayer? videoBG;
    /// <summary>Seconds by which the video runs ahead of the song.</summary>
    public float vidOffset;
    /// <summary>Whether the video was started in this run, or skipped because of reduced effects.</summary>
    public bool hasPlayed;

    /// <summary>
    /// Whether effects are left out because the player prefers reduced effects. False for level files: they keep their camera
    /// moves, while flashes and shakes check the setting themselves.
    /// </summary>
    public bool HasReducedEffects => ctrl.visualEffects == VisualEffects.Minimum && !scnGame.instance.Exists();

    public static scrVfxPlus instance => (cachedInstance = cachedInstance.OrNull() ?? World.Find<scrVfxPlus>())!;

    /// <summary>In degrees; writing it turns the camera.</summary>
    public float camAngle
    {
        get => _camAngle;
        set
        {
            _camAngle = value;
            cam.Transform.EulerDeg = new Vector3(0, 0, value);
        }
    }

    public override void OnCreate()
    {
        cond = conductor;
        ctrl = controller;
        cam = scrCamera.instance;
        vTrackerFloat = Get<scrVolumeTrackerFloat>();
        SetUpVideo();
        MakeNewFilterDictionary();
    }

    public override void Update()
    {
        if (ctrl.paused || !cond.hasSongStarted) return;
        StartDueEffects();
        UpdateVideo();
    }

    /// <summary>Called before the effects of a run are prepared.</summary>
    public void Reset()
    {
        currentVfxIndex = 0;
        camAngle = 0;
        effects.Clear();
        hasPlayed = false;
        filterTween.Clear();
        ResetFilterIntensityDefaults();
    }

    /// <summary>Carries out the effects that are due up to a song time, and removes them from the list.</summary>
    public void ScrubToTime(float t)
    {
        seekSimulation = new SeekSimulation(cond.song.Pitch, t);
        // Carry out the start of the level first. This puts tiles that appear later at their starting positions, which other
        // effects may read.
        if (t > 0) SeekEffects(0);
        SeekEffects(t);
        cam.Get<ScreenScroll>()?.SeekTo(t);
        List<Tween> runningTweens = seekSimulation.FinishAt(t);
        // Tweens from the very start of the level may run while the game waits for the player.
        if (t > 0) pausedTweens.AddRange(runningTweens);
        effects.RemoveAll(static effect => effect.triggered);
    }

    private void SeekEffects(float t)
    {
        VisualQuality quality = scnGame.instance.Exists() ? VisualQuality.High : ctrl.visualQuality;
        foreach (ffxPlusBase effect in effects)
        {
            if (effect.triggered || !IsAllowedBySettings(effect, quality)) continue;
            // Use the time by which the list is sorted. Sounds come early in it, and moving on to their start time would complete
            // tweens before the effects that follow.
            seekSimulation.AdvanceTo(Math.Min(effect.startTime - effect.startEffectOffset, t));
            effect.ScrubToTime(t);
        }
    }

    private void StartDueEffects()
    {
        VisualQuality quality = scnGame.instance.Exists() && !isInternalLevel ? VisualQuality.High : ctrl.visualQuality;
        // In practice mode, effects after the end of the section would only disturb the next attempt.
        bool isPracticeRunOver = GCS.practiceMode && ctrl.currentState > States.PlayerControl;
        for (; currentVfxIndex < effects.Count; currentVfxIndex++)
        {
            ffxPlusBase effect = effects[currentVfxIndex];
            if (effect.triggered || effect.IsDestroyed) continue;
            if (cond.songposition_minusi < effect.startTime - effect.startEffectOffset) return;
            effect.triggered = true;
            if (!isPracticeRunOver && IsAllowedBySettings(effect, quality)) effect.StartEffect();
        }
    }

    /// <summary>Whether the player's visual settings let an effect run.</summary>
    private bool IsAllowedBySettings(ffxPlusBase effect, VisualQuality quality) =>
        (quality == VisualQuality.High || !effect.hifiEffect)
        && !(HasReducedEffects ? effect.disableIfMinFx : effect.disableIfMaxFx);

    public void ResetFilterIntensityDefaults()
    {
        foreach (Filter filter in Enum.GetValues<Filter>())
            filterCurrIntensity[filter] = filterDefaultValues.GetValueOrDefault(filter);
    }

    /// <summary>Finds the filters on the camera.</summary>
    public void MakeNewFilterDictionary()
    {
        filterToComp.Clear();
        foreach (Filter filter in Enum.GetValues<Filter>())
            if (FindFilter(filter) is { } component) filterToComp[filter] = component;
    }

    private Component? FindFilter(Filter filter) => filter switch
    {
        Filter.MotionBlur => cam.Get<CameraMotionBlur>(),
        Filter.Tunnel => cam.Get<PolarScreen>(),
        Filter.Petals or Filter.PetalsInstant => cam.Get<FallingPetals>(),
        _ => ScreenFilters.Find(ScreenFilters.Prefix + filter) is { } shader ? ScreenFilter.Find(cam.Object, shader) : null,
    };

    public bool shouldPlayVideo => Persistence.visualEffects == VisualEffects.Full;

    private void SetUpVideo()
    {
        if (scnGame.instance.Exists()) videoBG = scnGame.instance.videoBG;
        else if (videoBG is { Path: not null } && shouldPlayVideo)
        {
            videoBG.Object.SetActive(true);
            videoBG.Stop();
            videoBG.Prepare();
        }
    }

    private void UpdateVideo()
    {
        if (!videoBG.Exists() || !videoBG.Object.IsActive) return;
        double countdownSeconds = cond.separateCountdownTime ? cond.crotchetAtStart * cond.adjustedCountdownTicks : 0;
        double videoTime = cond.songposition_minusi - countdownSeconds + vidOffset;
        if (!hasPlayed && !videoBG.IsPlaying && videoTime >= 0 && videoBG.IsPrepared) StartVideo(videoTime);
        else if (videoBG.IsPlaying && Math.Abs(videoBG.PositionSeconds - videoTime) > MaxVideoDriftSeconds) videoBG.PositionSeconds = videoTime;
    }

    private void StartVideo(double positionSeconds)
    {
        if (shouldPlayVideo) videoBG!.Play();
        else videoBG!.Stop();
        hasPlayed = true;
        videoBG.Speed = cond.song.Pitch;
        videoBG.PositionSeconds = positionSeconds;
        if (scnGame.instance.Exists()) scnGame.instance.editorBG.OrNull()?.SetActive(false);
    }
}
