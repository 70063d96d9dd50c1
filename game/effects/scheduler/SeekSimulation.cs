namespace Tessaroon;

/// <summary>
/// Fast-forwards tweens and particles for a run that starts in the middle of the song. Each tween is completed before the effects
/// that come after its end, so that the result is the same as playing up to that point.
/// </summary>
public sealed class SeekSimulation(float pitch, double targetTime = 0)
{
    /// <summary>
    /// Song time at which the run starts. It is the same during the first pass, which only carries out the effects at the very
    /// start of the level.
    /// </summary>
    public readonly double TargetTime = targetTime;

    /// <summary>The running tweens, sorted by the song time at which they end, then by age.</summary>
    private readonly PriorityQueue<Tween, (double End, int Number)> runningTweens = new();
    private readonly Dictionary<Tween, double> startTimes = [];
    private int addedTweenCount;
    /// <summary>
    /// Tweens that end at the current moment. As in play, they are completed after the effects that start then.
    /// </summary>
    private readonly List<Tween> endingTweens = [];
    private readonly HashSet<scrParticleDecoration> forwardedParticles = [];
    private double currentTime;

    /// <summary>
    /// Adds a tween of an object that the last effect has changed. Tweens that earlier effects have started there are already
    /// known and stay as they are.
    /// </summary>
    public void Add(Tween tween, double startTime, bool completesImmediately)
    {
        if (!tween.IsAlive || !startTimes.TryAdd(tween, startTime)) return;
        double endTime = completesImmediately ? startTime : startTime + tween.Seconds * pitch;
        runningTweens.Enqueue(tween.StartNow(), (RoundToMs(endTime), addedTweenCount++));
    }

    public void AdvanceTo(double songTime)
    {
        if (RoundToMs(songTime) != currentTime) CompleteEndingTweens();
        currentTime = RoundToMs(songTime);
        while (runningTweens.TryPeek(out Tween? tween, out (double End, int) key) && key.End <= currentTime)
        {
            runningTweens.Dequeue();
            if (key.End == currentTime) endingTweens.Add(tween.Seek(tween.Seconds));
            else tween.Kill(complete: true);
        }
    }

    /// <summary>
    /// Advances a tween to the current moment, for effects that continue from the current value. Otherwise tweens only move when
    /// they end or the seek does.
    /// </summary>
    public void CatchUp(Tween? tween)
    {
        if (tween != null) SeekTween(tween, currentTime);
    }

    public void CatchUp(scrDecoration decoration)
    {
        if (runningTweens.Count == 0) return;
        foreach (Tween tween in decoration.eventTweens.Values) CatchUp(tween);
        if (decoration.parentFloor.OrNull() is { } tile) CatchUp(tile);
    }

    public void CatchUp(scrFloor tile)
    {
        if (runningTweens.Count == 0) return;
        foreach (Tween tween in tile.moveTweens.Values) CatchUp(tween);
    }

    /// <summary>Fast-forwards particles. Called by effects before they change them.</summary>
    /// <param name="maySlowDown">
    /// Whether the effect may slow the particles, so that they last longer than their current speed suggests.
    /// </param>
    public void FastForward(scrParticleDecoration particles, bool maySlowDown = false)
    {
        CatchUp(particles);
        forwardedParticles.Add(particles);
        particles.FastForwardTo(currentTime, maySlowDown ? currentTime : TargetTime);
    }

    /// <summary>Called by effects before they show a decoration: hidden particles haven't moved until now.</summary>
    public void PrepareToShow(scrDecoration decoration) => (decoration as scrParticleDecoration)?.PrepareToShow(currentTime);

    /// <summary>Ends the seek and returns the tweens that are still running.</summary>
    public List<Tween> FinishAt(double songTime)
    {
        AdvanceTo(songTime);
        CompleteEndingTweens();
        // If two tweens change the same value, the newer one wins, as in play.
        List<Tween> remainingTweens = [.. runningTweens.UnorderedItems.OrderBy(static entry => entry.Priority.Number)
            .Select(static entry => entry.Element)];
        foreach (Tween tween in remainingTweens) SeekTween(tween, songTime);
        foreach (scrParticleDecoration particles in forwardedParticles) particles.FastForwardTo(songTime, songTime);
        runningTweens.Clear();
        startTimes.Clear();
        return remainingTweens;
    }

    private void SeekTween(Tween tween, double songTime)
    {
        if (startTimes.TryGetValue(tween, out double startTime)) tween.Seek((songTime - startTime) / pitch);
    }

    private void CompleteEndingTweens()
    {
        foreach (Tween tween in endingTweens) tween.Kill(complete: true);
        endingTweens.Clear();
    }

    /// <summary>Rounds to milliseconds, because times that should be equal may come from different calculations.</summary>
    private static double RoundToMs(double songTime) => Math.Round(songTime, 3);
}
