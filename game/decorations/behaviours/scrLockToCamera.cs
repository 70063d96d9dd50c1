namespace Tessaroon;

/// <summary>Makes its object follow the camera's position, rotation and zoom, or only some of them.</summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class scrLockToCamera : QuorBase
{
    /// <summary>At this camera size, objects are scaled to half their size.</summary>
    private const float HalfScaleCameraSize = 6;

    public bool lockPos = true, lockRot, lockScale = true;
    /// <summary>Compensates for a parent with <see cref="scrScaleToScreenSize"/>.</summary>
    public bool ignoreScaleToScreenSizeComponent;
    public Vector2 offset, scaleMultiplier = Vector2.One;
    public Camera mainCam = null!;
    public Vector3 currentScale;

    public override void OnCreate()
    {
        mainCam = scrCamera.instance.camobj;
        currentScale = Transform.LocalScale;
    }

    public override void LateUpdate()
    {
        Vector3 cameraPosition = mainCam.Transform.Position;
        if (lockPos) Transform.Position = new Vector3(cameraPosition.X + offset.X, cameraPosition.Y + offset.Y, Transform.Position.Z);
        if (lockRot) Transform.EulerDeg = new Vector3(0, 0, (mainCam.Transform.EulerDeg.Z + 360) % 360);
        if (lockScale) Transform.LocalScale = currentScale = new Vector3(scaleMultiplier * (mainCam.Size * 0.5f / HalfScaleCameraSize), 0);
        if (ignoreScaleToScreenSizeComponent)
            Transform.LocalScale = new Vector3(new Vector2(currentScale.X, currentScale.Y) / (2 * mainCam.HalfView), 0);
    }
}
