namespace Tessaroon;

/// <summary>
/// The damage of a run. Misses and double presses fill the bar, each beat drains it, and the run usually fails when it is full.
/// </summary>
public class scrFailBar : QuorBase
{
    /// <summary>Share of a built-in level's tiles after which damage no longer fails the run.</summary>
    private const float NoFailFromProgress = 0.96f;
    private const float BoothModeDamageDivisor = 1.7f;

    public bool isactive = true;
    /// <summary>The run usually fails when a counter exceeds 1, for example at the third miss in quick succession.</summary>
    public float overloadCounter { get => CurrentDamage.TotalMissDamage; set => CurrentDamage.TotalMissDamage = value; }
    public float overloadDamagePerMiss = 0.5f;
    /// <summary>Amount by which the misses are drained per beat.</summary>
    public float overloadCooldown { get => CurrentDamage.MissDamageDrainPerBeat; set => CurrentDamage.MissDamageDrainPerBeat = value; }
    public float multipressCounter { get => CurrentDamage.TotalMultipressDamage; set => CurrentDamage.TotalMultipressDamage = value; }
    /// <summary>Beats since the last double press.</summary>
    public float multipressCooldownResetCounter
    {
        get => CurrentDamage.BeatsTowardMultipressReset;
        set => CurrentDamage.BeatsTowardMultipressReset = value;
    }
    public float multipressCooldown = 0.2f;
    public float multipressDamage = 0.35f;
    /// <summary>Beats without a double press after which earlier ones are forgotten.</summary>
    public float multipressResetLimit = 6;

    private static RunDamage CurrentDamage => controller.run.Damage;

    public override void Update()
    {
        if (!isactive) return;
        if (DidFail(checkForDuplicateDeath: true))
        {
            controller.FailAction(overload: true, multipress: multipressCounter > 1, "", hitbox: false);
            overloadCounter = MathF.Min(overloadCounter, 0.5f);
            multipressCounter = MathF.Min(multipressCounter, 0.5f);
        }
        if (conductor.crotchetAtStart > 0) Drain((float)(conductor.deltaSongPos / conductor.crotchetAtStart));
    }

    /// <summary>Adds the damage of a miss or a double press. Returns true if it is enough to fail the run.</summary>
    public bool Damage(bool multipress)
    {
        if (multipress)
        {
            multipressCooldownResetCounter = 0;
            multipressCounter += multipressDamage;
        }
        else Damage(overloadDamagePerMiss);
        return DidFail(checkForDuplicateDeath: true);
    }

    public void Damage(float damage) => overloadCounter += GCS.d_drumcontroller ? damage / BoothModeDamageDivisor : damage;

    /// <summary>Whether the damage fails the run; optionally false if the run has already failed.</summary>
    public bool DidFail(bool checkForDuplicateDeath)
    {
        if (checkForDuplicateDeath && scrController.deathStates.Contains(controller.currentState)) return false;
        if (overloadCounter <= 1 && multipressCounter <= 1) return false;
        return !isOfficialLevel || (controller.gameworld && controller.percentComplete < NoFailFromProgress);
    }

    public void Rewind() => controller.run.Damage = new RunDamage();

    public void SetDamageVal(float value) => overloadDamagePerMiss = value;
    public void SetCooldownVal(float value) => overloadCooldown = value;

    private void Drain(float beats)
    {
        overloadCounter = MathF.Max(0, overloadCounter - beats * overloadCooldown);
        multipressCounter = MathF.Max(0, multipressCounter - beats * multipressCooldown);
        multipressCooldownResetCounter += beats;
        if (multipressCooldownResetCounter > multipressResetLimit) multipressCounter = multipressCooldownResetCounter = 0;
    }
}
