namespace Tessaroon;

/// <summary>
/// What is on its way to a tile and meets the planet there. Until then its place follows from the song's, so that a start in the middle
/// finds it where it should be.
/// </summary>
public abstract class ArrivingToy : ffxPlusBase
{
    private const double SameTime = 0.001;

    public bool moving, hit;

    /// <summary>How long it is on its way, in beats of its tile.</summary>
    protected abstract float WayBeats { get; }

    /// <summary>The same in seconds of the song, and how many of them have passed.</summary>
    protected float WaySeconds => duration * cond.song.Pitch;
    protected float Elapsed => (float)(cond.songposition_minusi - startTime);

    public override void OnCreate()
    {
        base.OnCreate();
        hifiEffect = true;
        ((ffxJolvEnemyHit)Object.Add(new ffxJolvEnemyHit())).onHit = OnHit;
    }

    public override void SetStartTime(float bpm, float degreeOffset)
    {
        float way = WayBeats * 60 / (floor.speed * bpm);
        startTime = Math.Max((float)(floor.entryTime - way), 0);
        duration = way / cond.song.Pitch;
        if (!Persistence.wantsCalm) FloorSetup();
    }

    /// <summary>Makes it, once. It stays hidden until it sets out.</summary>
    public abstract void FloorSetup();

    /// <summary>What has been knocked away before a start in the middle is not seen again.</summary>
    public override void ScrubToTime(float t)
    {
        if (floor.entryTime <= t + SameTime) triggered = true;
        else base.ScrubToTime(t);
    }

    /// <summary>The planet has landed on the tile.</summary>
    public virtual void OnHit() => hit = true;
}
