namespace Tessaroon;

/// <summary>Keeps its object where the camera looks, in the same size on the screen.</summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class scrLockToCamera : QuorBase
{
    /// <summary>A camera this large shows things at half their size.</summary>
    private const float UsualSize = 6;

    public bool lockPos = true, lockRot, lockScale = true;
    /// <summary>Undoes the scale of a parent that fills the screen.</summary>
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
        Vector3 seen = mainCam.Transform.Position;
        if (lockPos) Transform.Position = new Vector3(seen.X + offset.X, seen.Y + offset.Y, Transform.Position.Z);
        if (lockRot) Transform.EulerDeg = new Vector3(0, 0, (mainCam.Transform.EulerDeg.Z + 360) % 360);
        if (lockScale) Transform.LocalScale = currentScale = new Vector3(scaleMultiplier * (mainCam.Size * 0.5f / UsualSize), 0);
        if (ignoreScaleToScreenSizeComponent)
            Transform.LocalScale = new Vector3(new Vector2(currentScale.X, currentScale.Y) / (2 * mainCam.HalfView), 0);
    }
}
