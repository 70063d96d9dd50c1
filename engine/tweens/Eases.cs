namespace Tessaroon.Engine;

/// <summary>The curves for each <see cref="Ease"/>. Orbits and holds also use them directly, in every frame.</summary>
public static class Eases
{
    public const float DefaultOvershoot = 1.70158f;
    /// <summary>Length of one elastic swing as a fraction of the whole duration.</summary>
    public const float DefaultPeriod = 0.3f;
    private const int DefaultFlashSwings = 2;

    public static float Between(float from, float to, float fraction, Ease ease) => from + (to - from) * At(ease, fraction);

    /// <summary>
    /// The eased progress after a fraction <paramref name="t"/> of the time. <paramref name="strength"/> is the overshoot of
    /// Back eases, the period of elastic ones and the number of swings of flashes; 0 uses the default.
    /// </summary>
    public static float At(Ease ease, float t, float strength = 0) => ease switch
    {
        Ease.Linear => t,
        Ease.Unset => Out(Ease.InQuad, t, strength),
        >= Ease.Flash => Flash(ease, t, strength == 0 ? DefaultFlashSwings : strength),
        _ => (((int)ease - 2) % 3) switch
        {
            0 => In(ease, t, strength),
            1 => Out(ease - 1, t, strength),
            _ => InOut(ease - 2, t, strength),
        },
    };

    private static float Out(Ease inEase, float t, float strength) => 1 - In(inEase, 1 - t, strength);

    private static float InOut(Ease inEase, float t, float strength)
    {
        // Each half of an in-out ease only covers half the distance, so Back needs a larger overshoot there to look the same.
        if (inEase == Ease.InBack) strength = (strength == 0 ? DefaultOvershoot : strength) * 1.525f;
        if (inEase == Ease.InElastic) strength = (strength == 0 ? DefaultPeriod : strength) * 1.5f;
        return t < 0.5f ? In(inEase, 2 * t, strength) / 2 : 1 - In(inEase, 2 - 2 * t, strength) / 2;
    }

    private static float In(Ease ease, float t, float strength) => ease switch
    {
        Ease.InSine => t >= 1 ? 1 : 1 - MathF.Cos(t * MathF.PI / 2),
        Ease.InQuad => t * t,
        Ease.InCubic => t * t * t,
        Ease.InQuart => t * t * t * t,
        Ease.InQuint => t * t * t * t * t,
        Ease.InExpo => t <= 0 ? 0 : t >= 1 ? 1 : MathF.Pow(2, 10 * (t - 1)),
        Ease.InCirc => 1 - MathF.Sqrt(MathF.Max(0, 1 - t * t)),
        Ease.InElastic => InElastic(t, strength == 0 ? DefaultPeriod : strength),
        Ease.InBack => InBack(t, strength == 0 ? DefaultOvershoot : strength),
        Ease.InBounce => 1 - OutBounce(1 - t),
        _ => t,
    };

    private static float InBack(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);

    private static float InElastic(float t, float period)
    {
        if (t is <= 0 or >= 1) return Math.Clamp(t, 0, 1);
        return -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1 - period / 4) * 2 * MathF.PI / period);
    }

    private static float OutBounce(float t)
    {
        const float width = 2.75f, height = 7.5625f;
        if (t < 1 / width) return height * t * t;
        (float centre, float floor) = t < 2 / width ? (1.5f, 0.75f) : t < 2.5f / width ? (2.25f, 0.9375f) : (2.625f, 0.984375f);
        t -= centre / width;
        return height * t * t + floor;
    }

    /// <summary>Swings between the ends; an odd number of swings ends at the end value.</summary>
    private static float Flash(Ease ease, float t, float swings)
    {
        float swingPosition = Math.Clamp(t, 0, 1) * swings;
        int swing = Math.Min((int)swingPosition, Math.Max(0, (int)MathF.Ceiling(swings) - 1));
        float fraction = swingPosition - swing;
        if (swing % 2 == 1) fraction = 1 - fraction;
        float weight = ease switch
        {
            Ease.InFlash => t,
            Ease.OutFlash => 1 - t,
            Ease.InOutFlash => t < 0.5f ? 2 * t : 2 - 2 * t,
            _ => 1,
        };
        return fraction * weight;
    }
}
