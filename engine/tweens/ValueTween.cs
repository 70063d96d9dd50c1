namespace Tessaroon.Engine;

/// <summary>Moves one value, read and written through two functions, to an end value.</summary>
internal sealed class ValueTween<T>(Func<T> get, Action<T> set, T given, float seconds, TweenMath<T> math) : Tween(seconds)
{
    private T start = default!;
    private T goal = default!;

    protected override void ReadStart()
    {
        start = get();
        goal = IsRelative ? math.Add(start, given) : given;
    }

    protected override void Apply(float share, int round, bool isReturning)
    {
        T value = share >= 1 && EaseKind < Ease.Flash ? goal : math.Mix(start, goal, Eased(share));
        if (LoopKind == LoopKind.Incremental)
            for (int i = 0; i < round; i++) value = math.Add(value, math.Subtract(goal, start));
        set(value);
    }
}
