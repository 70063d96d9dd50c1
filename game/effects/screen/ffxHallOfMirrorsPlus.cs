namespace Tessaroon;

/// <summary>Sets whether earlier frames stay visible in the background (HallOfMirrors events).</summary>
public sealed class ffxHallOfMirrorsPlus : ffxPlusBase
{
    public bool enableHOM;

    public override void Decode(LevelEvent evnt) => enableHOM = evnt.GetBool("enabled");

    public override void PrepVfx() => cam.SetupRTCam(true);

    public override void StartEffect() => ctrl.EnableHallOfMirrors(enableHOM);
}
