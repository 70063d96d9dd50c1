namespace Tessaroon.Studio;

/// <summary>Filters over whole tracks.</summary>
public static class Filters
{
    public static Track LowPass(this Track track, double hz, double resonance = 0.707) =>
        track.LowPass(_ => hz, resonance);

    /// <summary>
    /// A low-pass filter whose frequency changes over time: <paramref name="hzAt"/> returns it for a time in seconds.
    /// </summary>
    public static Track LowPass(this Track track, Func<double, double> hzAt, double resonance = 0.707) =>
        Run(track, (ref Filter filter, double sample, double seconds) => filter.Next(sample, hzAt(seconds), resonance).Low);

    public static Track HighPass(this Track track, double hz, double resonance = 0.707) =>
        Run(track, (ref Filter filter, double sample, double _) => filter.Next(sample, hz, resonance).High);

    public static Track BandPass(this Track track, double hz, double resonance) =>
        Run(track, (ref Filter filter, double sample, double _) => filter.Next(sample, hz, resonance).Band);

    /// <summary>Raises or lowers everything above a frequency.</summary>
    public static Track Treble(this Track track, double hz, double decibels)
    {
        double gain = Math.Pow(10, decibels / 20) - 1;
        return Run(track, (ref Filter filter, double sample, double _) => sample + filter.Next(sample, hz).High * gain);
    }

    private delegate double Step(ref Filter filter, double sample, double seconds);

    private static Track Run(Track track, Step step)
    {
        foreach (float[] side in new[] { track.Left, track.Right })
        {
            var filter = new Filter();
            for (int i = 0; i < side.Length; i++) side[i] = (float)step(ref filter, side[i], (double)i / Track.Rate);
        }
        return track;
    }
}
