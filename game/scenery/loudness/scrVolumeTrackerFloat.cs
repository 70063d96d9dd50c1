namespace Tessaroon;

/// <summary>Turns the loudness of one band of the song into a number, for tiles that change colour with it.</summary>
public sealed class scrVolumeTrackerFloat : QuorBase
{
    /// <summary>Enough for several seconds at any usual frame rate.</summary>
    private const int FramesRemembered = 4096;

    private float measured;
    private int measuredFrame = -1;
    /// <summary>Ring buffer of the last measurements with their times. Allocated when tiles first ask for earlier ones.</summary>
    private (double Seconds, float Output)[]? past;
    private int pastCount;

    /// <summary>Which band of the song's spectrum counts.</summary>
    public int freq = 20;
    public float minmultiplier = 1, maxmultiplier = 1.2f;

    /// <summary>Calculated at most once a frame, and only if a tile reads it: in most levels none does.</summary>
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

    /// <summary>The output a number of seconds ago; 0 if none was recorded by then.</summary>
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
