namespace Tessaroon.Studio;

/// <summary>
/// How loud a sound is for the ear, in decibels below full scale. Frequencies are weighted as in human hearing.
/// </summary>
public static class Loudness
{
    /// <summary>Loudness of a short sound at its loudest moment.</summary>
    public static double OfHit(Track track, double windowSeconds = 0.05) =>
        MeasureWindows(track, windowSeconds, windowSeconds / 4).Max();

    /// <summary>Average loudness of a song, without its quiet parts.</summary>
    public static double OfSong(Track track)
    {
        List<double> windows = MeasureWindows(track, 0.4, 0.1).ToList();
        double average = Average(windows.Where(db => db > -70));
        return Average(windows.Where(db => db > average - 10));
    }

    public static Track Normalise(this Track track, double targetDb, Func<Track, double> measure) =>
        track.Gain(Math.Pow(10, (targetDb - measure(track)) / 20));

    private static double Average(IEnumerable<double> decibels)
    {
        double[] powers = decibels.Select(db => Math.Pow(10, db / 10)).ToArray();
        return powers.Length == 0 ? -120 : 10 * Math.Log10(powers.Average());
    }

    private static IEnumerable<double> MeasureWindows(Track track, double seconds, double hopSeconds)
    {
        // The ear hardly notices rumble, and is more sensitive above 1.5 kHz.
        Track weighted = new Track(track.Seconds).Mix(track).HighPass(38, 0.5).HighShelf(1500, 4);
        int length = Math.Min(Track.FrameAt(seconds), weighted.Frames), hop = Math.Max(1, Track.FrameAt(hopSeconds));
        for (int start = 0; start + length <= weighted.Frames; start += hop)
        {
            double energy = 0;
            for (int i = start; i < start + length; i++)
                energy += weighted.Left[i] * weighted.Left[i] + weighted.Right[i] * weighted.Right[i];
            yield return 10 * Math.Log10(energy / length + 1e-12) - 0.7;
        }
    }
}
