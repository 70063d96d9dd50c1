namespace Tessaroon;

/// <summary>
/// The tweens that effects set in motion while a run begins inside the song. Each lands before whatever came after its end, so
/// that everything is where playing up to there would have left it. Particles that effects act on fly along.
/// </summary>
public sealed class SeekMotions(float pitch, double end = 0)
{
    /// <summary>Where in the song the run begins. What a level does at its very start is carried out first, on the way there.</summary>
    public readonly double End = end;

    /// <summary>By the moment of the song at which they end; of two that end together the older one comes first.</summary>
    private readonly PriorityQueue<Tween, (double End, int Number)> underWay = new();
    private readonly Dictionary<Tween, double> startTimes = [];
    private int begun;
    /// <summary>They have arrived at this moment, but land after what starts in it, as they do in play.</summary>
    private readonly List<Tween> arrived = [];
    private readonly HashSet<scrParticleDecoration> flying = [];
    private double moment;

    /// <summary>
    /// For the tweens on what the seek's last effect works on. Those that an earlier effect has started there are known already.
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

    /// <summary>For effects that go on from where a thing is at this moment: its tweens have not moved it since they began.</summary>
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

    /// <summary>For effects that are about to act on particles.</summary>
    /// <param name="slows">They may then last longer than their speed so far tells.</param>
    public void Fly(scrParticleDecoration particles, bool slows = false)
    {
        Show(particles);
        flying.Add(particles);
        particles.FlyTo(moment, slows ? moment : End);
    }

    /// <summary>For effects that are about to show a thing.</summary>
    public void Wake(scrDecoration decoration) => (decoration as scrParticleDecoration)?.WakeAt(moment);

    /// <summary>Gives the tweens that have not ended by then.</summary>
    public List<Tween> StopAt(double songTime)
    {
        MoveOnTo(songTime);
        LandArrived();
        // Of two on one value the younger wins, as it does in play.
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

    /// <summary>In steps far below a frame: what belongs together has come to its time by different sums.</summary>
    private static double MomentOf(double songTime) => Math.Round(songTime, 3);
}
