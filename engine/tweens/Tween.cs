namespace Tessaroon.Engine;

/// <summary>
/// A change over time. Tweens are created by <see cref="Tweens"/> or by extension methods of what they change, and the loop
/// advances them after the scripts' Update methods. References to them stay valid: killing a finished tween does nothing.
/// </summary>
public abstract class Tween
{
    private double position;
    private bool isPaused, hasBegun, hasFinished;
    private int completedRounds;
    private float easeStrength;
    private Func<float, float>? curve;
    private Action? started, stepped, roundEnded, completed, killed;

    protected Tween(float seconds) => Seconds = MathF.Max(0, seconds);

    /// <summary>The length of one round, without the delay.</summary>
    public float Seconds { get; protected set; }
    public float DelaySeconds { get; private set; }
    public Ease EaseKind { get; private set; }
    public TweenClock Clock { get; private set; }
    /// <summary>The number of rounds; -1 to repeat without end.</summary>
    public int Rounds { get; private set; } = 1;
    public LoopKind LoopKind { get; private set; }
    /// <summary>
    /// Usually the object that is changed. Unless the tween is a step of a group, <see cref="Tweens.Kill"/> finds it by its
    /// target, and it ends when the target is destroyed.
    /// </summary>
    public object? Target { get; private set; }
    public object? Identifier { get; private set; }
    public bool IsRelative { get; private set; }

    /// <summary>False as soon as the completion callback runs.</summary>
    public bool IsPlaying => IsAlive && !hasFinished && !isPaused;
    public bool IsAlive { get; private set; } = true;
    public bool IsComplete => hasFinished;

    internal bool IsInGroup { get; set; }
    /// <summary>Whether only <see cref="ManualUpdate"/> advances this tween, not the loop.</summary>
    internal bool IsUpdatedManually { get; private set; }
    /// <summary>
    /// Whether a drawn frame has advanced this tween since it was created or restarted: time counts from the first one on.
    /// </summary>
    internal bool HasBeenAdvanced { get; set; }
    /// <summary>Duration of the undrawn frames since the last step; the next step adds it.</summary>
    internal double WaitingSeconds { get; private set; }
    internal double TotalSecondsWithDelay => Rounds < 0 ? double.PositiveInfinity : DelaySeconds + (double)Seconds * Rounds;

    public Tween WithEase(Ease ease, float strength = 0)
    {
        EaseKind = ease;
        easeStrength = strength;
        return this;
    }

    public Tween WithEase(Func<float, float> shape)
    {
        curve = shape;
        return this;
    }

    public Tween WithDelay(float seconds)
    {
        DelaySeconds = MathF.Max(0, seconds);
        return this;
    }

    public Tween OnRealTime(bool real = true) => OnClock(real ? TweenClock.Real : TweenClock.Game);

    /// <summary>Uses real time that stops in a pause, for things that must stay in step with a song.</summary>
    public Tween OnPausableRealTime() => OnClock(TweenClock.PausableReal);

    private Tween OnClock(TweenClock clock)
    {
        Clock = clock;
        return this;
    }

    public Tween WithLoops(int rounds, LoopKind kind = LoopKind.Restart)
    {
        Rounds = rounds == 0 ? 1 : rounds;
        LoopKind = kind;
        return this;
    }

    public Tween WithTarget(object target)
    {
        Target = target;
        return this;
    }

    public Tween WithId(object identifier)
    {
        Identifier = identifier;
        return this;
    }

    /// <summary>Makes the end value relative to the start value.</summary>
    public Tween Relative(bool relative = true)
    {
        IsRelative = relative;
        return this;
    }

    public Tween OnStart(Action action) { started += action; return this; }
    public Tween OnStep(Action action) { stepped += action; return this; }
    /// <summary>Called at the end of each round, the last one included.</summary>
    public Tween OnRoundEnd(Action action) { roundEnded += action; return this; }
    public Tween OnComplete(Action action) { completed += action; return this; }

    /// <summary>Called once, however the tween ends.</summary>
    public Tween OnKill(Action action) { killed += action; return this; }

    public Tween Pause() { isPaused = true; return this; }
    public Tween Play() { isPaused = false; return this; }

    /// <summary>Applies the first step immediately, unless there is a delay. A tween of length 0 reaches its end.</summary>
    public Tween StartNow()
    {
        if (IsAlive && !hasBegun) MoveTo(position);
        return this;
    }

    /// <summary>
    /// Jumps to a time after the delay, without callbacks (except those of a group's steps), and continues from there.
    /// </summary>
    public Tween Seek(double seconds)
    {
        if (!IsAlive) return this;
        position = DelaySeconds + Math.Max(0, seconds);
        WaitingSeconds = 0;
        Begin(silently: true);
        ApplyAt(position - DelaySeconds);
        completedRounds = CountRoundsUntil(position - DelaySeconds);
        return this;
    }

    /// <summary>Jumps to the end and runs the callbacks there. Endless tweens stay as they are.</summary>
    public void Complete()
    {
        if (IsAlive && !hasFinished && Rounds >= 0) MoveTo(TotalSecondsWithDelay);
    }

