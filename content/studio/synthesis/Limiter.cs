namespace Tessaroon.Studio;

/// <summary>
/// Keeps peaks below a ceiling by lowering the volume shortly before they come. One of the last steps of every song.
/// </summary>
public static class Limiter
{
    public static Track Limit(
        this Track track, double ceiling = 0.89, double lookAheadSeconds = 0.004, double releaseSeconds = 0.08)
    {
        int ahead = Track.FrameAt(lookAheadSeconds);
        var needed = new double[track.Frames];
        for (int i = 0; i < track.Frames; i++)
        {
            double peak = Math.Max(Math.Abs(track.Left[i]), Math.Abs(track.Right[i]));
            needed[i] = peak > ceiling ? ceiling / peak : 1;
        }
        double release = Math.Exp(-1 / (releaseSeconds * Track.Rate)), gain = 1;
        var smooth = new double[track.Frames];
        var window = new LinkedList<int>();
        for (int i = 0; i < track.Frames + ahead; i++)
        {
            if (i < track.Frames)
            {
                while (window.Last is { } last && needed[last.Value] >= needed[i]) window.RemoveLast();
                window.AddLast(i);
            }
            if (i < ahead) continue;
            while (window.First!.Value < i - ahead) window.RemoveFirst();
            double target = needed[window.First.Value];
            gain = target < gain ? target : target + (gain - target) * release;
            smooth[i - ahead] = gain;
        }
        // Smooth sudden drops in volume with a moving average.
        double sum = 0;
        for (int i = 0; i < track.Frames; i++)
        {
            sum += smooth[i] - (i >= ahead ? smooth[i - ahead] : 0);
            double level = Math.Min(sum / Math.Min(i + 1, ahead), needed[i]);
            track.Left[i] *= (float)level;
            track.Right[i] *= (float)level;
        }
        return track;
    }
}
