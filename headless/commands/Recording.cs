using NAudio.Wave;
using Tessaroon.Engine;

namespace Tessaroon.Probe;

/// <summary>Records the audio output and, when disposed, writes the part between two times to a WAV file.</summary>
internal sealed class Recording : IDisposable
{
    private readonly string path;
    private readonly List<float> samples = [];
    private long firstFrame = -1;

    public Recording(string path)
    {
        this.path = path;
        Audio.Add(Write);
    }

    /// <summary>The part to write, in seconds of the audio clock.</summary>
    public double StartSeconds { get; set; }
    public double EndSeconds { get; set; }

    public void Dispose()
    {
        Audio.Remove(Write);
        using var file = new WaveFileWriter(path, new WaveFormat(Audio.SampleRate, 16, 2));
        for (long frame = FrameAt(StartSeconds); frame < FrameAt(EndSeconds); frame++)
        {
            file.WriteSample(SampleAt(frame, 0));
            file.WriteSample(SampleAt(frame, 1));
        }
    }

    private void Write(Span<float> stereo, long clockFrame)
    {
        if (firstFrame < 0) firstFrame = clockFrame;
        // The clock stops during a pause. What was recorded then isn't part of the song, so remove it.
        samples.RemoveRange((int)(clockFrame - firstFrame) * 2, samples.Count - (int)(clockFrame - firstFrame) * 2);
        samples.AddRange(stereo);
    }

    private float SampleAt(long frame, int channel)
    {
        long index = (frame - firstFrame) * 2 + channel;
        return index >= 0 && index < samples.Count ? Math.Clamp(samples[(int)index], -1, 1) : 0;
    }

    private static long FrameAt(double clockSeconds) => (long)Math.Round(clockSeconds * Audio.SampleRate);
}
