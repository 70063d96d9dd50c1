/*
 * Wraps a getter and a setter for one property in Tweens.To, then sets the ease and the target.
 * The lambdas hold on to the object and use it when they are called, not when the tween is
 * created. The target matters beyond Tweens.Kill: Tween.Advance ends the tween once a target that
 * is an EngineObject is destroyed. Without an ease, Eases.At slows down towards the end: half the
 * time gives 1 - 0.5 * 0.5 = 0.75 of the way.
 */
namespace Tessaroon.Engine;

/// <summary>Ready-made tweens of colours, opacities, materials and the like. Each has the changed object as its target.</summary>
public static class AppearanceTweens
{
    /// <summary>
    /// Writes the whole colour, alpha included, so it overwrites a FadeTo that runs on the same
    /// sprite.
    /// </summary>
    public static Tween ColorTo(this SpriteRenderer sprite, Color end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => sprite.Color, value => sprite.Color = value, end, seconds).WithEase(ease).WithTarget(sprite);

    /// <summary>Changes the opacity only.</summary>
    public static Tween FadeTo(this SpriteRenderer sprite, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => sprite.Color.A, value => sprite.Color = sprite.Color.WithAlpha(value), end, seconds)
            .WithEase(ease).WithTarget(sprite);

    public static Tween ColorTo(this Graphic graphic, Color end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => graphic.Color, value => graphic.Color = value, end, seconds).WithEase(ease).WithTarget(graphic);

    /// <summary>
    /// Reads the current colour again at each write and replaces only its alpha, so changes to the
    /// other channels meanwhile are kept.
    /// </summary>
    public static Tween FadeTo(this Graphic graphic, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => graphic.Color.A, value => graphic.Color = graphic.Color.WithAlpha(value), end, seconds)
            .WithEase(ease).WithTarget(graphic);

    public static Tween FadeTo(this InterfaceGroup group, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => group.Alpha, value => group.Alpha = value, end, seconds).WithEase(ease).WithTarget(group);

    public static Tween FadeTo(this AudioSource source, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => source.Volume, value => source.Volume = value, end, seconds).WithEase(ease).WithTarget(source);

    public static Tween SizeTo(this Camera camera, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => camera.Size, value => camera.Size = value, end, seconds).WithEase(ease).WithTarget(camera);

    public static Tween FloatTo(this Material material, string property, float end, float seconds, Ease ease = Ease.Unset)
    {
        // Looked up once here, so that the lambdas use the id and not the name at each step.
        int id = Shader.PropertyId(property);
        return Tweens.To(() => material.GetFloat(id), value => material.SetFloat(id, value), end, seconds)
            .WithEase(ease).WithTarget(material);
    }

    public static Tween ColorTo(this Material material, string property, Color end, float seconds, Ease ease = Ease.Unset)
    {
        int id = Shader.PropertyId(property);
        // The target is the material, not the property, so tweens of its other properties share
        // it.
        return Tweens.To(() => material.GetColor(id), value => material.SetColor(id, value), end, seconds)
            .WithEase(ease).WithTarget(material);
    }
}
