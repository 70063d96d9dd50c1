namespace Tessaroon.Engine;

/// <summary>A sound held in memory as samples between -1 and 1: one channel, or left and right side by side.</summary>
public sealed class AudioClip(string name, float[] samples, int channels, int sampleRate) : EngineObject
{
    private volatile bool isBeingRead;

    public string Name { get; } = name;
    public float[] Samples { get; } = samples;
    public int Channels { get; } = channels;
    public int SampleRate { get; } = sampleRate;
    public int FrameCount { get; private set; } = samples.Length / channels;
    public double Seconds => (double)FrameCount / SampleRate;
    /// <summary>It plays already, and what lies far ahead is still silent.</summary>
    public bool IsBeingRead { get => isBeingRead; init => isBeingRead = value; }

    public void Destroy() => IsDestroyed = true;

    /// <summary>All has been read, which may be less than the file promised.</summary>
    internal void EndAt(int frames)
    {
        FrameCount = frames;
        isBeingRead = false;
    }
}
