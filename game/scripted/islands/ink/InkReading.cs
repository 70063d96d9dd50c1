namespace Tessaroon;

/// <summary>What the pen makes of a blot with two strokes, and how that moves to the song from then on.</summary>
public sealed record InkReading(PenLine[] First, PenLine[] Second)
{
    /// <summary>To one side and back again, in two bars.</summary>
    public float SwayDeg { get; init; }
    /// <summary>On each beat, in units.</summary>
    public float Hop { get; init; }
    /// <summary>Around which height it sways.</summary>
    public float Pivot { get; init; }
}
