namespace Tessaroon;

/// <summary>Turns the loudness of one band of the song into a number, for tiles that change colour with it.</summary>
public sealed class scrVolumeTrackerFloat : QuorBase
{
    /// <summary>Many seconds at any frame rate.</summary>
    private const int FramesRemembered = 4096;

    private float measured;
    private int measuredFrame = -1;
    /// <summary>The last measurements with their times, in a ring; made when tiles first ask for earlier ones.</summary>
    private (double Seconds, float Output)[]? past;
    private int pastCount;

    /// <summary>Which band of the song's spectrum counts.</summary>
    public int freq = 20;
    public float minmultiplier = 1, maxmultiplier = 1.2f;

    /// <summary>Worked out when a tile asks, once a frame: most levels never do.</summary>
    public float output
    {
        get
        {
            if (measuredFrame == Time.Frame) return measured;
            measuredFrame = Time.Frame;
            measured = Loudness.Factor(Loudness.OfBand(freq), minmultiplier, maxmultiplier);
            if (past != null) past[pastCount++ % FramesRemembered] = (Time.Now, measured);
            return measured;
        }
    }

    /// <summary>As it was so many seconds ago; 0 before anybody asked.</summary>
    public float OutputBefore(float seconds)
    {
        past ??= new (double, float)[FramesRemembered];
        _ = output;
        double then = Time.Now - seconds;
        int oldest = Math.Max(0, pastCount - FramesRemembered), low = oldest, high = pastCount;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (past[middle % FramesRemembered].Seconds <= then) low = middle + 1;
            else high = middle;
        }
        return low > oldest ? past[(low - 1) % FramesRemembered].Output : 0;
    }
}
