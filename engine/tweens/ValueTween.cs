/*
 * Computes each value from the start and goal that ReadStart stores, not from the previous step.
 */
namespace Tessaroon.Engine;

/// <summary>Moves one value, read and written through two functions, to an end value.</summary>
internal sealed class ValueTween<T>(Func<T> get, Action<T> set, T end, float seconds, TweenMath<T> math) : Tween(seconds)
{
    private T start = default!;
    private T goal = default!;

    protected override void ReadStart()
    {
        start = get();
        goal = IsRelative ? math.Add(start, end) : end;
    }

    protected override void Apply(float progress, int round, bool isReturning)
    {
        // Lands exactly on the goal; eases from Flash on still follow their curve at the end.
        T value = progress >= 1 && EaseKind < Ease.Flash ? goal : math.Mix(start, goal, Eased(progress));
        // Each earlier round adds the whole distance: from 0 to 10, a mix of 5 in round 2 gives
        // 25.
        if (LoopKind == LoopKind.Incremental)
            for (int i = 0; i < round; i++) value = math.Add(value, math.Subtract(goal, start));
        set(value);
    }
}
