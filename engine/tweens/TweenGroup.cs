namespace Tessaroon.Engine;

/// <summary>
/// Tweens, waits and calls on one timeline. Steps run in the order in which they were put in; each reads its start
/// value when it begins. Completing the group runs its remaining calls in order, killing it runs none.
/// </summary>
public sealed class TweenGroup() : Tween(0)
{
    private readonly record struct Step(double StartSeconds, Tween Tween);

    private readonly List<Step> steps = [];
    private double lastStartSeconds;
    private int round;

    /// <summary>Adds a tween at the end.</summary>
    public TweenGroup Append(Tween tween) => Insert(Seconds, tween);

    /// <summary>Adds a tween that starts together with the previous tween, wait or appended call.</summary>
    public TweenGroup Join(Tween tween) => AddStep(lastStartSeconds, tween);

    public TweenGroup Insert(float atSeconds, Tween tween)
    {
        lastStartSeconds = atSeconds;
        return AddStep(atSeconds, tween);
    }

    public TweenGroup Wait(float seconds)
    {
        lastStartSeconds = Seconds;
        Seconds += seconds;
        return this;
    }

    public TweenGroup Call(Action action) => Append(Tweens.Call(0, action));

    public TweenGroup InsertCall(float atSeconds, Action action) => AddStep(atSeconds, Tweens.Call(0, action));

    protected override void ReadStart() { }

    protected override void Apply(float progress, int newRound, bool isReturning)
    {
        if (newRound != round) EnterRound(newRound);
        double groupSeconds = (EaseKind is Ease.Unset ? progress : Eased(progress)) * Seconds;
        if (isReturning)
        {
            for (int i = steps.Count - 1; i >= 0 && IsAlive; i--) MoveStep(steps[i], groupSeconds);
            return;
        }
        for (int i = 0; i < steps.Count && IsAlive; i++) MoveStep(steps[i], groupSeconds);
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

    private TweenGroup AddStep(double startSeconds, Tween tween)
    {
        Tweens.MoveToGroup(tween);
        steps.Add(new Step(startSeconds, tween));
        if (!double.IsInfinity(tween.TotalSecondsWithDelay)) Seconds = MathF.Max(Seconds, (float)(startSeconds + tween.TotalSecondsWithDelay));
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

    private static void MoveStep(Step step, double groupSeconds)
    {
        double stepSeconds = groupSeconds - step.StartSeconds;
        if (stepSeconds < 0 && step.Tween.IsAtStart) return;
        if (stepSeconds >= step.Tween.TotalSecondsWithDelay && step.Tween.IsComplete) return;
        step.Tween.MoveTo(Math.Min(Math.Max(stepSeconds, 0), step.Tween.TotalSecondsWithDelay));
    }
}
