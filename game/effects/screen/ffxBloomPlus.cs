/*
 * Fades the camera's bloom to the values of one event. Decode converts percentages and beats into
 * plain numbers, and StartEffect moves the bloom component from what it shows at that moment to
 * those numbers. The component and the three tweens are static, so every event of this kind works
 * on the same ones.
 */
namespace Tessaroon;

/// <summary>Makes bright parts of the picture glow (Bloom events).</summary>
public sealed class ffxBloomPlus : ffxPlusBase
{
    /// <summary>Shared by all bloom effects, like its tweens.</summary>
    public static VideoBloom? videoBloom;
    public static Tween? thresholdTween, intensityTween, colorTween;

    public bool enableBloom;
    public float threshold;
    public float intensity;
    public Color color = Color.Clear;

    protected override IReadOnlyList<Tween?>? eventTweens => [thresholdTween, intensityTween, colorTween];

    public override void OnCreate()
    {
        base.OnCreate();
        if (!videoBloom.Exists()) videoBloom = cam.Get<VideoBloom>();
    }

    public override void Decode(LevelEvent evnt)
    {
        enableBloom = evnt.GetBool("enabled");
        threshold = evnt.GetFloat("threshold") / 100;
        intensity = evnt.GetFloat("intensity") / 100;
        color = QelUtils.HexToColor(evnt.GetString("color"));
        duration = evnt.GetFloat("duration") * crotchet;
        ease = evnt.Get<Ease>("ease");
    }

    public override void StartEffect()
    {
        if (videoBloom.OrNull() is not { } bloom) return;
        // Finishing the previous fades first puts each value on its end. If an earlier event was
        // still fading the threshold to 0.5, the new fade begins at 0.5 and not halfway.
        thresholdTween?.Kill(complete: true);
        intensityTween?.Kill(complete: true);
        colorTween?.Kill(complete: true);
        // This switches at once, whatever the duration. An event that disables bloom therefore
        // removes the glow immediately, while the tweens below still bring the values to their
        // ends.
        bloom.Enabled = enableBloom;
        thresholdTween = Tweens.To(() => bloom.Threshold, value => bloom.Threshold = value, threshold, duration);
        intensityTween = Tweens.To(() => bloom.MasterAmount, value => bloom.MasterAmount = value, intensity, duration);
        colorTween = Tweens.To(() => bloom.Tint, value => bloom.Tint = value, color, duration);
        thresholdTween.WithEase(ease).WithTarget(bloom);
        intensityTween.WithEase(ease).WithTarget(bloom);
        colorTween.WithEase(ease).WithTarget(bloom);
    }
}
