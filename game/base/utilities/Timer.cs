namespace Tessaroon;

/// <summary>Calls an action once after a delay, unless the tween is killed or its owner is destroyed first.</summary>
public static class Timer
{
    public static Tween Add(object owner, Action callback, float delay, bool ignoreTimeScale = false) =>
        Tweens.Call(delay, callback).WithTarget(owner).OnRealTime(ignoreTimeScale);
}
