namespace Tessaroon;

/// <summary>Sets how strongly the camera pulses on landings, permanently or only for this landing.</summary>
public sealed class ffxPulseMag : ffxPlusBase
{
    /// <summary>Time until the old strength is restored. The landing's own pulse comes right after the effect.</summary>
    private const float RestoreDelaySeconds = 0.03f;

    public float pulsemag;
    public bool justOnce;

    public override bool runOnHit => true;

    public override void StartEffect()
    {
        if (ctrl.visualEffects == VisualEffects.Minimum) return;
        cam.isPulsingOnHit = true;
        float previous = cam.pulsemagnitude;
        cam.pulsemagnitude = pulsemag;
        if (justOnce) Tweens.Call(RestoreDelaySeconds, () => cam.pulsemagnitude = previous).OnRealTime().WithTarget(cam);
    }
}
