namespace Tessaroon;

/// <summary>A bar that leans with the camera, some more and some less.</summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class BarRotate : Component
{
    public float mult = 1;
    /// <summary>How far it keeps its size on the screen when the camera zooms; 0 grows and shrinks with the rest.</summary>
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
