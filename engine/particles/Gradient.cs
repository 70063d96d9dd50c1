/*
 * Evaluates a colour and an opacity separately from two lists of keys and joins them. SetKeys
 * sorts both lists by time, which the searches in ColorAt and AlphaAt depend on. Mode applies to
 * both lists, but the perceptual mix concerns colours only; opacity is then mixed linearly.
 */
namespace Tessaroon.Engine;

/// <summary>
/// Colours and opacities for times from 0 to 1, each with their own keys. Times outside this range are clamped.
/// </summary>
public sealed class Gradient
{
    private GradientColorKey[] colorKeys = [new(Color.White, 0), new(Color.White, 1)];
    private GradientAlphaKey[] alphaKeys = [new(1, 0), new(1, 1)];

    public GradientMode Mode { get; set; }
    /// <summary>In order of time.</summary>
    public IReadOnlyList<GradientColorKey> ColorKeys => colorKeys;
    public IReadOnlyList<GradientAlphaKey> AlphaKeys => alphaKeys;

    public void SetKeys(IEnumerable<GradientColorKey> colors, IEnumerable<GradientAlphaKey> alphas)
    {
        // OrderBy is stable, so keys with equal times keep the order in which they were given.
        colorKeys = colors.OrderBy(static key => key.Time).ToArray();
        alphaKeys = alphas.OrderBy(static key => key.Time).ToArray();
    }

    public Color Evaluate(float time)
    {
        time = Math.Clamp(time, 0, 1);
        return ColorAt(time).WithAlpha(AlphaAt(time));
    }

    private Color ColorAt(float time)
    {
        if (colorKeys.Length == 0) return Color.White;
        // Finds the first key at or after the time. With keys at 0, 0.5 and 1, time 0.25 gives
        // next = 1 and a fraction of 0.5; Fixed takes the colour of the key at 0.5, not the one
        // before.
        int next = 0;
        while (next < colorKeys.Length && Clamp01(colorKeys[next].Time) < time) next++;
        if (next == colorKeys.Length) return colorKeys[^1].Color;
        if (next == 0 || Mode == GradientMode.Fixed) return colorKeys[next].Color;
        GradientColorKey from = colorKeys[next - 1], to = colorKeys[next];
        float fraction = InverseLerp(from.Time, to.Time, time);
        return Mode == GradientMode.PerceptualBlend
            ? Oklab.Mix(from.Color, to.Color, fraction)
            : Color.Mix(from.Color, to.Color, fraction);
    }

    private float AlphaAt(float time)
    {
        // Without keys, everything is opaque.
        if (alphaKeys.Length == 0) return 1;
        int next = 0;
        while (next < alphaKeys.Length && Clamp01(alphaKeys[next].Time) < time) next++;
        if (next == alphaKeys.Length) return alphaKeys[^1].Alpha;
        if (next == 0 || Mode == GradientMode.Fixed) return alphaKeys[next].Alpha;
        GradientAlphaKey from = alphaKeys[next - 1], to = alphaKeys[next];
        return from.Alpha + (to.Alpha - from.Alpha) * InverseLerp(from.Time, to.Time, time);
    }

    private static float Clamp01(float time) => Math.Clamp(time, 0, 1);

    /// <summary>
    /// Callers only pass keys with from &lt; time &lt;= to after clamping, so the divisor can't be
    /// 0.
    /// </summary>
    private static float InverseLerp(float from, float to, float time) => (time - Clamp01(from)) / (Clamp01(to) - Clamp01(from));
}
