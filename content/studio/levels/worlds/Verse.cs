namespace Tessaroon.Studio;

/// <summary>How the road of a <see cref="WorldLevel"/> is laid along one line of its song, and how it looks there.</summary>
/// <param name="Look">None where the line before goes on.</param>
public sealed record Verse(Look? Look = null)
{
    /// <summary>The planets' pace for a note's length: at double pace half a beat is a straight line.</summary>
    public Func<double, double>? Pace { get; init; }
    public bool Twirls { get; init; } = true;
    /// <summary>The line's slope follows its first and last note.</summary>
    public bool Bends { get; init; }
    /// <summary>The road runs once round to the left: with twelve steps of 150 degrees it ends where it began.</summary>
    public bool IsRound { get; init; }
    /// <summary>Where the road runs on the whole: 0 is right, 90 up.</summary>
    public double HeadDeg { get; init; }
    public int Planets { get; init; } = 2;
    public bool HasCheckpoint { get; init; }
    /// <summary>What the player drums here: on the strong beats, on the others, and between them.</summary>
    public (string Strong, string Weak, string Between)? Steps { get; init; }
    public int Volume { get; init; } = 100;
}
