namespace Tessaroon;

/// <summary>Shakes the camera (ShakeScreen events).</summary>
public sealed class ffxShakeScreenPlus : ffxPlusBase
{
    public static Tween? shakeTween;

    /// <summary>The largest displacement in world units.</summary>
    public float strength;
    public float intensity;
    public bool fadeOut;

    protected override IReadOnlyList<Tween?>? eventTweens => [shakeTween];

    public override void StartEffect() { } // declared only
}
