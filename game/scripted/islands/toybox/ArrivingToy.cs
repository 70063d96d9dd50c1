namespace Tessaroon;

/// <summary>
/// A toy that moves to a tile and meets the planet there. Until then its position is calculated from the song's, so a start at a
/// checkpoint shows it in the right place.
/// </summary>
public abstract class ArrivingToy : ffxPlusBase
{
    private const double TimeTolerance = 0.001;

    public bool moving, hit;

    /// <summary>How long the toy takes to arrive, in beats of its tile.</summary>
    protected abstract float ArrivalBeats { get; }

    /// <summary>
    /// How long the toy takes to arrive, in seconds of the song. <see cref="ElapsedSeconds"/> is how many of them have passed.
    /// </summary>
    protected float ArrivalSeconds => duration * cond.song.Pitch;
    protected float ElapsedSeconds => (float)(cond.songposition_minusi - startTime);

    public override void OnCreate()
    {
        base.OnCreate();
        hifiEffect = true;
        ((ffxJolvEnemyHit)Object.Add(new ffxJolvEnemyHit())).onHit = OnHit;
    }

    public override void SetStartTime(float bpm, float degreeOffset)
    {
        float seconds = ArrivalBeats * 60 / (floor.speed * bpm);
        startTime = Math.Max((float)(floor.entryTime - seconds), 0);
        duration = seconds / cond.song.Pitch;
        if (!Persistence.prefersReducedMotion) FloorSetup();
    }

    /// <summary>Creates the toy, unless it exists already. It stays hidden until it sets out.</summary>
    public abstract void FloorSetup();

    /// <summary>Toys that were knocked away before a start in the middle don't appear again.</summary>
    public override void ScrubToTime(float t)
    {
        if (floor.entryTime <= t + TimeTolerance) triggered = true;
        else base.ScrubToTime(t);
    }

    /// <summary>Called when the planet lands on the tile.</summary>
    public virtual void OnHit() => hit = true;
}
