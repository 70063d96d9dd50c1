using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Ready-made tweens of positions, rotations and sizes. The target of each is the transform, for <see cref="Tweens.Kill"/>. Each
/// only writes the value that it names, so two on different axes can run at the same time.
/// </summary>
public static class TransformTweens
{
    /// <summary>Moves to a position in the world, even if the parents move meanwhile.</summary>
    public static Tween MoveTo(this Transform transform, Vector3 end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => transform.Position, value => transform.Position = value, end, seconds).WithEase(ease).WithTarget(transform);

    /// <summary>Moves to a position in the world without changing the depth.</summary>
    public static Tween MoveTo(this Transform transform, Vector2 end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => new Vector2(transform.Position.X, transform.Position.Y),
            value => transform.Position = new Vector3(value, transform.Position.Z), end, seconds).WithEase(ease).WithTarget(transform);

    public static Tween MoveXTo(this Transform transform, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => transform.Position.X, x => transform.Position = transform.Position with { X = x }, end, seconds)
            .WithEase(ease).WithTarget(transform);

    public static Tween MoveYTo(this Transform transform, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => transform.Position.Y, y => transform.Position = transform.Position with { Y = y }, end, seconds)
            .WithEase(ease).WithTarget(transform);

    /// <summary>Moves to a position relative to the parent.</summary>
    public static Tween MoveLocallyTo(this Transform transform, Vector3 end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => transform.LocalPosition, value => transform.LocalPosition = value, end, seconds).WithEase(ease).WithTarget(transform);

    public static Tween MoveLocalXTo(this Transform transform, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => transform.LocalPosition.X, x => transform.LocalPosition = transform.LocalPosition with { X = x }, end, seconds)
            .WithEase(ease).WithTarget(transform);

    public static Tween MoveLocalYTo(this Transform transform, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => transform.LocalPosition.Y, y => transform.LocalPosition = transform.LocalPosition with { Y = y }, end, seconds)
            .WithEase(ease).WithTarget(transform);

    /// <summary>Moves through positions in the world, by default at constant speed.</summary>
    public static Tween MoveAlong(
        this Transform transform, IReadOnlyList<Vector3> points, float seconds, Ease ease = Ease.Linear, bool isCurved = true) =>
        Tweens.Along(() => transform.Position, value => transform.Position = value, points, seconds, isCurved)
            .WithEase(ease).WithTarget(transform);

    public static Tween ScaleTo(this Transform transform, Vector3 end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => transform.LocalScale, value => transform.LocalScale = value, end, seconds).WithEase(ease).WithTarget(transform);

    /// <summary>Scales width and height to the same value.</summary>
    public static Tween ScaleTo(this Transform transform, float end, float seconds, Ease ease = Ease.Unset) =>
        transform.ScaleTo(new Vector3(end, end, 1), seconds, ease);

    /// <summary>Turns the shortest way, relative to the parent.</summary>
    public static Tween TurnLocallyTo(this Transform transform, float endDeg, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => transform.LocalRotation, value => transform.LocalRotation = value,
            Rotations.FromEulerDeg(new Vector3(0, 0, endDeg)), seconds).WithEase(ease).WithTarget(transform);

    /// <summary>Turns by an angle, which may be more than a full turn.</summary>
    public static Tween TurnBy(this Transform transform, float angleDeg, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => transform.LocalEulerDeg.Z, z => transform.LocalEulerDeg = transform.LocalEulerDeg with { Z = z }, angleDeg, seconds)
            .Relative().WithEase(ease).WithTarget(transform);

    /// <summary>Moves on the canvas, relative to the anchors.</summary>
    public static Tween SlideTo(this RectTransform rect, Vector2 end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => rect.AnchoredPosition, value => rect.AnchoredPosition = value, end, seconds)
            .WithEase(ease).WithTarget(rect);

    public static Tween SlideXTo(this RectTransform rect, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => rect.AnchoredPosition.X, x => rect.AnchoredPosition = rect.AnchoredPosition with { X = x },
            end, seconds).WithEase(ease).WithTarget(rect);

    public static Tween SlideYTo(this RectTransform rect, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => rect.AnchoredPosition.Y, y => rect.AnchoredPosition = rect.AnchoredPosition with { Y = y },
            end, seconds).WithEase(ease).WithTarget(rect);

    public static Tween SizeTo(this RectTransform rect, Vector2 end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => rect.SizeDelta, value => rect.SizeDelta = value, end, seconds).WithEase(ease).WithTarget(rect);
}
