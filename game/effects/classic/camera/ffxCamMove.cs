namespace Tessaroon;

/// <summary>Lets the camera glide after the planets, or stand.</summary>
public sealed class ffxCamMove : ffxPlusBase
{
    public bool follow;

    public override bool runOnHit => true;

    public override void StartEffect() => cam.isMoveTweening = follow;
}
