namespace Tessaroon.Engine;

/// <summary>Reads a stretch of a clip at any speed. Has its own working memory: one for each thread.</summary>
internal sealed class ClipReader(Sinc sinc, int longestStretch)
{
    /// <summary>Beyond this a sound is only a chirp, and the working memory has its end.</summary>
    public const double GreatestStep = 8;

    private readonly float[] around = new float[(int)(longestStretch * GreatestStep) + sinc.Taps + 8];
    private readonly float[] left = new float[longestStretch], right = new float[longestStretch];

    /// <summary>
    /// One value for each ear every <paramref name="step"/> frames from a position on. Beyond its ends a clip is silent, or
    /// goes round. The stretch holds until the next reading.
    /// </summary>
    public StereoStretch Read(AudioClip clip, double position, double step, bool loops, int frames)
    {
        ReadOnlySpan<float> first = ReadChannel(clip, 0, position, step, loops, left.AsSpan(0, frames));
        return new StereoStretch(first, clip.Channels == 1 ? first : ReadChannel(clip, 1, position, step, loops, right.AsSpan(0, frames)));
    }

    private ReadOnlySpan<float> ReadChannel(AudioClip clip, int channel, double position, double step, bool loops, Span<float> output)
    {
        long first = (long)Math.Floor(position);
        if (step == 1 && first == position) return Gather(clip, channel, first, loops, output);
        Span<float> needed = around.AsSpan(0, (int)(output.Length * step) + sinc.Taps + 2);
        sinc.Read(Gather(clip, channel, first - sinc.Before, loops, needed), position - first, step, output);
        return output;
    }

    /// <summary>Takes one channel out of the clip; what lies side by side already is not copied.</summary>
    private static ReadOnlySpan<float> Gather(AudioClip clip, int channel, long first, bool loops, Span<float> output)
    {
        ReadOnlySpan<float> samples = clip.Samples;
        int channels = clip.Channels;
        long frameCount = clip.FrameCount;
        if (channels == 1 && first >= 0 && first + output.Length <= frameCount) return samples.Slice((int)first, output.Length);
        for (int done = 0; done < output.Length;)
        {
            long at = first + done;
            if (loops) at = (at % frameCount + frameCount) % frameCount;
            Span<float> rest = output[done..];
            if (at < 0 || at >= frameCount)
            {
                if (at < 0 && -at < rest.Length) rest = rest[..(int)-at];
                rest.Clear();
            }
            else
            {
                if (frameCount - at < rest.Length) rest = rest[..(int)(frameCount - at)];
                int index = (int)at * channels + channel;
                for (int i = 0; i < rest.Length; i++, index += channels) rest[i] = samples[index];
            }
            done += rest.Length;
        }
        return output;
    }
}
