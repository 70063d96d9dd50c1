namespace Tessaroon;

/// <summary>
/// Jumps the camera close to the planet and stops its pulses. At high quality, also turns the background grey.
/// <see cref="ffxCamRestore"/> ends this.
/// </summary>
public sealed class ffxJerkCam : ffxPlusBase
{
    private const float SizeReduction = 0.3f;
    private const float SkewFromDeg = 2.5f, SkewToDeg = 5;

    public float size;
    public bool shouldSkewAngle;

    public override bool runOnHit => true;

    public override void OnCreate()
    {
        base.OnCreate();
        disableIfMinFx = true;
    }

    public override void StartEffect()
    {
        if (!ctrl.chosenPlanet.Exists()) return;
        cam.isPulsingOnHit = cam.isMoveTweening = false;
        cam.setCamSizeInstant(size);
        cam.setCamSizeLerp(size, size - SizeReduction, 1);
        cam.ViewObjectInstant(ctrl.chosenPlanet.Transform);
        if (shouldSkewAngle) cam.SetRotAngleLerp(SkewFromDeg, SkewToDeg, 1);
        if (ctrl.visualQuality == VisualQuality.High) PlainFilters.SetEnabled(cam.BGcam, Filter.Grayscale, isEnabled: true);
    }
}
