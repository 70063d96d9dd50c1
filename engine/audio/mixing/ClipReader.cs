namespace Tessaroon.Engine;

/// <summary>
/// Reads parts of a clip at any speed up to <see cref="GreatestStep"/>. Each thread needs its own reader, because of the buffers.
/// </summary>
internal sealed class ClipReader(Sinc sinc, int longestStretch)
{
    /// <summary>Maximum speed. Faster sounds are only a chirp, and the buffers have a fixed size.</summary>
    public const double GreatestStep = 8;

    private readonly float[] aroundLeft = new float[(int)(longestStretch * GreatestStep) + sinc.Taps + 8];
    private readonly float[] aroundRight = new float[(int)(longestStretch * GreatestStep) + sinc.Taps + 8];
    private readonly float[] left = new float[longestStretch], right = new float[longestStretch];

    /// <summary>
    /// Returns one value per ear for every <paramref name="step"/> frames, starting at a position. Beyond its ends, a clip is
    /// silent or loops. The result is valid until the next call.
    /// </summary>
    public StereoStretch Read(AudioClip clip, double position, double step, bool loops, int frames)
    {
        long first = (long)Math.Floor(position);
        if (step == 1 && first == position) return Gather(clip, first, loops, frames);
        StereoStretch around = Gather(clip, first - sinc.Before, loops, (int)(frames * step) + sinc.Taps + 2);
        bool isStereo = clip.Channels == 2;
        Span<float> readLeft = left.AsSpan(0, frames), readRight = isStereo ? right.AsSpan(0, frames) : readLeft;
        sinc.Read(around.Left, isStereo ? around.Right : default, position - first, step, readLeft, readRight);
        return new StereoStretch(readLeft, readRight);
    }

    /// <summary>Separates the channels. Mono sound is not copied unless the requested part extends beyond the clip.</summary>
    private StereoStretch Gather(AudioClip clip, long first, bool loops, int frames)
    {
        ReadOnlySpan<float> samples = clip.Samples;
        long frameCount = clip.FrameCount;
        if (clip.Channels == 1 && first >= 0 && first + frames <= frameCount)
        {
            ReadOnlySpan<float> part = samples.Slice((int)first, frames);
            return new StereoStretch(part, part);
        }
        for (int done = 0; done < frames;)
        {
            long at = first + done;
            if (loops) at = (at % frameCount + frameCount) % frameCount;
            bool isOutside = at < 0 || at >= frameCount;
            int count = (int)Math.Min(frames - done, at < 0 ? -at : isOutside ? int.MaxValue : frameCount - at);
            Span<float> partLeft = aroundLeft.AsSpan(done, count), partRight = aroundRight.AsSpan(done, count);
            if (isOutside)
            {
                partLeft.Clear();
                partRight.Clear();
            }
            else if (clip.Channels == 1) samples.Slice((int)at, count).CopyTo(partLeft);
            else TakeApart(samples.Slice((int)at * 2, count * 2), partLeft, partRight);
            done += count;
        }
        ReadOnlySpan<float> gathered = aroundLeft.AsSpan(0, frames);
        return new StereoStretch(gathered, clip.Channels == 1 ? gathered : aroundRight.AsSpan(0, frames));
    }

    private static void TakeApart(ReadOnlySpan<float> stereo, Span<float> left, Span<float> right)
    {
        for (int i = 0; i < left.Length && i < right.Length && 2 * i + 1 < stereo.Length; i++)
        {
            left[i] = stereo[2 * i];
            right[i] = stereo[2 * i + 1];
        }
    }
}
