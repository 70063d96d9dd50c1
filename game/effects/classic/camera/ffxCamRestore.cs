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
        PlainFilters.Switch(cam.BGcam, Filter.Grayscale, on: false);
        PlainFilters.Switch(cam.BGcam, Filter.Blur, on: false);
        PlainFilters.Switch(cam.Bgcamstatic, Filter.Grayscale, on: false);
    }
}
