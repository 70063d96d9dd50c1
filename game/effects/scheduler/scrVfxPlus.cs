namespace Tessaroon;

/// <summary>Starts the effects of the tiles when the song reaches them, and holds what the screen filters share.</summary>
[FrameOrder(FrameOrders.EffectScheduler)]
public sealed partial class scrVfxPlus : QuorBase
{
    private static scrVfxPlus? held;

    /// <summary>Sorted by the moment they start; what play preparation found to start by time.</summary>
    public List<ffxPlusBase> effects = [];
    /// <summary>The first of <see cref="effects"/> that has not been passed.</summary>
    public int currentVfxIndex;
    /// <summary>Tweens that a seek left under way; they wait until the player takes over.</summary>
    public List<Tween> pausedTweens = [];
    /// <summary>Of the last seek; the effects that it starts add their tweens.</summary>
    public SeekMotions seekMotions = new(pitch: 1);
    public scrVolumeTrackerFloat? vTrackerFloat;
    public scrConductor cond = null!;
    public scrController ctrl = null!;
    public scrCamera cam = null!;
    private float _camAngle;

    /// <summary>Level files keep their camera moves; flashes and shakes look at the player's setting themselves.</summary>
    public bool HasFewEffects => ctrl.visualEffects == VisualEffects.Minimum && !scnGame.instance.Exists();

    public static scrVfxPlus instance => (held = held.OrNull() ?? World.Find<scrVfxPlus>())!;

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
        FindVideo();
        MakeNewFilterDictionary();
    }

    public override void Update()
    {
        if (ctrl.paused || !cond.hasSongStarted) return;
        StartDueEffects();
        RunVideo();
    }

    /// <summary>Before each preparation of play.</summary>
    public void Reset()
    {
        currentVfxIndex = 0;
        camAngle = 0;
        effects.Clear();
        hasPlayed = false;
        filterTween.Clear();
        ResetFilterIntensityDefaults();
    }

    /// <summary>Carries out what lies before a song time and takes it off the list.</summary>
    public void ScrubToTime(float t)
    {
        seekMotions = new SeekMotions(cond.song.Pitch);
        // Tiles that have yet to appear wait in their place from the start on, and others may look where that is.
        if (t > 0) SeekEffects(0);
        SeekEffects(t);
        cam.Get<ScreenScroll>()?.SeekTo(t);
        List<Tween> underWay = seekMotions.StopAt(t);
        // What a level does at its very start may go on while it waits for the player.
        if (t > 0) pausedTweens.AddRange(underWay);
        effects.RemoveAll(static effect => effect.triggered);
    }

    private void SeekEffects(float t)
    {
        VisualQuality quality = scnGame.instance.Exists() ? VisualQuality.High : ctrl.visualQuality;
        foreach (ffxPlusBase effect in effects)
        {
            if (effect.triggered || !IsWanted(effect, quality)) continue;
            seekMotions.MoveOnTo(Math.Min(effect.startTime, t));
            effect.ScrubToTime(t);
        }
    }

    private void StartDueEffects()
    {
        VisualQuality quality = scnGame.instance.Exists() && !isInternalLevel ? VisualQuality.High : ctrl.visualQuality;
        // In practice the piece ends when the run does: what follows would only disturb the next round.
        bool isStill = GCS.practiceMode && ctrl.currentState > States.PlayerControl;
        for (; currentVfxIndex < effects.Count; currentVfxIndex++)
        {
            ffxPlusBase effect = effects[currentVfxIndex];
            if (effect.triggered || effect.IsDestroyed) continue;
            if (cond.songposition_minusi < effect.startTime - effect.startEffectOffset) return;
            effect.triggered = true;
            if (!isStill && IsWanted(effect, quality)) effect.StartEffect();
        }
    }

    /// <summary>Whether the player's visual settings let an effect run.</summary>
    private bool IsWanted(ffxPlusBase effect, VisualQuality quality) =>
        (quality == VisualQuality.High || !effect.hifiEffect)
        && !(HasFewEffects ? effect.disableIfMinFx : effect.disableIfMaxFx);
}
