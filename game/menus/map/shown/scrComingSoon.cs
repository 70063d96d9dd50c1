namespace Tessaroon;

/// <summary>A sign that goes along with the camera, within its part of the road.</summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class scrComingSoon : QuorBase
{
    public float minX, maxX;

    public override void LateUpdate() =>
        Transform.MoveX(Math.Clamp(controller.camy.Transform.Position.X, minX, MathF.Max(minX, maxX)));
}
