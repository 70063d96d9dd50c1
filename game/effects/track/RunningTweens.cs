namespace Tessaroon;

/// <summary>Methods for the running tweens of an object, one for each property. A new one first completes the old one.</summary>
public static class RunningTweens
{
    public static void Complete<T>(this Dictionary<T, Tween> tweens, T type) where T : struct, Enum
    {
        if (tweens.Remove(type, out Tween? old)) old.Kill(complete: true);
    }

    public static void Replace(this Dictionary<TweenType, Tween> tweens, TweenType type, Tween? tween)
    {
        tweens.Complete(type);
        if (tween != null) tweens[type] = tween;
    }
}
