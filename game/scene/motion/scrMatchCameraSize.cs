namespace Tessaroon;

/// <summary>Lets a camera see as much as the game's own.</summary>
public sealed class scrMatchCameraSize : Component
{
    public Camera myCamera = null!;

    public override void OnCreate() => myCamera = Get<Camera>()!;

    public override void LateUpdate()
    {
        if (scrCamera.instance.Exists()) myCamera.Size = scrCamera.instance.camobj.Size;
    }
}
