namespace Tessaroon;

/// <summary>Moves an object with the camera, by a share of the camera's way on each axis.</summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class scrParallax : QuorBase
{
    /// <summary>0 stands still in the world, 1 goes along with the camera.</summary>
    public Vector2 multiplier;
    public Vector3 startPosition;

    public override void OnCreate() => startPosition = Transform.Position;

    public override void LateUpdate() => SetTrans();

    public void SetTrans()
    {
        if (!scrCamera.instance.Exists()) return;
        Vector3 camera = scrCamera.instance.Transform.Position;
        Transform.Position = startPosition + new Vector3(camera.X * multiplier.X, camera.Y * multiplier.Y, 0);
    }
}
