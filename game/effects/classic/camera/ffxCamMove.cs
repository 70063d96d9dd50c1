namespace Tessaroon;

/// <summary>Sets whether the camera glides after the planets. On the path of a level, this has no effect.</summary>
public sealed class ffxCamMove : ffxPlusBase
{
    public bool follow;

    public override bool runOnHit => true;

    public override void StartEffect() => cam.isMoveTweening = follow;
}
