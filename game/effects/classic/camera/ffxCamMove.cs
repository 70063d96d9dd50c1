namespace Tessaroon;

/// <summary>Sets whether the camera glides after the planets. On the path of a level it always does.</summary>
public sealed class ffxCamMove : ffxPlusBase
{
    public bool follow;

    public override bool runOnHit => true;

    public override void StartEffect() => cam.isMoveTweening = follow;
}
