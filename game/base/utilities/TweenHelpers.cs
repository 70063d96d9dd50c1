/*
 * Builds tweens from smaller ones: the rainbow is a group of hue steps that repeats without end,
 * and the fade stops its source on completion. The two extension overloads pass a getter and
 * setter to the first DORainbow, keep the opacity that the target has at each write, and bind the
 * tween to that target.
 */
namespace Tessaroon;

/// <summary>Ready-made tweens that several screens use.</summary>
public static class TweenHelpers
{
    private const int rainbowSteps = 10;

    /// <summary>Cycles a colour through all hues until the tween is killed.</summary>
    public static Tween DORainbow(
        Func<Color> get, Action<Color> set, float duration, float saturation = 1, float value = 1, Ease ease = Ease.Linear)
    {
        TweenGroup hues = Tweens.Group();
        // The last hue, 1, is the same colour as 0, so the loop closes without a jump. With a
        // duration of 5, each step takes 0.5. Without the cast, whole-number division would give
        // hue 0 until the last step.
        for (int i = 1; i <= rainbowSteps; i++)
            hues.Append(Tweens.To(get, set, Color.FromHsv((float)i / rainbowSteps, saturation, value), duration / rainbowSteps)
                .WithEase(ease));
        // Starts on the colour with which the last step ends, whatever colour was there before.
        return hues.OnStart(() => set(Color.FromHsv(1, saturation, value))).WithLoops(-1);
    }

    public static Tween DORainbow(
        this SpriteRenderer renderer, float duration, float saturation = 1, float value = 1, Ease ease = Ease.Linear) =>
        DORainbow(() => renderer.Color, color => renderer.Color = color with { A = renderer.Color.A }, duration, saturation,
            value, ease).WithTarget(renderer);

    public static Tween DORainbow(
        this Graphic graphic, float duration, float saturation = 1, float value = 1, Ease ease = Ease.Linear) =>
        DORainbow(() => graphic.Color, color => graphic.Color = color with { A = graphic.Color.A }, duration, saturation, value,
            ease).WithTarget(graphic);

    /// <summary>Fades a sound out and then stops it.</summary>
    public static Tween DOFadeStop(this AudioSource source, float duration) =>
        source.FadeTo(0, duration).OnComplete(source.Stop);
}
