/*
 * Tweens the camera's shake value for the effect's duration, sideways and up or down but not in
 * depth.
 */
namespace Tessaroon;

/// <summary>Shakes the camera when the planet lands.</summary>
public sealed class ffxCamShake : ffxPlusBase
{
    private Tween? shakeTween;

    public float strength;

    public override bool runOnHit => true;

    protected override IReadOnlyList<Tween?>? eventTweens => [shakeTween];

    public override void StartEffect()
    {
        // Completes only this effect's own earlier shake, before the new one reads its start
        // value.
        shakeTween?.Kill(complete: true);
        scrCamera shaken = cam;
        shakeTween = Tweens.Shake(() => shaken.shake, value => shaken.shake = value, duration, new Vector3(strength, strength, 0))
            .WithTarget(shaken);
    }
}
