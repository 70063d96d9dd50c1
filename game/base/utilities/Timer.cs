namespace Tessaroon;

/// <summary>One call after a delay; kill the tween to cancel it.</summary>
public static class Timer
{
    public static Tween Add(Action callback, float delay, bool ignoreTimeScale = false) =>
        Tweens.Call(delay, callback).OnRealTime(ignoreTimeScale);
}
