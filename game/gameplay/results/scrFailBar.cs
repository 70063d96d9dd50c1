namespace Tessaroon;

/// <summary>
/// The damage of a run: misses and double presses fill it, the beat drains it, and a full one ends the run.
/// </summary>
public class scrFailBar : QuorBase
{
    public bool isactive = true;
    public float overloadCounter;
    public float overloadDamagePerMiss = 0.5f;
    /// <summary>What is drained in a beat.</summary>
    public float overloadCooldown = 0.4f;
    public float multipressCounter;
    /// <summary>Beats since the last double press.</summary>
    public float multipressCooldownResetCounter;
    public float multipressCooldown = 0.2f;
    public float multipressDamage = 0.35f;
    /// <summary>Beats without a double press after which they are forgotten.</summary>
    public float multipressResetLimit = 6;

    /// <summary>True when the damage fails the run.</summary>
    public bool Damage(bool multipress) => false; // declared only
    public void Damage(float newval) { } // declared only
    public bool DidFail(bool checkForDuplicateDeath) => false; // declared only
    public void Rewind() { } // declared only
    public void SetDamageVal(float value) => overloadDamagePerMiss = value;
    public void SetCooldownVal(float value) => overloadCooldown = value;
}
