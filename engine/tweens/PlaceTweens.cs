using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Ready-made tweens of positions, rotations and sizes. The target of each is the transform, for <see cref="Tweens.Kill"/>. Each
/// only writes the value that it names, so two on different axes can run at the same time.
/// </summary>
public static class PlaceTweens
{
    /// <summary>Moves to a position in the world, even if the parents move meanwhile.</summary>
    public static Tween MoveTo(this Transform place, Vector3 end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => place.Position, value => place.Position = value, end, seconds).WithEase(ease).WithTarget(place);

    /// <summary>Moves to a position in the world without changing the depth.</summary>
    public static Tween MoveTo(this Transform place, Vector2 end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => new Vector2(place.Position.X, place.Position.Y),
            value => place.Position = new Vector3(value, place.Position.Z), end, seconds).WithEase(ease).WithTarget(place);

    public static Tween MoveXTo(this Transform place, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => place.Position.X, x => place.Position = place.Position with { X = x }, end, seconds)
            .WithEase(ease).WithTarget(place);

    public static Tween MoveYTo(this Transform place, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => place.Position.Y, y => place.Position = place.Position with { Y = y }, end, seconds)
            .WithEase(ease).WithTarget(place);

    /// <summary>Moves to a position relative to the parent.</summary>
    public static Tween MoveLocallyTo(this Transform place, Vector3 end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => place.LocalPosition, value => place.LocalPosition = value, end, seconds).WithEase(ease).WithTarget(place);

    public static Tween MoveLocalXTo(this Transform place, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => place.LocalPosition.X, x => place.LocalPosition = place.LocalPosition with { X = x }, end, seconds)
            .WithEase(ease).WithTarget(place);

    public static Tween MoveLocalYTo(this Transform place, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => place.LocalPosition.Y, y => place.LocalPosition = place.LocalPosition with { Y = y }, end, seconds)
            .WithEase(ease).WithTarget(place);

    /// <summary>Moves through positions in the world, by default at constant speed.</summary>
    public static Tween MoveAlong(
        this Transform place, IReadOnlyList<Vector3> points, float seconds, Ease ease = Ease.Linear, bool isCurved = true) =>
        Tweens.Along(() => place.Position, value => place.Position = value, points, seconds, isCurved)
            .WithEase(ease).WithTarget(place);

    public static Tween ScaleTo(this Transform place, Vector3 end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => place.LocalScale, value => place.LocalScale = value, end, seconds).WithEase(ease).WithTarget(place);

    /// <summary>Scales width and height to the same value.</summary>
    public static Tween ScaleTo(this Transform place, float end, float seconds, Ease ease = Ease.Unset) =>
        place.ScaleTo(new Vector3(end, end, 1), seconds, ease);

    /// <summary>Turns the shortest way, relative to the parent.</summary>
    public static Tween TurnTo(this Transform place, float endDeg, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => place.LocalRotation, value => place.LocalRotation = value,
            Rotations.FromEulerDeg(new Vector3(0, 0, endDeg)), seconds).WithEase(ease).WithTarget(place);

    /// <summary>Turns by an angle, which may be more than a full turn.</summary>
    public static Tween TurnBy(this Transform place, float angleDeg, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => place.LocalEulerDeg.Z, z => place.LocalEulerDeg = place.LocalEulerDeg with { Z = z }, angleDeg, seconds)
            .Relative().WithEase(ease).WithTarget(place);

    /// <summary>Moves on the canvas, relative to the anchors.</summary>
    public static Tween SlideTo(this RectTransform place, Vector2 end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => place.AnchoredPosition, value => place.AnchoredPosition = value, end, seconds)
            .WithEase(ease).WithTarget(place);

    public static Tween SlideXTo(this RectTransform place, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => place.AnchoredPosition.X, x => place.AnchoredPosition = place.AnchoredPosition with { X = x },
            end, seconds).WithEase(ease).WithTarget(place);

    public static Tween SlideYTo(this RectTransform place, float end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => place.AnchoredPosition.Y, y => place.AnchoredPosition = place.AnchoredPosition with { Y = y },
            end, seconds).WithEase(ease).WithTarget(place);

    public static Tween SizeTo(this RectTransform place, Vector2 end, float seconds, Ease ease = Ease.Unset) =>
        Tweens.To(() => place.SizeDelta, value => place.SizeDelta = value, end, seconds).WithEase(ease).WithTarget(place);
}
