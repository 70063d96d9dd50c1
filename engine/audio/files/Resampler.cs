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
        var options = new ParallelOptions { CancellationToken = stop };
        Parallel.For(0, stretches, options, static () => new ClipReader(sinc, Stretch), (index, _, reader) =>
        {
            int first = index * Stretch, count = Math.Min(Stretch, frames - first);
            StereoStretch read = reader.Read(clip, first * step, step, loops: false, count);
            for (int i = 0; i < count; i++)
            {
                samples[(first + i) * channels] = read.Left[i];
                if (channels == 2) samples[(first + i) * channels + 1] = read.Right[i];
            }
            return reader;
        }, static _ => { });
        return new AudioClip(name, samples, channels, rate);
    }
}
