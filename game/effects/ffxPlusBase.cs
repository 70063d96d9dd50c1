namespace Tessaroon;

/// <summary>
/// Base class of effects, which are usually components of tiles. An effect belongs to a level event or was added in code. It is
/// started by the scheduler at its time, by a landing planet, or by what it waits for, such as a judgement, key or hitbox.
/// </summary>
public abstract class ffxPlusBase : QuorBase
{
    /// <summary>Length of <see cref="conditionalInfo"/> unless level events set it: all conditions except checkpoint.</summary>
    private const int DefaultConditionCount = 8;
    private const float DegreesPerBeat = 180;

    public bool hifiEffect;
    public bool disableIfMinFx;
    public bool disableIfMaxFx;
    /// <summary>In seconds of the song.</summary>
    public double startTime;
    /// <summary>Song seconds by which the scheduler starts the effect early.</summary>
    public double startEffectOffset;
    /// <summary>In real seconds.</summary>
    public float duration;
    public Ease ease = Ease.Linear;
    /// <summary>
    /// Whether the scheduler ignores the effect: it has started, was skipped, or waits for something else, such as a judgement,
    /// key or hitbox.
    /// </summary>
    public bool triggered;
    /// <summary>How far the planet has turned after the tile's entry when the effect starts, in degrees.</summary>
    public float degreeOffset;
    /// <summary>
    /// Whether the effect waits for each of these: perfect, early perfect, late perfect, very early, very late, too early, too
    /// late, loss, checkpoint.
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
    /// <summary>Length of a beat on the effect's tile, in real seconds.</summary>
    public float crotchet;

    public int instanceID => Id;

    /// <summary>In seconds of the song.</summary>
    protected double endTime => startTime + duration * cond.song.Pitch;

    /// <summary>The same as <see cref="crotchet"/>, also for effects without a level event.</summary>
    protected float beatSeconds => 60 / (cond.bpm * cond.song.Pitch * floor.speed);

    /// <summary>The effect's running tweens that a seek completes or advances; null if there are none.</summary>
    protected virtual IReadOnlyList<Tween?>? eventTweens => null;

    public virtual bool runOnHit => false;

    public override void OnCreate()
    {
        cam = scrCamera.instance;
        ctrl = controller;
        cond = conductor;
        vfx = scrVfxPlus.instance;
        floor = Get<scrFloor>()!;
        conditionalInfo = ExpandConditions(conditionalInfo);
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

    /// <summary>
    /// Called before a run with the song time to seek to; first with 0 if the run starts in the middle of the song. Starts the
    /// effect if it is due by then; its <see cref="eventTweens"/> continue from where they would be.
    /// </summary>
    public virtual void ScrubToTime(float t)
    {
        if (startTime > t) return;
        StartEffect();
        triggered = true;
        foreach (Tween? tween in eventTweens ?? [])
            if (tween != null) vfx.seekSimulation.Add(tween, startTime, CompletesOnSeek);
    }

    /// <summary>
    /// Whether the effect starts with a run from the middle of the song, or later. Short effects are then left to the scheduler:
    /// otherwise they would run while the game waits for the player.
    /// </summary>
    protected bool StartsInMidSongRun(float runStart)
    {
        const double toleranceSeconds = 0.001;
        return runStart > 0 && startTime >= runStart - toleranceSeconds;
    }

    /// <summary>Stops the effect's tweens at their current values.</summary>
    public virtual void Kill()
    {
        if (eventTweens is not { } tweens) return;
        foreach (Tween? tween in tweens) tween?.Kill();
    }

    /// <summary>
    /// Starts the effect after the time for its <see cref="degreeOffset"/>, unless the game is paused then. Used for keys,
    /// hitboxes and judgements other than misses.
    /// </summary>
    public void StartEffectWithOffset()
    {
        float seconds = beatSeconds * degreeOffset / DegreesPerBeat;
        Tweens.Call(seconds, StartUnlessPaused).WithTarget(this);
    }

    /// <summary>Applies the song's pitch in scenes without a level file, which give durations at pitch 1.</summary>
    public void AdjustDurationForHardbake()
    {
        if (!scnGame.instance.Exists()) duration /= cond.song.Pitch;
    }

    /// <summary>Whether a seek completes the effect's tweens even if they would still be running.</summary>
    protected virtual bool CompletesOnSeek => false;

    private void StartUnlessPaused()
    {
        if (!ctrl.paused) StartEffect();
    }

    private static bool[] ExpandConditions(bool[]? old) =>
        old is { Length: 5 } ? [old[0], old[1], old[1], old[2], old[2], old[3], old[3], old[4]] : new bool[DefaultConditionCount];
}
