namespace Tessaroon.Engine;

/// <summary>
/// Tweens, waits and calls on one timeline. Steps run in the order in which they were put in; each reads its start
/// value when it begins. Completing the group runs its remaining calls in order, killing it runs none.
/// </summary>
public sealed class TweenGroup() : Tween(0)
{
    private readonly record struct Step(double At, Tween Tween);

    private readonly List<Step> steps = [];
    private double lastAppendedAt;
    private int round;

    /// <summary>Adds a tween at the end.</summary>
    public TweenGroup Append(Tween tween) => Insert(Seconds, tween);

    /// <summary>Adds a tween that starts together with the previous tween, wait or appended call.</summary>
    public TweenGroup Join(Tween tween) => Put(lastAppendedAt, tween);

    public TweenGroup Insert(float atSeconds, Tween tween)
    {
        lastAppendedAt = atSeconds;
        return Put(atSeconds, tween);
    }

    public TweenGroup Wait(float seconds)
    {
        lastAppendedAt = Seconds;
        Seconds += seconds;
        return this;
    }

    public TweenGroup Call(Action action) => Append(Tweens.Call(0, action));

    public TweenGroup InsertCall(float atSeconds, Action action) => Put(atSeconds, Tweens.Call(0, action));

    protected override void ReadStart() { }

    protected override void Apply(float share, int newRound, bool isReturning)
    {
        if (newRound != round) EnterRound(newRound);
        double at = (EaseKind is Ease.Unset ? share : Eased(share)) * Seconds;
        if (isReturning)
        {
            for (int i = steps.Count - 1; i >= 0 && IsAlive; i--) MoveStep(steps[i], at);
            return;
        }
        for (int i = 0; i < steps.Count && IsAlive; i++) MoveStep(steps[i], at);
    }

    protected override void ApplyStart()
    {
        RewindSteps();
        round = 0;
    }

    internal override void Revive()
    {
        base.Revive();
        foreach (Step step in steps) step.Tween.Revive();
    }

    protected override void OnDispose()
    {
        foreach (Step step in steps) step.Tween.Kill();
    }

    private TweenGroup Put(double at, Tween tween)
    {
        Tweens.TakeOver(tween);
        steps.Add(new Step(at, tween));
        if (!double.IsInfinity(tween.WholeSeconds)) Seconds = MathF.Max(Seconds, (float)(at + tween.WholeSeconds));
        return this;
    }

    private void EnterRound(int newRound)
    {
        // Finish the previous round first, so that a long frame doesn't skip calls near its end.
        if (LoopKind != LoopKind.Yoyo)
        {
            foreach (Step step in steps) MoveStep(step, Seconds);
            RewindSteps();
        }
        round = newRound;
    }

    /// <summary>Rewinds the last steps first: if two change the same value, the earlier one knows the original.</summary>
    private void RewindSteps()
    {
        for (int i = steps.Count - 1; i >= 0; i--) steps[i].Tween.Rewind();
    }

    private static void MoveStep(Step step, double at)
    {
        double own = at - step.At;
        if (own < 0 && step.Tween.IsAtStart) return;
        if (own >= step.Tween.WholeSeconds && step.Tween.IsComplete) return;
        step.Tween.MoveTo(Math.Min(Math.Max(own, 0), step.Tween.WholeSeconds));
    }
}
