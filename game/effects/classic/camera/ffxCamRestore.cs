namespace Tessaroon;

/// <summary>
/// Undoes <see cref="ffxJerkCam"/>: the camera pulses again, and is upright and in colour. On free-roam fields, it also follows
/// the planets again.
/// </summary>
public sealed class ffxCamRestore : ffxPlusBase
{
    public override bool runOnHit => true;

    public override void StartEffect()
    {
        cam.isPulsingOnHit = cam.isMoveTweening = true;
        cam.torot = cam.fromrot = 0;
        cam.Transform.EulerDeg = Vector3.Zero;
        PlainFilters.SetEnabled(cam.BGcam, Filter.Grayscale, isEnabled: false);
        PlainFilters.SetEnabled(cam.BGcam, Filter.Blur, isEnabled: false);
        PlainFilters.SetEnabled(cam.Bgcamstatic, Filter.Grayscale, isEnabled: false);
    }
}
