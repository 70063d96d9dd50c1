namespace Tessaroon.Engine;

/// <summary>
/// Lets the clock run without a device, on the frames' own time: for runs without a window, and for players without a sound
/// device. It asks for whole buffers like a device would, and mixes only when somebody listens in.
/// </summary>
internal sealed class TimedOutput(AudioMixer mixer) : IAudioOutput
{
    private const int BufferFrames = 512;
    /// <summary>A frame counts for so long at most: when the whole program stood still, nobody heard the song go on.</summary>
    private const double LongestFrame = 1;

    private readonly float[] buffer = new float[2 * BufferFrames];
    private double owedSeconds;

    public double SmoothClock => mixer.IsFrozen ? mixer.Clock : mixer.Clock + owedSeconds;

    public void Advance(double realSeconds)
    {
        const double bufferSeconds = (double)BufferFrames / AudioMixer.SampleRate;
        owedSeconds += Math.Min(realSeconds, LongestFrame);
        for (; owedSeconds >= bufferSeconds; owedSeconds -= bufferSeconds)
            mixer.Render(mixer.HasFilters ? buffer : [], BufferFrames);
    }

    public void Sleep(bool sleeps) { }

    public void Dispose() { }
}
