namespace Tessaroon;

/// <summary>Lets the background keep the pictures of earlier frames (HallOfMirrors events).</summary>
public sealed class ffxHallOfMirrorsPlus : ffxPlusBase
{
    public bool enableHOM;

    public override void Decode(LevelEvent evnt) => enableHOM = evnt.GetBool("enabled");

    public override void StartEffect() => ctrl.EnableHallOfMirrors(enableHOM);
}
