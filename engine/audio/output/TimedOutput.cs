namespace Tessaroon.Engine;

/// <summary>
/// Runs the clock without a device, on the frames' own time; for headless runs, and for players without a working sound device.
/// Requests whole buffers as a device would, but mixes sound only if there are filters to receive it.
/// </summary>
/// <param name="aheadSeconds">How far the smooth clock is ahead of the mixer's.</param>
internal sealed class TimedOutput(AudioMixer mixer, double aheadSeconds = 0) : IAudioOutput
{
    private const int BufferFrames = 512;
    /// <summary>Longer frames don't advance the clock: the whole program stood still, and its song with it.</summary>
    private const double MaxFrameSeconds = 2;

    private readonly float[] buffer = new float[2 * BufferFrames];

    public double SmoothClock => mixer.IsFullyPaused ? mixer.Clock : mixer.Clock + aheadSeconds;

    public void Advance(double realSeconds, long timestamp = 0)
    {
        const double bufferSeconds = (double)BufferFrames / AudioMixer.SampleRate;
        if (realSeconds <= MaxFrameSeconds) aheadSeconds += realSeconds;
        for (; aheadSeconds >= bufferSeconds; aheadSeconds -= bufferSeconds)
            mixer.Render(mixer.HasFilters ? buffer : [], BufferFrames);
    }

    public void SetSuspended(bool suspended) { }

    public void Dispose() { }
}
