namespace Tessaroon.Engine;

/// <summary>Something that a routine can yield. Only <see cref="EndOfFrame"/> can end in the frame that yielded it.</summary>
public abstract class Wait
{
    private protected Wait() { }

    internal virtual bool IsAtEndOfFrame => false;
    internal abstract bool IsOver { get; }

    public static Wait NextFrame { get; } = Until(static () => true);

    /// <summary>Waits until the drawing step of a frame is over.</summary>
    public static Wait EndOfFrame { get; } = new Condition(static () => true, atEndOfFrame: true);

    /// <summary>Waits for a number of seconds of game time, which stands still in a pause.</summary>
    public static Wait Seconds(float seconds)
    {
        double end = Time.Now + seconds;
        return Until(() => Time.Now >= end);
    }

    public static Wait RealSeconds(float seconds)
    {
        double end = Time.RealNow + seconds;
        return Until(() => Time.RealNow >= end);
    }

    /// <summary>Waits until the condition is true; it is checked once per frame.</summary>
    public static Wait Until(Func<bool> condition) => new Condition(condition);

    public static Wait For(Routine routine) => Until(() => routine.IsDone);

    /// <summary>
    /// Whether work on other threads takes no game time. Usually set on a virtual clock, so that a run doesn't depend on the
    /// machine's speed.
    /// </summary>
    internal static bool BlocksOnTasks { get; set; }

    /// <summary>Waits for work on another thread. If the work fails, its error is logged and the routine stopped.</summary>
    public static Wait For(Task task) => Until(() =>
    {
        if (!task.IsCompleted && !BlocksOnTasks) return false;
        task.GetAwaiter().GetResult();
        return true;
    });

    private sealed class Condition(Func<bool> isOver, bool atEndOfFrame = false) : Wait
    {
        internal override bool IsAtEndOfFrame => atEndOfFrame;
        internal override bool IsOver => isOver();
    }
}
