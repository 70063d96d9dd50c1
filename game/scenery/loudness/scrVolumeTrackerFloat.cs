namespace Tessaroon;

/// <summary>Turns the loudness of one band of the song into a number, for tiles that change colour with it.</summary>
public sealed class scrVolumeTrackerFloat : QuorBase
{
    private float measured;
    private int measuredFrame = -1;

    /// <summary>Which band of the song's spectrum counts.</summary>
    public int freq = 20;
    public float minmultiplier = 1, maxmultiplier = 1.2f;

    /// <summary>Worked out when a tile asks, once a frame: most levels never do.</summary>
    public float output
    {
        get
        {
            if (measuredFrame != Time.Frame) measured = Loudness.Factor(conductor.spectrum[freq], minmultiplier, maxmultiplier);
            measuredFrame = Time.Frame;
            return measured;
        }
    }
}
