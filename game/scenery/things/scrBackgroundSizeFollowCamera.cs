namespace Tessaroon;

/// <summary>Keeps the size of a background on the screen constant while the camera zooms.</summary>
public sealed class scrBackgroundSizeFollowCamera : QuorBase
{
    public float startObjScale = 1.1f;
    public float startCamScale;

    public override void Start() => startCamScale = controller.camy.camsizenormal;

    public override void Update()
    {
        float scale = controller.camy.camobj.Size * startObjScale / startCamScale;
        Transform.LocalScale = new Vector3(scale, scale, 1);
    }
}
