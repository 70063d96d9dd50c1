namespace Tessaroon;

/// <summary>Fails the run when one of its judgements happens on its tile (KillPlayer events).</summary>
public sealed class ffxKillPlayer : ffxPlusBase
{
    /// <summary>Fails without the planets' death.</summary>
    public bool instant;
    public string? failMessage;

    public override void Decode(LevelEvent evnt)
    {
        instant = !evnt.GetBool("playAnimation");
        failMessage = evnt.GetString("failMessage");
    }

    public override void StartEffect()
    {
        if (ctrl.playsItself || ctrl.currentState > States.PlayerControl || ctrl.noFail) return;
        // Without a judgement to wait for it would end every run.
        if (conditionalInfo == null || !conditionalInfo.Contains(true)) return;
        ctrl.instantExplode = instant;
        ctrl.FailAction(false, false, failMessage ?? "", false);
    }
}
