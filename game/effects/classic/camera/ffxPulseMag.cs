namespace Tessaroon;

/// <summary>Sets how strongly landings make the camera pulse, for good or for this one landing.</summary>
public sealed class ffxPulseMag : ffxPlusBase
{
    /// <summary>The pulse of the landing itself comes right after the effect.</summary>
    private const float OnceSeconds = 0.03f;

    public float pulsemag;
    public bool justOnce;

    public override bool runOnHit => true;

    public override void StartEffect()
    {
        if (ctrl.visualEffects == VisualEffects.Minimum) return;
        cam.isPulsingOnHit = true;
        float before = cam.pulsemagnitude;
        cam.pulsemagnitude = pulsemag;
        if (justOnce) Tweens.Call(OnceSeconds, () => cam.pulsemagnitude = before).OnRealTime().WithTarget(cam);
    }
}
