namespace Tessaroon;

/// <summary>Shakes the camera (ShakeScreen events).</summary>
public sealed class ffxShakeScreenPlus : ffxPlusBase
{
    private const float ShakesAtFullIntensity = 20;
    /// <summary>Maximum number of movements in a shake. All are calculated in advance; usually, far fewer are visible.</summary>
    private const float MaxShakes = 10_000;

    /// <summary>Shared by all shakes.</summary>
    public static Tween? shakeTween, envelopeTween;

    /// <summary>The largest displacement in world units.</summary>
    public float strength;
    public float intensity;
    public bool fadeOut;

    protected override IReadOnlyList<Tween?>? eventTweens => [shakeTween, envelopeTween];

    public override void Decode(LevelEvent evnt)
    {
        intensity = evnt.GetFloat("intensity") / 100;
        strength = evnt.GetFloat("strength") / 100;
        duration = evnt.GetFloat("duration") * crotchet;
        ease = evnt.Get<Ease>("ease");
        fadeOut = evnt.GetBool("fadeOut");
    }

    public override void StartEffect()
    {
        AdjustDurationForHardbake();
        if (ctrl.visualEffects == VisualEffects.Minimum || duration == 0) return;
        shakeTween?.Kill(complete: true);
        Func<float> envelope = StartEnvelope();
        scrCamera camera = cam;
        int shakeCount = (int)Math.Clamp(MathF.Round(intensity * ShakesAtFullIntensity), 0, MaxShakes);
        void SetShake(Vector3 value) => camera.shake = value * envelope();
        shakeTween = Tweens.Shake(() => camera.shake, SetShake, duration, new Vector3(strength), shakeCount, fadesOut: fadeOut)
            .WithTarget(camera).OnComplete(() => camera.shake = Vector3.Zero);
    }

    /// <summary>
    /// Returns the strength of the shake over time, which depends on the name of the ease: constant for Linear, fading for
    /// "Out…", growing and fading for "InOut…", growing for all others.
    /// </summary>
    private Func<float> StartEnvelope()
    {
        if (ease == Ease.Linear) return static () => 1;
        string name = ease.ToString();
        bool growsAndFades = name.StartsWith("InOut"), fades = !growsAndFades && name.StartsWith("Out");
        float value = fades ? 1 : 0;
        float end = growsAndFades ? 2 : fades ? 0 : 1;
        envelopeTween = Tweens.To(() => value, v => value = v, end, duration).WithEase(ease).WithTarget(cam);
        return () => value <= 1 ? value : 2 - value;
    }
}
