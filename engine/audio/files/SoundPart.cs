namespace Tessaroon.Engine;

/// <summary>A section of a sound file, for callers that don't need all of it.</summary>
public readonly record struct SoundPart(double StartSeconds, double Seconds)
{
    public static SoundPart Whole { get; } = new(0, double.PositiveInfinity);

    /// <summary>The section in frames of the file. If it doesn't begin within the file, it begins at the file's start.</summary>
    internal (long First, long Count) ToFrames(long frames, int rate)
    {
        double first = StartSeconds * rate;
        if (!(first >= 0 && first < frames)) first = 0;
        return ((long)first, (long)Math.Min(frames - first, Seconds * rate));
    }
}
