namespace Tessaroon;

/// <summary>Sets how much the camera shows and what it does by itself.</summary>
public sealed class ffxCamSetParams : ffxPlusBase
{
    public float size;
    /// <summary>In seconds; 0 counts from the next pulse on.</summary>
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
