namespace Tessaroon;

/// <summary>How far misses and double presses have filled the fail bar.</summary>
public sealed class RunDamage
{
    /// <summary>Both fail the run above 1.</summary>
    public float Misses, Multipresses;
    /// <summary>What is drained of the misses in a beat.</summary>
    public float MissesPerBeat = 0.4f;
    /// <summary>Since the last double press.</summary>
    public float BeatsWithoutMultipress;
}
