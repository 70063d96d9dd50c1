namespace Tessaroon.Engine;

/// <summary>Turns a clip into another rate, with more care than there is time for while it plays.</summary>
internal static class Resampler
{
    private const int Stretch = 1024;
    private static readonly Sinc sinc = new(taps: 64);

    public static AudioClip Convert(AudioClip clip, int rate, string name, CancellationToken stop)
    {
        if (clip.SampleRate == rate) return new AudioClip(name, clip.Samples, clip.Channels, rate);
        double step = (double)clip.SampleRate / rate;
        int frames = (int)Math.Ceiling(clip.FrameCount / step), channels = clip.Channels;
        float[] samples = new float[frames * channels];
        int stretches = (frames + Stretch - 1) / Stretch;
        Parallel.For(0, stretches, new ParallelOptions { CancellationToken = stop }, () => new Worker(), (index, _, worker) =>
        {
            int first = index * Stretch, count = Math.Min(Stretch, frames - first);
            Span<float> stereo = worker.Stereo.AsSpan(0, 2 * count);
            worker.Reader.Read(clip, first * step, step, loops: false, stereo);
            for (int i = 0; i < count; i++)
                for (int channel = 0; channel < channels; channel++) samples[(first + i) * channels + channel] = stereo[2 * i + channel];
            return worker;
        }, static _ => { });
        return new AudioClip(name, samples, channels, rate);
    }

    private sealed class Worker
    {
        public readonly ClipReader Reader = new(sinc, Stretch);
        public readonly float[] Stereo = new float[2 * Stretch];
    }
}
