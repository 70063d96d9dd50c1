namespace Tessaroon;

/// <summary>Scales an object of unit size to fill a camera's view.</summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class FillsView : Component
{
    public Camera camera = null!;

    public override void LateUpdate() => Transform.LocalScale = new Vector3(2 * camera.HalfView, 1);
}
