using System.Numerics;

namespace Tessaroon;

/// <summary>How the clockwork looks from a beat on. <see cref="Clockwork"/> moves everything from one look to the next.</summary>
/// <param name="Tone">The colours of its section.</param>
/// <param name="SpringFrame">How tight the spring is wound: the number of its frame.</param>
/// <param name="Mainspring">Place and size of the barrel with the spring.</param>
/// <param name="Wheels">Place and size of each wheel.</param>
public sealed record ClockworkStyle(double Beat, ClockworkTone Tone, int SpringFrame, Vector3 Mainspring, Vector3[] Wheels)
{
    /// <summary>
    /// Whether the look appears at once, as all do with reduced effects or low quality. Otherwise its parts move to their places
    /// during the bar before.
    /// </summary>
    public bool IsCut { get; init; }
    /// <summary>Whether to leave the look out with reduced effects or low quality, because it lasts only a few beats.</summary>
    public bool IsSkippedIfMotionReduced { get; init; }
    /// <summary>1 if the escapement (the wheel that advances by one tooth for each tile) is in view, 0 if not.</summary>
    public float EscapementVisibility { get; init; }
    /// <summary>1 if the weights are in view, 0 if not.</summary>
    public float WeightsVisibility { get; init; }
    /// <summary>How far the case stands open, from 0 to 1.</summary>
    public float CaseOpenFraction { get; init; }
}
