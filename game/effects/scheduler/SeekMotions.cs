namespace Tessaroon;

/// <summary>
/// The tweens that effects set in motion while a run begins inside the song. Each lands before whatever came after its end, so
/// that everything is where playing up to there would have left it.
/// </summary>
public sealed class SeekMotions(float pitch)
{
    private readonly record struct Motion(Tween Tween, double StartTime);

    /// <summary>By the moment of the song at which they end; of two that end together the older one comes first.</summary>
    private readonly PriorityQueue<Motion, (double End, int Number)> underWay = new();
    private int begun;
    /// <summary>They have arrived at this moment, but land after what starts in it, as they do in play.</summary>
    private readonly List<Tween> arrived = [];
    private double moment;

    /// <summary>A tween of an effect that the seek has just started.</summary>
    public void Add(Tween tween, double startTime, bool landsAtOnce)
    {
        double endTime = landsAtOnce ? startTime : startTime + tween.Seconds * pitch;
        underWay.Enqueue(new Motion(tween.StartNow(), startTime), (MomentOf(endTime), begun++));
    }

    public void MoveOnTo(double songTime)
    {
        if (MomentOf(songTime) != moment) LandArrived();
        moment = MomentOf(songTime);
        while (underWay.TryPeek(out Motion motion, out (double End, int) key) && key.End <= moment)
        {
            underWay.Dequeue();
            if (key.End == moment) arrived.Add(motion.Tween.Seek(motion.Tween.Seconds));
            else motion.Tween.Kill(complete: true);
        }
    }

    /// <summary>For effects that count from where a thing is at this moment.</summary>
    public void BringUpToDate(object target)
    {
        foreach ((Motion motion, _) in underWay.UnorderedItems)
            if (motion.Tween.Target == target) Place(motion, moment);
    }

    /// <summary>Gives the tweens that have a part of their way behind them.</summary>
    public List<Tween> StopAt(double songTime)
    {
        MoveOnTo(songTime);
        LandArrived();
        var goingOn = new List<Tween>();
        // Of two on one value the younger wins, as it does in play.
        foreach ((Motion motion, _) in underWay.UnorderedItems.OrderBy(static entry => entry.Priority.Number))
            if (!Numbers.IsNear(Place(motion, songTime), 0)) goingOn.Add(motion.Tween);
        underWay.Clear();
        return goingOn;
    }

    /// <summary>Gives the seconds for which it has run.</summary>
    private float Place(Motion motion, double songTime)
    {
        float seconds = (float)(songTime - motion.StartTime) / pitch;
        motion.Tween.Seek(seconds);
        return seconds;
    }

    private void LandArrived()
    {
        foreach (Tween tween in arrived) tween.Kill(complete: true);
        arrived.Clear();
    }

    /// <summary>In steps far below a frame: what belongs together has come to its time by different sums.</summary>
    private static double MomentOf(double songTime) => Math.Round(songTime, 3);
}
