namespace Tessaroon.Engine;

/// <summary>
/// Reads parts of a clip at any speed up to <see cref="MaxStep"/>. Each thread needs its own reader, because of the buffers.
/// </summary>
internal sealed class ClipReader(SincInterpolator sinc, int maxFrames)
{
    /// <summary>Maximum speed. Faster sounds are only a chirp, and the buffers have a fixed size.</summary>
    public const double MaxStep = 8;

    private readonly float[] inputLeft = new float[(int)(maxFrames * MaxStep) + sinc.Taps + 8];
    private readonly float[] inputRight = new float[(int)(maxFrames * MaxStep) + sinc.Taps + 8];
    private readonly float[] left = new float[maxFrames], right = new float[maxFrames];

    /// <summary>
    /// Returns one value per ear for every <paramref name="step"/> frames, starting at a position. Beyond its ends, a clip is
    /// silent or loops. The result is valid until the next call.
    /// </summary>
    public StereoChunk Read(AudioClip clip, double position, double step, bool loops, int frames)
    {
        long firstFrame = (long)Math.Floor(position);
        if (step == 1 && firstFrame == position) return ReadChannels(clip, firstFrame, loops, frames);
        StereoChunk input = ReadChannels(clip, firstFrame - sinc.SamplesBefore, loops, (int)(frames * step) + sinc.Taps + 2);
        bool isStereo = clip.Channels == 2;
        Span<float> readLeft = left.AsSpan(0, frames), readRight = isStereo ? right.AsSpan(0, frames) : readLeft;
        sinc.Read(input.Left, isStereo ? input.Right : default, position - firstFrame, step, readLeft, readRight);
        return new StereoChunk(readLeft, readRight);
    }

    /// <summary>Separates the channels. Mono sound is not copied unless the requested part extends beyond the clip.</summary>
    private StereoChunk ReadChannels(AudioClip clip, long firstFrame, bool loops, int frames)
    {
        ReadOnlySpan<float> samples = clip.Samples;
        long frameCount = clip.FrameCount;
        if (clip.Channels == 1 && firstFrame >= 0 && firstFrame + frames <= frameCount)
        {
            ReadOnlySpan<float> part = samples.Slice((int)firstFrame, frames);
            return new StereoChunk(part, part);
        }
        for (int done = 0; done < frames;)
        {
            long frame = firstFrame + done;
            if (loops) frame = (frame % frameCount + frameCount) % frameCount;
            bool isOutside = frame < 0 || frame >= frameCount;
            int count = (int)Math.Min(frames - done, frame < 0 ? -frame : isOutside ? int.MaxValue : frameCount - frame);
            Span<float> partLeft = inputLeft.AsSpan(done, count), partRight = inputRight.AsSpan(done, count);
            if (isOutside)
            {
                partLeft.Clear();
                partRight.Clear();
            }
            else if (clip.Channels == 1) samples.Slice((int)frame, count).CopyTo(partLeft);
            else Deinterleave(samples.Slice((int)frame * 2, count * 2), partLeft, partRight);
            done += count;
        }
        ReadOnlySpan<float> leftChannel = inputLeft.AsSpan(0, frames);
        return new StereoChunk(leftChannel, clip.Channels == 1 ? leftChannel : inputRight.AsSpan(0, frames));
    }

    private static void Deinterleave(ReadOnlySpan<float> stereo, Span<float> left, Span<float> right)
    {
        for (int i = 0; i < left.Length && i < right.Length && 2 * i + 1 < stereo.Length; i++)
        {
            left[i] = stereo[2 * i];
            right[i] = stereo[2 * i + 1];
        }
    }
}
