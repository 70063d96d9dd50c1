namespace Tessaroon;

/// <summary>Sets which part of a menu the player has reached. Texts and pictures of other parts are hidden.</summary>
public sealed class ffxSetMenuPhase : ffxPlusBase
{
    public int phase;

    public override void StartEffect() => ctrl.menuPhase = phase;
}
