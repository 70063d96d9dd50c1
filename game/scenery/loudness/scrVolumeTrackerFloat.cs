namespace Tessaroon;

/// <summary>Turns the loudness of one band of the song into a number, for tiles that change colour with it.</summary>
public sealed class scrVolumeTrackerFloat : QuorBase
{
    /// <summary>Enough for several seconds at any usual frame rate.</summary>
    private const int HistoryLength = 4096;

    private float lastOutput;
    private int lastMeasuredFrame = -1;
    /// <summary>Ring buffer of the last measurements with their times. Allocated when tiles first ask for earlier ones.</summary>
    private (double Seconds, float Output)[]? history;
    private int measurementCount;

    /// <summary>Which band of the song's spectrum counts.</summary>
    public int freq = 20;
    public float minmultiplier = 1, maxmultiplier = 1.2f;

    /// <summary>Calculated at most once a frame, and only if a tile reads it: in most levels none does.</summary>
    public float output
    {
        get
        {
            if (lastMeasuredFrame == Time.Frame) return lastOutput;
            lastMeasuredFrame = Time.Frame;
            lastOutput = Loudness.Factor(Loudness.OfBand(freq), minmultiplier, maxmultiplier);
            if (history != null) history[measurementCount++ % HistoryLength] = (Time.Now, lastOutput);
            return lastOutput;
        }
    }

    /// <summary>The output a number of seconds ago; 0 if none was recorded by then.</summary>
    public float OutputSecondsAgo(float seconds)
    {
        history ??= new (double, float)[HistoryLength];
        _ = output;
        double time = Time.Now - seconds;
        int oldest = Math.Max(0, measurementCount - HistoryLength), low = oldest, high = measurementCount;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (history[middle % HistoryLength].Seconds <= time) low = middle + 1;
            else high = middle;
        }
        return low > oldest ? history[(low - 1) % HistoryLength].Output : 0;
    }
}
