namespace Tessaroon;

/// <summary>Keeps a camera's view as large as that of the main camera.</summary>
public sealed class scrMatchCameraSize : Component
{
    public Camera myCamera = null!;

    public override void OnCreate() => myCamera = Get<Camera>()!;

    public override void LateUpdate()
    {
        if (scrCamera.instance.Exists()) myCamera.Size = scrCamera.instance.camobj.Size;
    }
}
