/*
 * Works in three passes: the highest gain each frame allows, then a gain that drops ahead of peaks
 * and recovers slowly, then a moving average applied to the track in place. Both channels share
 * one gain, which keeps the stereo image.
 */
namespace Tessaroon.Studio;

/// <summary>
/// Keeps peaks below a ceiling by lowering the volume shortly before they come. One of the last steps of every song.
/// </summary>
public static class Limiter
{
    public static Track Limit(
        this Track track, double ceiling = 0.89, double lookAheadSeconds = 0.004, double releaseSeconds = 0.08)
    {
        int lookAheadFrames = Track.FrameAt(lookAheadSeconds);
        var maxGains = new double[track.Frames];
        for (int i = 0; i < track.Frames; i++)
        {
            double peak = Math.Max(Math.Abs(track.Left[i]), Math.Abs(track.Right[i]));
            // With a ceiling of 0.89, a peak of 1.78 allows a gain of 0.5.
            maxGains[i] = peak > ceiling ? ceiling / peak : 1;
        }
        double release = Math.Exp(-1 / (releaseSeconds * Track.SampleRate)), gain = 1;
        var gains = new double[track.Frames];
        // Frame numbers whose allowed gains rise from first to last, so the first is always the
        // lowest in the window.
        var window = new LinkedList<int>();
        for (int i = 0; i < track.Frames + lookAheadFrames; i++)
        {
            if (i < track.Frames)
            {
                while (window.Last is { } last && maxGains[last.Value] >= maxGains[i]) window.RemoveLast();
                window.AddLast(i);
            }
            // The gain for a frame is only known once the window reaches lookAheadFrames past it,
            // so the loop runs that much longer.
            if (i < lookAheadFrames) continue;
            while (window.First!.Value < i - lookAheadFrames) window.RemoveFirst();
            double target = maxGains[window.First.Value];
            gain = target < gain ? target : target + (gain - target) * release;
            gains[i - lookAheadFrames] = gain;
        }
        // Smooth sudden drops in volume with a moving average.
        double sum = 0;
        for (int i = 0; i < track.Frames; i++)
        {
            sum += gains[i] - (i >= lookAheadFrames ? gains[i - lookAheadFrames] : 0);
            // Every averaged gain already looked ahead to this frame, so the minimum only catches
            // rounding in the running sum.
            double level = Math.Min(sum / Math.Min(i + 1, lookAheadFrames), maxGains[i]);
            track.Left[i] *= (float)level;
            track.Right[i] *= (float)level;
        }
        return track;
    }
}
