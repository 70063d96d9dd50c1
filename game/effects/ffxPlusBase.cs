namespace Tessaroon;

/// <summary>
/// The base of everything that happens on a tile: one level event, or an effect placed by hand, as a component of the
/// tile. Started by the scheduler at its time, by a planet that lands, or by a judgement, key or hitbox it waits for.
/// </summary>
public abstract class ffxPlusBase : QuorBase
{
    /// <summary>Effects that no level event made know no condition for checkpoints.</summary>
    private const int HandPlacedConditions = 8;
    private const float DegreesPerBeat = 180;

    public bool hifiEffect;
    public bool disableIfMinFx;
    public bool disableIfMaxFx;
    /// <summary>In seconds of the song.</summary>
    public double startTime;
    /// <summary>Seconds by which the scheduler starts it early.</summary>
    public double startEffectOffset;
    /// <summary>In real seconds.</summary>
    public float duration;
    public Ease ease = Ease.Linear;
    /// <summary>Started, or claimed by a condition, key or hitbox: the scheduler leaves it alone.</summary>
    public bool triggered;
    /// <summary>How far past the tile's entry it starts, in degrees of the planet's way.</summary>
    public float degreeOffset;
    /// <summary>
    /// What it waits for: perfect, early and late perfect, very early and late, too early and late, loss, checkpoint.
    /// </summary>
    public bool[]? conditionalInfo;
    public bool runManually;
    public LevelEvent? sourceLevelEvent;
    public scrCamera cam = null!;
    public scrController ctrl = null!;
    public scrConductor cond = null!;
    public scrFloor floor = null!;
    public scrVfxPlus vfx = null!;
    public List<scrFloor> floors = null!;
    public int floorID;
    /// <summary>Real seconds of a beat on the effect's tile.</summary>
    public float crotchet;

    public int instanceID => Id;

    /// <summary>In seconds of the song.</summary>
    protected double endTime => startTime + duration * cond.song.Pitch;

    /// <summary>Real seconds of a beat on the tile where it stands; for effects that no level event made.</summary>
    protected float tileBeat => 60 / (cond.bpm * cond.song.Pitch * floor.speed);

    /// <summary>The running tweens that a seek lands or places; null when there are none to speak of.</summary>
    protected virtual IReadOnlyList<Tween?>? eventTweens => null;

    public virtual bool runOnHit => false;

    public override void OnCreate()
    {
        cam = scrCamera.instance;
        ctrl = controller;
        cond = conductor;
        vfx = scrVfxPlus.instance;
        floor = Get<scrFloor>()!;
        conditionalInfo = WidenConditions(conditionalInfo);
    }

    public virtual void Decode(LevelEvent evnt) { }

    public virtual void PrepVfx() { }

    public abstract void StartEffect();

    public override string ToString() => $"{GetType().Name} on tile {floor?.seqID}";

    public virtual void SetStartTime(float bpm, float degreeOffset)
    {
        scrFloor tile = Get<scrFloor>()!;
        startTime = tile.entryTime + degreeOffset / DegreesPerBeat * 60 / (tile.speed * (double)bpm);
        this.degreeOffset = degreeOffset;
    }

    /// <summary>Play starts inside the song: what lies behind is carried out, what is under way goes on.</summary>
    public virtual void ScrubToTime(float t)
    {
        if (startTime > t) return;
        StartEffect();
        triggered = true;
        foreach (Tween? tween in eventTweens ?? [])
            if (tween != null) vfx.seekMotions.Add(tween, startTime, LandsWhenPassed);
    }

    /// <summary>For what is over soon: whoever waits there before the song goes on would see it then, and not in play.</summary>
    protected bool BeginsWithRun(float runStart)
    {
        const double sameMomentSeconds = 0.001;
        return runStart > 0 && startTime >= runStart - sameMomentSeconds;
    }

    /// <summary>Stops what the effect has running, where it is.</summary>
    public virtual void Kill()
    {
        if (eventTweens is not { } tweens) return;
        foreach (Tween? tween in tweens) tween?.Kill();
    }

    /// <summary>For callers that know the moment of the tile but not the effect's own offset from it.</summary>
    public void StartEffectWithOffset()
    {
        float seconds = tileBeat * degreeOffset / DegreesPerBeat;
        Tweens.Call(seconds, StartUnlessPaused).WithTarget(this);
    }

    /// <summary>Scenes of built-in levels give durations at pitch 1.</summary>
    public void AdjustDurationForHardbake()
    {
        if (!scnGame.instance.Exists()) duration /= cond.song.Pitch;
    }

    /// <summary>A seek ends the effect even when it would still run.</summary>
    protected virtual bool LandsWhenPassed => false;

    private void StartUnlessPaused()
    {
        if (!ctrl.paused) StartEffect();
    }

    private static bool[] WidenConditions(bool[]? old) =>
        old is { Length: 5 } ? [old[0], old[1], old[1], old[2], old[2], old[3], old[3], old[4]] : new bool[HandPlacedConditions];
}
