namespace Tessaroon;

/// <summary>Scales its object once, to the size of the camera's view.</summary>
public sealed class scrScaleToScreenSize : QuorBase
{
    public Camera mainCam = null!;

    public override void OnCreate() => mainCam = scrCamera.instance.camobj;
    public override void Start() => Transform.LocalScale = new Vector3(2 * mainCam.HalfView, 0);
}
