namespace Tessaroon;

/// <summary>Sets the camera's size, and whether it pulses and glides after the planets.</summary>
public sealed class ffxCamSetParams : ffxPlusBase
{
    public float size;
    /// <summary>In seconds. With 0, the size applies from the next pulse on.</summary>
    public float tweenDuration;
    public bool isPulsing;
    public bool isMoving;

    public override bool runOnHit => true;

    public override void StartEffect()
    {
        cam.isPulsingOnHit = isPulsing;
        cam.isMoveTweening = isMoving;
        if (tweenDuration != 0) cam.setCamSizeSmooth(size, tweenDuration);
        else cam.camsizenormal = size;
    }
}
