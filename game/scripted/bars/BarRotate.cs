namespace Tessaroon;

/// <summary>Turns a bar when the camera rolls, by a factor of its own.</summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class BarRotate : Component
{
    public float mult = 1;
    /// <summary>How much the bar shrinks on the screen when the camera zooms out: 0 not at all, 1 as much as the path.</summary>
    public float zoompower;
    public float ang;

    public override void LateUpdate()
    {
        scrCamera camera = scrCamera.instance;
        float roll = camera.Transform.LocalEulerDeg.Z;
        ang = mult * (roll > 180 ? roll - 360 : roll);
        Transform.LocalEulerDeg = new Vector3(0, 0, ang);
        float size = 1 / MathF.Pow(camera.zoomSize, zoompower);
        Transform.LocalScale = new Vector3(size, size, 1);
    }
}
