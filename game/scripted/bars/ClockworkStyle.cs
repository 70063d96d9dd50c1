using System.Numerics;

namespace Tessaroon;

/// <summary>
/// How the clockwork looks from a beat on. <see cref="Clockwork"/> moves everything from one style to the next.
/// </summary>
/// <param name="Tone">The colours of its section.</param>
/// <param name="SpringFrame">How tight the spring is wound: the number of its frame.</param>
/// <param name="Mainspring">Position (X, Y) and scale (Z) of the barrel with the spring.</param>
/// <param name="Wheels">Position (X, Y) and scale (Z) of each wheel.</param>
public sealed record ClockworkStyle(double Beat, ClockworkTone Tone, int SpringFrame, Vector3 Mainspring, Vector3[] Wheels)
{
    /// <summary>
    /// Whether the style appears at once, as all do with reduced effects or low quality. Otherwise its parts move to their places
    /// during the bar before.
    /// </summary>
    public bool IsCut { get; init; }
    /// <summary>Whether to leave the style out with reduced effects or low quality, because it lasts only a few beats.</summary>
    public bool IsSkippedIfMotionReduced { get; init; }
    /// <summary>1 if the escapement (the wheel that advances by one tooth for each tile) is in view, 0 if not.</summary>
    public float EscapementVisibility { get; init; }
    /// <summary>1 if the weights are in view, 0 if not.</summary>
    public float WeightsVisibility { get; init; }
    public float CaseOpenFraction { get; init; }
}
