namespace Tessaroon;

/// <summary>
/// The base of everything that happens on a tile: one level event, or an effect placed by hand, as a component of the
/// tile. Started by the scheduler at its time, by a planet that lands, or by a judgement, key or hitbox it waits for.
/// </summary>
public abstract class ffxPlusBase : QuorBase
{
    /// <summary>Entries of <see cref="conditionalInfo"/> on effects that no level event made; those have no entry for checkpoints.</summary>
    private const int HandPlacedConditions = 8;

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
    /// <summary>By judgement: perfect, early and late perfect, very early and late, too early and late, loss, checkpoint.</summary>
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

    /// <summary>The running tweens that a seek lands or places; null when there are none to speak of.</summary>
    protected virtual IReadOnlyList<Tween?>? eventTweens => null;

    public virtual bool runOnHit => false;

    public override void OnCreate()
    {
        cam = scrCamera.instance;
        ctrl = scrController.instance;
        cond = scrConductor.instance;
        vfx = scrVfxPlus.instance;
        floor = Get<scrFloor>()!;
        conditionalInfo = WidenConditions(conditionalInfo);
    }

    public virtual void Decode(LevelEvent evnt) { }

    public virtual void PrepVfx() { }

    public abstract void StartEffect();

    public virtual void SetStartTime(float bpm, float degreeOffset) { } // declared only

    public virtual void ScrubToTime(float t) { } // declared only

    /// <summary>Stops what the effect has running, where it is.</summary>
    public virtual void Kill() { } // declared only

    public void StartEffectWithOffset() { } // declared only

    /// <summary>Scenes of built-in levels give durations at pitch 1.</summary>
    public void AdjustDurationForHardbake() { } // declared only

    private static bool[] WidenConditions(bool[]? old) =>
        old is { Length: 5 } ? [old[0], old[1], old[1], old[2], old[2], old[3], old[3], old[4]] : new bool[HandPlacedConditions];
}
