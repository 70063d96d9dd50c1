namespace Tessaroon;

/// <summary>Moves the camera immediately to the planet that was the pivot until this landing.</summary>
public sealed class ffxCamInst : ffxPlusBase
{
    public override bool runOnHit => true;

    public override void StartEffect() => cam.ViewObjectInstant(ctrl.chosenPlanet.Transform);
}
