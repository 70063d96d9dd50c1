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
    /// <summary>Tweens that a seek left midway; they wait until the player takes over.</summary>
    public List<Tween> pausedTweens = [];
    public scrVolumeTrackerFloat? vTrackerFloat;
    public scrConductor cond = null!;
    public scrController ctrl = null!;
    public scrCamera cam = null!;
    private float _camAngle;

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
        bool isInGameScene = scnGame.instance.Exists();
        VisualQuality quality = isInGameScene ? VisualQuality.High : ctrl.visualQuality;
        VisualEffects visualEffects = isInGameScene ? VisualEffects.Full : ctrl.visualEffects;
        foreach (ffxPlusBase effect in effects)
            if (!effect.triggered && IsWanted(effect, quality, visualEffects)) effect.ScrubToTime(t);
        effects.RemoveAll(static effect => effect.triggered);
    }

    private void StartDueEffects()
    {
        VisualQuality quality = scnGame.instance.Exists() && !isInternalLevel ? VisualQuality.High : ctrl.visualQuality;
        VisualEffects visualEffects = scnGame.instance.Exists() ? VisualEffects.Full : ctrl.visualEffects;
        // In practice the piece ends when the run does: what follows would only disturb the next round.
        bool isStill = GCS.practiceMode && ctrl.currentState > States.PlayerControl;
        for (; currentVfxIndex < effects.Count; currentVfxIndex++)
        {
            ffxPlusBase effect = effects[currentVfxIndex];
            if (effect.triggered || effect.IsDestroyed) continue;
            if (cond.songposition_minusi < effect.startTime - effect.startEffectOffset) return;
            effect.triggered = true;
            if (!isStill && IsWanted(effect, quality, visualEffects)) effect.StartEffect();
        }
    }

    /// <summary>Whether the player's visual settings let an effect run.</summary>
    private static bool IsWanted(ffxPlusBase effect, VisualQuality quality, VisualEffects visualEffects) =>
        (quality == VisualQuality.High || !effect.hifiEffect)
        && (visualEffects != VisualEffects.Minimum || !effect.disableIfMinFx)
        && (visualEffects != VisualEffects.Full || !effect.disableIfMaxFx);
}
