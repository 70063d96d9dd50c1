namespace Tessaroon.Engine;

/// <summary>What a routine may yield. None of them ends in the frame that yielded it.</summary>
public abstract class Wait
{
    private protected Wait() { }

    internal virtual bool IsAtEndOfFrame => false;
    internal abstract bool IsOver { get; }

    public static Wait NextFrame { get; } = Until(static () => true);

    /// <summary>Until everything of this frame has been drawn.</summary>
    public static Wait EndOfFrame { get; } = new Condition(static () => true, atEndOfFrame: true);

    /// <summary>Seconds of game time, which stands still in a pause.</summary>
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

    /// <summary>Asks once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new Condition(condition);

    public static Wait For(Routine routine) => Until(() => routine.IsDone);

    /// <summary>
    /// Set while the clock is virtual: work on other threads then takes none of its time, so that a run does not depend on how
    /// fast the machine is.
    /// </summary>
    internal static bool TasksTakeNoTime { get; set; }

    /// <summary>Work on another thread; an error in it is thrown where the routine goes on.</summary>
    public static Wait For(Task task) => Until(() =>
    {
        if (!task.IsCompleted && !TasksTakeNoTime) return false;
        task.GetAwaiter().GetResult();
        return true;
    });

    private sealed class Condition(Func<bool> isOver, bool atEndOfFrame = false) : Wait
    {
        internal override bool IsAtEndOfFrame => atEndOfFrame;
        internal override bool IsOver => isOver();
    }
}
