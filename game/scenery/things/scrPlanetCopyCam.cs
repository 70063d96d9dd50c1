namespace Tessaroon;

/// <summary>A camera that follows the main camera and shows a copy of the path, which can be moved, rotated and scaled.</summary>
[LateOrder(FrameOrders.LateCameraFollowers)]
public sealed class scrPlanetCopyCam : Component
{
    public Camera refCam = null!, thisCam = null!;
    public Vector2 position;
    /// <summary>Scale of the copy; must not be 0.</summary>
    public float scale = 1;
    public float parallax = 1;
    /// <summary>In degrees.</summary>
    public float rotationOffset;

    public override void OnCreate() => (refCam, thisCam) = (scrCamera.instance.camobj, Get<Camera>()!);

    public override void LateUpdate()
    {
        // The parallax also sets the drawing order. Values of 0.99 and 1.01 change nothing else.
        float depth = parallax is 0.99f or 1.01f ? 1 : parallax;
        Vector3 viewPosition = refCam.Transform.Position;
        if (scale != 0)
            Transform.Position = depth / scale * new Vector3(viewPosition.X - position.X, viewPosition.Y - position.Y, 2 * viewPosition.Z);
        Transform.Rotation = refCam.Transform.Rotation * Rotations.AboutZDeg(rotationOffset);
        thisCam.Size = refCam.Size / scale;
        thisCam.Target = refCam.Target;
        thisCam.Depth = MathF.Max(parallax, 0.000001f) - 2;
    }

    public void Enable() => thisCam.Enabled = true;
    public void Disable() => thisCam.Enabled = false;
}
