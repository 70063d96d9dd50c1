namespace Tessaroon.Engine;

/// <summary>A section of a sound file, for who needs no more of it.</summary>
public readonly record struct SoundPart(double StartSeconds, double Seconds)
{
    public static SoundPart Whole { get; } = new(0, double.PositiveInfinity);

    /// <summary>In frames of the file; one that begins behind its end begins at its start.</summary>
    internal (long First, long Count) In(long frames, int rate)
    {
        double first = StartSeconds * rate;
        if (!(first >= 0 && first < frames)) first = 0;
        return ((long)first, (long)Math.Min(frames - first, Seconds * rate));
    }
}
