namespace Tessaroon.Engine;

/// <summary>A sound held in memory as samples, usually between -1 and 1: one channel, or left and right interleaved.</summary>
public sealed class AudioClip(string name, float[] samples, int channels, int sampleRate) : EngineObject
{
    private volatile bool isBeingRead;

    public string Name { get; } = name;
    public float[] Samples { get; } = samples;
    public int Channels { get; } = channels;
    public int SampleRate { get; } = sampleRate;
    public int FrameCount { get; private set; } = samples.Length / channels;
    public double Seconds => (double)FrameCount / SampleRate;
    /// <summary>Whether the file is still being read. The clip can play already, but is silent where data is missing.</summary>
    public bool IsBeingRead { get => isBeingRead; init => isBeingRead = value; }

    public void Destroy() => IsDestroyed = true;

    /// <summary>Called when reading has ended. The sound may be shorter than the file claimed.</summary>
    internal void FinishReading(int frameCount)
    {
        FrameCount = frameCount;
        isBeingRead = false;
    }
}
