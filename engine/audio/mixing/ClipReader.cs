namespace Tessaroon.Engine;

/// <summary>Reads a stretch of a clip at any speed as stereo. Has its own working memory: one for each thread.</summary>
internal sealed class ClipReader(Sinc sinc, int longestStretch)
{
    /// <summary>Beyond this a sound is only a chirp, and the working memory has its end.</summary>
    public const double GreatestStep = 8;

    private readonly float[] source = new float[(int)(longestStretch * GreatestStep) + sinc.Taps + 8];
    private readonly float[] channel = new float[longestStretch];

    /// <summary>
    /// Fills pairs of left and right from a position in frames, one every <paramref name="step"/> frames. Beyond its ends a
    /// clip is silent, or goes round.
    /// </summary>
    public void Read(AudioClip clip, double position, double step, bool loops, Span<float> stereo)
    {
        int frames = stereo.Length / 2;
        long first = (long)Math.Floor(position);
        bool isPlain = step == 1 && first == position;
        for (int side = 0; side < 2; side++)
        {
            if (side == 1 && clip.Channels == 1)
            {
                for (int i = 0; i < frames; i++) stereo[2 * i + 1] = stereo[2 * i];
                return;
            }
            Span<float> read = channel.AsSpan(0, frames);
            if (isPlain) Gather(clip, side, first, loops, read);
            else
            {
                Span<float> around = source.AsSpan(0, (int)(frames * step) + sinc.Taps + 2);
                Gather(clip, side, first - sinc.Before, loops, around);
                sinc.Read(around, position - first, step, read);
            }
            for (int i = 0; i < frames; i++) stereo[2 * i + side] = read[i];
        }
    }

    /// <summary>Takes one channel out of the clip.</summary>
    private static void Gather(AudioClip clip, int channel, long first, bool loops, Span<float> output)
    {
        ReadOnlySpan<float> samples = clip.Samples;
        int channels = clip.Channels;
        long frameCount = clip.FrameCount;
        for (int done = 0; done < output.Length;)
        {
            long at = first + done;
            if (loops) at = (at % frameCount + frameCount) % frameCount;
            int count = output.Length - done;
            if (at < 0 || at >= frameCount)
            {
                if (at < 0) count = (int)Math.Min(count, -at);
                output.Slice(done, count).Clear();
            }
            else
            {
                count = (int)Math.Min(count, frameCount - at);
                int index = (int)at * channels + channel;
                for (int i = 0; i < count; i++, index += channels) output[done + i] = samples[index];
            }
            done += count;
        }
    }
}
