namespace Tessaroon;

/// <summary>
/// Fast-forwards tweens and particles for a run that starts in the middle of the song. Each tween is completed before the effects
/// that come after its end, so that the result is the same as playing up to that point.
/// </summary>
public sealed class SeekMotions(float pitch, double end = 0)
{
    /// <summary>
    /// Song time at which the run starts. It is the same during the first pass, which only carries out the effects at the very
    /// start of the level.
    /// </summary>
    public readonly double End = end;

    /// <summary>The running tweens, sorted by the song time at which they end, then by age.</summary>
    private readonly PriorityQueue<Tween, (double End, int Number)> underWay = new();
    private readonly Dictionary<Tween, double> startTimes = [];
    private int begun;
    /// <summary>
    /// Tweens that end at the current moment. As in play, they are completed after the effects that start then.
    /// </summary>
    private readonly List<Tween> arrived = [];
    private readonly HashSet<scrParticleDecoration> flying = [];
    private double moment;

    /// <summary>
    /// Adds a tween of an object that the last effect has changed. Tweens that earlier effects have started there are already
    /// known and stay as they are.
    /// </summary>
    public void Add(Tween tween, double startTime, bool landsAtOnce)
    {
        if (!tween.IsAlive || !startTimes.TryAdd(tween, startTime)) return;
        double endTime = landsAtOnce ? startTime : startTime + tween.Seconds * pitch;
        underWay.Enqueue(tween.StartNow(), (MomentOf(endTime), begun++));
    }

    public void MoveOnTo(double songTime)
    {
        if (MomentOf(songTime) != moment) LandArrived();
        moment = MomentOf(songTime);
        while (underWay.TryPeek(out Tween? tween, out (double End, int) key) && key.End <= moment)
        {
            underWay.Dequeue();
            if (key.End == moment) arrived.Add(tween.Seek(tween.Seconds));
            else tween.Kill(complete: true);
        }
    }

    /// <summary>
    /// Advances a tween to the current moment, for effects that continue from the current value. Otherwise tweens only move when
    /// they end or the seek does.
    /// </summary>
    public void Show(Tween? tween)
    {
        if (tween != null) Place(tween, moment);
    }

    public void Show(scrDecoration decoration)
    {
        if (underWay.Count == 0) return;
        foreach (Tween tween in decoration.eventTweens.Values) Show(tween);
        if (decoration.parentFloor.OrNull() is { } tile) Show(tile);
    }

    public void Show(scrFloor tile)
    {
        if (underWay.Count == 0) return;
        foreach (Tween tween in tile.moveTweens.Values) Show(tween);
    }

    /// <summary>Fast-forwards particles. Called by effects before they change them.</summary>
    /// <param name="slows">
    /// Whether the effect may slow the particles, so that they last longer than their current speed suggests.
    /// </param>
    public void Fly(scrParticleDecoration particles, bool slows = false)
    {
        Show(particles);
        flying.Add(particles);
        particles.FlyTo(moment, slows ? moment : End);
    }

    /// <summary>Called by effects before they show a decoration: hidden particles haven't moved until now.</summary>
    public void Wake(scrDecoration decoration) => (decoration as scrParticleDecoration)?.WakeAt(moment);

    /// <summary>Ends the seek and returns the tweens that are still running.</summary>
    public List<Tween> StopAt(double songTime)
    {
        MoveOnTo(songTime);
        LandArrived();
        // If two tweens change the same value, the newer one wins, as in play.
        List<Tween> left = [.. underWay.UnorderedItems.OrderBy(static entry => entry.Priority.Number).Select(static entry => entry.Element)];
        foreach (Tween tween in left) Place(tween, songTime);
        foreach (scrParticleDecoration particles in flying) particles.FlyTo(songTime, songTime);
        underWay.Clear();
        startTimes.Clear();
        return left;
    }

    private void Place(Tween tween, double songTime)
    {
        if (startTimes.TryGetValue(tween, out double startTime)) tween.Seek((songTime - startTime) / pitch);
    }

    private void LandArrived()
    {
        foreach (Tween tween in arrived) tween.Kill(complete: true);
        arrived.Clear();
    }

    /// <summary>Rounds to milliseconds, because times that should be equal may come from different calculations.</summary>
    private static double MomentOf(double songTime) => Math.Round(songTime, 3);
}
