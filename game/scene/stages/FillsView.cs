namespace Tessaroon;

/// <summary>Keeps an object of unit size as large as what a camera sees.</summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class FillsView : Component
{
    public Camera camera = null!;

    public override void LateUpdate() => Transform.LocalScale = new Vector3(2 * camera.HalfView, 1);
}
