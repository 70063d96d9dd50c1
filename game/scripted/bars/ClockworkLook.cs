using System.Numerics;

namespace Tessaroon;

/// <summary>How the clockwork looks from a beat on; <see cref="Clockwork"/> brings everything from one look to the next.</summary>
/// <param name="Tone">The colours of its section.</param>
/// <param name="Coil">How tight the spring is wound: the number of its frame.</param>
/// <param name="Mainspring">Place and size of the barrel with the spring.</param>
/// <param name="Wheels">Place and size of each wheel.</param>
public sealed record ClockworkLook(double Beat, ClockworkTone Tone, int Coil, Vector3 Mainspring, Vector3[] Wheels)
{
    /// <summary>It is there at once; others take their places within the bar before.</summary>
    public bool IsCut { get; init; }
    /// <summary>Lasts only a few beats; who wants few effects does not see it.</summary>
    public bool IsFlash { get; init; }
    /// <summary>1 where the wheel whose teeth are counted stands in the view.</summary>
    public float Escapement { get; init; }
    /// <summary>1 where the weights hang in the view.</summary>
    public float Weights { get; init; }
    /// <summary>How far the case stands open, from 0 to 1.</summary>
    public float Opening { get; init; }
}
