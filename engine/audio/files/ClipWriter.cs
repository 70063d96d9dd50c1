namespace Tessaroon.Engine;

/// <summary>
/// Converts a file's samples to a clip at the mixer's rate while they are being read, so that a long song takes no more memory
/// than the finished clip. On request, the clip is handed over once its first seconds are there, and filled while it plays.
/// </summary>
/// <param name="onPlayable">Receives the clip once it can play. Called at most once, on the thread that writes.</param>
internal sealed class ClipWriter(string name, long expectedFrames, int channels, int rate, Action<AudioClip>? onPlayable, CancellationToken stop)
    : IDisposable
{
    /// <summary>Number of frames to convert at a time, on all processors.</summary>
    private const int WindowFrames = 1 << 17;
    /// <summary>Frames to convert before the clip can play. Reading is many times faster than playing and stays ahead.</summary>
    private const int MinPlayableFrames = 20 * AudioMixer.SampleRate;

    private readonly int outputChannels = Math.Min(channels, 2);
    private readonly SurroundMix? surroundMix = channels > 2 ? new SurroundMix(channels) : null;
    private readonly double step = (double)rate / AudioMixer.SampleRate;
    private readonly AudioClip window = new("", new float[WindowFrames * Math.Min(channels, 2)], Math.Min(channels, 2), rate);
    private float[] samples =
        new float[(long)Math.Ceiling(expectedFrames * (double)AudioMixer.SampleRate / rate) * Math.Min(channels, 2)];
    private AudioClip? clip;
    /// <summary>
    /// Position of the window in the sound that is read, number of frames in it, and number of frames written to the clip.
    /// </summary>
    private long windowStart;
    private int filledFrames, writtenFrames;

    /// <summary>Adds interleaved samples.</summary>
    public void Write(ReadOnlySpan<float> input)
    {
        for (int index = 0; index + channels <= input.Length; index += channels)
        {
            Span<float> target = window.Samples.AsSpan(filledFrames * outputChannels, outputChannels);
            if (surroundMix == null) input.Slice(index, channels).CopyTo(target);
            else surroundMix.Mix(input.Slice(index, channels), target);
            if (++filledFrames == WindowFrames) Convert(windowStart + filledFrames - Resampler.FilterLength);
        }
    }

    public AudioClip Finish()
    {
        Array.Clear(window.Samples, filledFrames * outputChannels, window.Samples.Length - filledFrames * outputChannels);
        Convert(windowStart + filledFrames);
        if (clip != null) return clip;
        // The expected length is wrong for files that were cut short.
        if (writtenFrames * outputChannels != samples.Length) Array.Resize(ref samples, writtenFrames * outputChannels);
        return new AudioClip(name, samples, outputChannels, AudioMixer.SampleRate);
    }

    /// <summary>Ends a clip that already plays where its conversion stopped, even if the file turned out to be damaged.</summary>
    public void Dispose() => clip?.FinishReading(writtenFrames);

    /// <summary>Converts the samples up to a position in the sound that is read.</summary>
    private void Convert(long endFrame)
    {
        stop.ThrowIfCancellationRequested();
        if (clip is { IsDestroyed: true }) throw new OperationCanceledException("nobody needs it any more");
        int count = (int)Math.Ceiling(endFrame / step) - writtenFrames;
        if (clip != null) count = Math.Min(count, samples.Length / outputChannels - writtenFrames);
        else if ((writtenFrames + count) * outputChannels > samples.Length)
            Array.Resize(ref samples, Math.Max((writtenFrames + count) * outputChannels,
                samples.Length + samples.Length / 8 / outputChannels * outputChannels));
        if (count > 0) Resampler.Convert(window, writtenFrames * step - windowStart, step, samples, writtenFrames, count, stop);
        writtenFrames += Math.Max(0, count);
        MoveWindow((int)Math.Clamp((long)(writtenFrames * step) - Resampler.FilterLength - windowStart, 0, filledFrames));
        if (onPlayable == null || clip != null || writtenFrames < MinPlayableFrames) return;
        clip = new AudioClip(name, samples, outputChannels, AudioMixer.SampleRate) { IsBeingRead = true };
        onPlayable(clip);
    }

    private void MoveWindow(int frames)
    {
        window.Samples.AsSpan(frames * outputChannels, (filledFrames - frames) * outputChannels).CopyTo(window.Samples);
        windowStart += frames;
        filledFrames -= frames;
    }
}
