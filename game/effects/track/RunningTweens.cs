namespace Tessaroon;

/// <summary>Methods for the running tweens of an object, one for each property. A new one first completes the old one.</summary>
public static class RunningTweens
{
    public static void Land<T>(this Dictionary<T, Tween> running, T type) where T : struct, Enum
    {
        if (running.Remove(type, out Tween? old)) old.Kill(complete: true);
    }

    public static void Replace(this Dictionary<TweenType, Tween> running, TweenType type, Tween? tween)
    {
        running.Land(type);
        if (tween != null) running[type] = tween;
    }
}
