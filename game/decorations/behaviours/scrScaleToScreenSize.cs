namespace Tessaroon;

/// <summary>Becomes as large as what the game's camera sees when the scene begins.</summary>
public sealed class scrScaleToScreenSize : QuorBase
{
    public Camera mainCam = null!;

    public override void OnCreate() => mainCam = scrCamera.instance.camobj;
    public override void Start() => Transform.LocalScale = new Vector3(2 * mainCam.HalfView, 0);
}
