namespace Tessaroon.Engine;

/// <summary>A sound held in memory as samples between -1 and 1: one channel, or left and right side by side.</summary>
public sealed class AudioClip(string name, float[] samples, int channels, int sampleRate) : EngineObject
{
    public string Name { get; } = name;
    public float[] Samples { get; } = samples;
    public int Channels { get; } = channels;
    public int SampleRate { get; } = sampleRate;
    public int FrameCount => Samples.Length / Channels;
    public double Seconds => (double)FrameCount / SampleRate;

    public void Destroy() => IsDestroyed = true;
}
