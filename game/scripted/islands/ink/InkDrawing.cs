namespace Tessaroon;

/// <summary>
/// The lines that turn a blot into a picture, in two groups that are drawn one after the other, and how the picture then moves to
/// the song.
/// </summary>
public sealed record InkDrawing(PenLine[] FirstLines, PenLine[] SecondLines)
{
    /// <summary>How far the picture sways to each side; there and back takes two bars.</summary>
    public float SwayDeg { get; init; }
    /// <summary>How high the picture hops on each beat, in units.</summary>
    public float HopHeight { get; init; }
    /// <summary>Height of the point around which the picture sways.</summary>
    public float PivotY { get; init; }
}
