namespace Tessaroon.Engine;

/// <summary>Converts a clip to another sample rate, at a higher quality than there is time for during playback.</summary>
internal static class Resampler
{
    private const int ChunkFrames = 1024;
    /// <summary>
    /// The speeds of neighbouring filters differ by the cube root of 2. So one filter exactly fits recordings at twice the
    /// mixer's rate, and keeps their treble.
    /// </summary>
    private static readonly SincInterpolator sinc = new(taps: 64, speedPerFilter: Math.Cbrt(2));

    /// <summary>Number of frames around a position that can affect its value.</summary>
    public static int FilterLength => sinc.Taps;

    public static AudioClip Convert(AudioClip clip, int rate, string name, CancellationToken stop)
    {
        if (clip.SampleRate == rate) return new AudioClip(name, clip.Samples, clip.Channels, rate);
        double step = (double)clip.SampleRate / rate;
        int frames = (int)Math.Ceiling(clip.FrameCount / step);
        float[] samples = new float[frames * clip.Channels];
        Convert(clip, 0, step, samples, 0, frames, stop);
        return new AudioClip(name, samples, clip.Channels, rate);
    }

    /// <summary>Converts part of a clip: reads from a position on, and writes the given number of frames into an array.</summary>
    public static void Convert(
        AudioClip clip, double position, double step, float[] samples, int firstFrame, int frames, CancellationToken stop)
    {
        int chunkCount = (frames + ChunkFrames - 1) / ChunkFrames, channels = clip.Channels;
        var options = new ParallelOptions { CancellationToken = stop };
        Parallel.For(0, chunkCount, options, static () => new ClipReader(sinc, ChunkFrames), (index, _, reader) =>
        {
            int first = index * ChunkFrames, count = Math.Min(ChunkFrames, frames - first);
            StereoChunk chunk = reader.Read(clip, position + first * step, step, loops: false, count);
            Span<float> result = samples.AsSpan((firstFrame + first) * channels, count * channels);
            for (int i = 0; i < count; i++)
            {
                result[i * channels] = chunk.Left[i];
                if (channels == 2) result[i * channels + 1] = chunk.Right[i];
            }
            return reader;
        }, static _ => { });
    }
}
