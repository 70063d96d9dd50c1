namespace Tessaroon;

/// <summary>One call after a delay; kill the tween to cancel it. It ends with its owner, thus at the latest with his scene.</summary>
public static class Timer
{
    public static Tween Add(object owner, Action callback, float delay, bool ignoreTimeScale = false) =>
        Tweens.Call(delay, callback).WithTarget(owner).OnRealTime(ignoreTimeScale);
}
