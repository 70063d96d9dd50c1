namespace Tessaroon.Engine;

/// <summary>
/// Converts a file's samples to a clip at the mixer's rate while they are being read, so that a long song takes no more memory
/// than the finished clip. On request, the clip is handed over once its first seconds are there, and filled while it plays.
/// </summary>
/// <param name="begun">Receives the clip once it can play. Called at most once, on the thread that writes.</param>
internal sealed class ClipWriter(string name, long expectedFrames, int channels, int rate, Action<AudioClip>? begun, CancellationToken stop)
    : IDisposable
{
    /// <summary>Number of frames to convert at a time, on all processors.</summary>
    private const int WindowFrames = 1 << 17;
    /// <summary>Frames to convert before the clip can play. Reading is many times faster than playing and stays ahead.</summary>
    private const int FramesBeforePlay = 20 * AudioMixer.SampleRate;

    private readonly int kept = Math.Min(channels, 2);
    private readonly SurroundMix? surround = channels > 2 ? new SurroundMix(channels) : null;
    private readonly double step = (double)rate / AudioMixer.SampleRate;
    private readonly AudioClip window = new("", new float[WindowFrames * Math.Min(channels, 2)], Math.Min(channels, 2), rate);
    private float[] samples =
        new float[(long)Math.Ceiling(expectedFrames * (double)AudioMixer.SampleRate / rate) * Math.Min(channels, 2)];
    private AudioClip? clip;
    /// <summary>
    /// Position of the window in the sound that is read, number of frames in it, and number of frames written to the clip.
    /// </summary>
    private long windowStart;
    private int filled, written;

    /// <summary>Adds interleaved samples.</summary>
    public void Write(ReadOnlySpan<float> read)
    {
        for (int at = 0; at + channels <= read.Length; at += channels)
        {
            Span<float> place = window.Samples.AsSpan(filled * kept, kept);
            if (surround == null) read.Slice(at, channels).CopyTo(place);
            else surround.Mix(read.Slice(at, channels), place);
            if (++filled == WindowFrames) Convert(windowStart + filled - Resampler.Reach);
        }
    }

    public AudioClip Finish()
    {
        Array.Clear(window.Samples, filled * kept, window.Samples.Length - filled * kept);
        Convert(windowStart + filled);
        if (clip != null) return clip;
        // The expected length is wrong for files that were cut short.
        if (written * kept != samples.Length) Array.Resize(ref samples, written * kept);
        return new AudioClip(name, samples, kept, AudioMixer.SampleRate);
    }

    /// <summary>Ends a clip that already plays where its conversion stopped, even if the file turned out to be damaged.</summary>
    public void Dispose() => clip?.EndAt(written);

    /// <summary>Converts the samples up to a position in the sound that is read.</summary>
    private void Convert(long end)
    {
        stop.ThrowIfCancellationRequested();
        if (clip is { IsDestroyed: true }) throw new OperationCanceledException("nobody needs it any more");
        int count = (int)Math.Ceiling(end / step) - written;
        if (clip != null) count = Math.Min(count, samples.Length / kept - written);
        else if ((written + count) * kept > samples.Length)
            Array.Resize(ref samples, Math.Max((written + count) * kept, samples.Length + samples.Length / 8 / kept * kept));
        if (count > 0) Resampler.Convert(window, written * step - windowStart, step, samples, written, count, stop);
        written += Math.Max(0, count);
        MoveWindow((int)Math.Clamp((long)(written * step) - Resampler.Reach - windowStart, 0, filled));
        if (begun == null || clip != null || written < FramesBeforePlay) return;
        clip = new AudioClip(name, samples, kept, AudioMixer.SampleRate) { IsBeingRead = true };
        begun(clip);
    }

    private void MoveWindow(int frames)
    {
        window.Samples.AsSpan(frames * kept, (filled - frames) * kept).CopyTo(window.Samples);
        windowStart += frames;
        filled -= frames;
    }
}
