namespace Tessaroon;

/// <summary>Fails the run when one of its judgements happens on its tile (KillPlayer events).</summary>
public sealed class ffxKillPlayer : ffxPlusBase
{
    public bool instant;
    public string? failMessage;

    public override void StartEffect() { } // declared only
}
