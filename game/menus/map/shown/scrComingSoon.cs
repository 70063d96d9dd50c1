namespace Tessaroon;

/// <summary>A sign that follows the camera to the left and right, within a section of the path.</summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class scrComingSoon : QuorBase
{
    public float minX, maxX;

    public override void LateUpdate() =>
        Transform.MoveX(Math.Clamp(controller.camy.Transform.Position.X, minX, MathF.Max(minX, maxX)));
}
