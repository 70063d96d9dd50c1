namespace Tessaroon;

/// <summary>Tells the texts and pictures of a menu which part of it the player has reached.</summary>
public sealed class ffxSetMenuPhase : ffxPlusBase
{
    public int phase;

    public override void StartEffect() => ctrl.menuPhase = phase;
}
