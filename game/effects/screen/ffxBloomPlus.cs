namespace Tessaroon;

/// <summary>Makes bright parts of the picture glow (Bloom events).</summary>
public sealed class ffxBloomPlus : ffxPlusBase
{
    public static VideoBloom? videoBloom;
    public static Tween? thresholdTween, intensityTween, colorTween;

    public bool enableBloom;
    public float threshold;
    public float intensity;
    public Color color = Color.Clear;

    protected override IReadOnlyList<Tween?>? eventTweens => [thresholdTween, intensityTween, colorTween];

    public override void StartEffect() { } // declared only
}
