namespace Tessaroon;

/// <summary>How far misses and double presses have filled the fail bar.</summary>
public sealed class RunDamage
{
    /// <summary>
    /// Damage from misses and from double presses. The run usually fails when either value exceeds 1, see
    /// <see cref="scrFailBar.DidFail"/>.
    /// </summary>
    public float TotalMissDamage, TotalMultipressDamage;
    public float MissDamageDrainPerBeat = 0.4f;
    public float BeatsTowardMultipressReset;
}
