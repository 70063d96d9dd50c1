using Tessaroon.Engine;

namespace Tessaroon.Tests.Engine;

/// <summary>Records all sound that the mixer outputs while this object exists.</summary>
public sealed class SoundRecorder : IDisposable
{
    private readonly List<float> samples = [];

    public SoundRecorder() => Audio.Add(Write);

    public int FrameCount => samples.Count / 2;

    public float Left(int frame) => samples[2 * frame];
    public float Right(int frame) => samples[2 * frame + 1];

    /// <summary>The frames at which the left channel rises by more than the given height.</summary>
    public List<int> Onsets(float height)
    {
        var onsets = new List<int>();
        for (int i = 1; i < FrameCount; i++)
            if (Left(i) - Left(i - 1) > height) onsets.Add(i);
        return onsets;
    }

    public float LargestStep(int from, int to)
    {
        float largest = 0;
        for (int i = Math.Max(1, from); i < to; i++) largest = MathF.Max(largest, MathF.Abs(Left(i) - Left(i - 1)));
        return largest;
    }

    public void Dispose() => Audio.Remove(Write);

    private void Write(Span<float> stereo, long clockFrame)
    {
        foreach (float sample in stereo) samples.Add(sample);
    }
}
