namespace Tessaroon;

/// <summary>
/// Fails the run on one of the judgements that it waits for (KillPlayer events), from its tile until the next tile with
/// conditional events.
/// </summary>
public sealed class ffxKillPlayer : ffxPlusBase
{
    /// <summary>Whether the planets explode immediately, without being pulled together first.</summary>
    public bool instant;
    public string? failMessage;

    public override void Decode(LevelEvent evnt)
    {
        instant = !evnt.GetBool("playAnimation");
        failMessage = evnt.GetString("failMessage");
    }

    public override void StartEffect()
    {
        if (ctrl.isAutoPlaying || ctrl.currentState > States.PlayerControl || ctrl.noFail) return;
        // Without a judgement to wait for, the effect would end every run.
        if (conditionalInfo == null || !conditionalInfo.Contains(true)) return;
        ctrl.instantExplode = instant;
        ctrl.FailAction(false, false, failMessage ?? "", false);
    }
}
