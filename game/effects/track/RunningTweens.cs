namespace Tessaroon;

/// <summary>The tweens that run on one object, one for each quantity: a new one lands the old one first.</summary>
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
