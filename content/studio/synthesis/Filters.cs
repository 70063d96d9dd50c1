/*
 * Applies the state-variable Filter to whole tracks: each filter method hands FilterSamples a
 * small function, which takes one output of the filter for every sample. The samples are
 * overwritten and the same track is returned for chaining, so a caller that still needs the dry
 * sound must filter a copy.
 */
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
        FilterSamples(track, (ref Filter filter, double sample, double seconds) => filter.Process(sample, hzAt(seconds), resonance).Low);

    public static Track HighPass(this Track track, double hz, double resonance = 0.707) =>
        FilterSamples(track, (ref Filter filter, double sample, double _) => filter.Process(sample, hz, resonance).High);

    public static Track BandPass(this Track track, double hz, double resonance) =>
        FilterSamples(track, (ref Filter filter, double sample, double _) => filter.Process(sample, hz, resonance).Band);

    /// <summary>Raises or lowers everything above a frequency.</summary>
    public static Track HighShelf(this Track track, double hz, double decibels)
    {
        // The share of the high-pass output to add to the dry sample: 6 dB gives 1.995 - 1 =
        // 0.995, 0 dB adds nothing, and negative values subtract.
        double gain = Math.Pow(10, decibels / 20) - 1;
        return FilterSamples(track, (ref Filter filter, double sample, double _) => sample + filter.Process(sample, hz).High * gain);
    }

    /// <summary>
    /// Filter is a struct, so it is passed by reference; a copy would lose its state between
    /// samples.
    /// </summary>
    private delegate double SampleFilter(ref Filter filter, double sample, double seconds);

    private static Track FilterSamples(Track track, SampleFilter filterSample)
    {
        foreach (float[] channel in new[] { track.Left, track.Right })
        {
            // Each channel starts with fresh state, so the end of the left doesn't sound in the
            // right.
            var filter = new Filter();
            for (int i = 0; i < channel.Length; i++) channel[i] = (float)filterSample(ref filter, channel[i], (double)i / Track.SampleRate);
        }
        return track;
    }
}
