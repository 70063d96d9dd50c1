namespace Tessaroon;

/// <summary>Jumps the camera to the planet that has landed.</summary>
public sealed class ffxCamInst : ffxPlusBase
{
    public override bool runOnHit => true;

    public override void StartEffect() => cam.ViewObjectInstant(ctrl.chosenPlanet.Transform);
}