    /// <summary>Stops the tween where it is, or completes it first.</summary>
    public void Kill(bool complete = false)
    {
        if (!IsAlive) return;
        if (complete) Complete();
        Dispose();
    }

    /// <summary>
    /// Runs the tween from its start value again, even if it has ended or was killed. Does nothing for steps of a group, or if
    /// the target was destroyed.
    /// </summary>
    public Tween Restart()
    {
        if (IsInGroup || Target is EngineObject { IsDestroyed: true }) return this;
        if (!IsAlive) Tweens.AddAgain(this);
        Revive();
        Rewind();
        isPaused = HasBeenAdvanced = false;
        return this;
    }

    /// <summary>From now on, only <see cref="ManualUpdate"/> advances the tween.</summary>
    public Tween WithManualUpdates()
    {
        IsUpdatedManually = true;
        return this;
    }

    /// <summary>Advances a tween by hand, instead of the loop.</summary>
    public void ManualUpdate(float delta, float realDelta) => WithManualUpdates().Advance(Clock == TweenClock.Game ? delta : realDelta);

    internal void Advance(double seconds)
    {
        if (isPaused || !IsAlive) return;
        if (Target is EngineObject { IsDestroyed: true })
        {
            Dispose();
            return;
        }
        seconds += WaitingSeconds;
        WaitingSeconds = 0;
        MoveTo(position + seconds);
    }

    /// <summary>Leaves the tween where it is, and lengthens its next step instead.</summary>
    internal void Postpone(double seconds)
    {
        if (!isPaused) WaitingSeconds += seconds;
    }

    /// <summary>
    /// Applies the tween at a time that includes the delay. In a group that plays back and forth, this may be earlier than the
    /// last one.
    /// </summary>
    internal void MoveTo(double newPosition)
    {
        position = newPosition;
        if (position < DelaySeconds && !hasBegun) return;
        Begin(silently: false);
        if (!IsAlive) return;
        bool isAtEnd = position >= TotalSecondsWithDelay;
        ApplyAt(Math.Clamp(position - DelaySeconds, 0, TotalSecondsWithDelay - DelaySeconds));
        if (!IsAlive) return;
        Raise(stepped);
        RaiseRoundEnds();
        if (!IsAlive) return;
        if (isAtEnd && !hasFinished) Finish();
        else if (!isAtEnd) hasFinished = false;
    }

    /// <summary>Restores the start value for another run, which calls the callbacks at the end again.</summary>
    internal void Rewind()
    {
        if (hasBegun) ApplyStart();
        hasFinished = false;
        position = WaitingSeconds = 0;
        completedRounds = 0;
    }

    /// <summary>Makes a killed tween usable again, for another run.</summary>
    internal virtual void Revive() => IsAlive = true;

    internal bool IsAtStart => position <= 0;

    protected void Dispose()
    {
        if (!IsAlive) return;
        IsAlive = false;
        OnDispose();
        Raise(killed);
    }

    protected virtual void OnDispose() { }

    protected virtual void ApplyStart() => ApplyAt(0);

    protected abstract void ReadStart();

    /// <summary>
    /// Writes the value for a fraction of the way from start to end, before easing; <paramref name="round"/> counts from 0.
    /// </summary>
    protected abstract void Apply(float progress, int round, bool isReturning);

    protected float Eased(float progress) => curve?.Invoke(progress) ?? Eases.At(EaseKind, progress, easeStrength);

    protected void Raise(Action? callback)
    {
        if (callback == null) return;
        try
        {
            callback();
        }
        catch (Exception error)
        {
            Log.Exception(error, Target);
        }
    }

    private void Begin(bool silently)
    {
        if (hasBegun) return;
        hasBegun = true;
        ReadStart();
        if (!silently) Raise(started);
    }

    private void ApplyAt(double seconds)
    {
        int round = 0;
        double progress = 1;
        if (Seconds > 0)
        {
            round = (int)(seconds / Seconds);
            if (Rounds > 0 && round >= Rounds) round = Rounds - 1;
            progress = Math.Min(1, (seconds - (double)round * Seconds) / Seconds);
        }
        else if (Rounds > 0) round = Rounds - 1;
        bool isReturning = LoopKind == LoopKind.Yoyo && round % 2 == 1;
        Apply((float)(isReturning ? 1 - progress : progress), round, isReturning);
    }

    /// <summary>Calls the callback for each round that has ended, since a long frame may end several.</summary>
    private void RaiseRoundEnds()
    {
        int ended = CountRoundsUntil(position - DelaySeconds);
        // Skip the loop if there is no callback: very short rounds may end by the million.
        if (ended < completedRounds || roundEnded == null) completedRounds = ended;
        while (completedRounds < ended && IsAlive)
        {
            completedRounds++;
            Raise(roundEnded);
        }
    }

    private int CountRoundsUntil(double seconds)
    {
        if (seconds < 0) return 0;
        if (Rounds > 0 && seconds >= TotalSecondsWithDelay - DelaySeconds) return Rounds;
        return Seconds > 0 ? (int)(seconds / Seconds) : completedRounds + 1;
    }

    private void Finish()
    {
        hasFinished = true;
        Raise(completed);
        // A callback may have restarted the tween.
        if (!IsInGroup && hasFinished) Dispose();
    }
}
