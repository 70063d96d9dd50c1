/*
 * Start runs a routine up to its first wait and keeps it only if it is unfinished. Run then
 * resumes the kept ones whose wait is over, separately for ordinary and end-of-frame waits.
 */
namespace Tessaroon.Engine;

/// <summary>Resumes the running routines in the order they were started.</summary>
internal sealed class RoutineRunner
{
    private readonly List<Routine> running = [];

    public Routine Start(Component owner, System.Collections.IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        routine.Advance();
        if (!routine.IsDone) running.Add(routine);
        return routine;
    }

    public void Run(bool atEndOfFrame)
    {
        // Routines that a resumed one starts are appended behind this count, so they wait for the
        // next call.
        for (int i = 0, count = running.Count; i < count; i++)
        {
            Routine routine = running[i];
            if (routine.Owner.IsDestroyed) routine.Stop();
            if (routine.IsDone || routine.WaitingFor is not { } wait || wait.IsAtEndOfFrame != atEndOfFrame) continue;
            // NextFrame's condition is true at once, so only this check holds it back until the
            // next frame.
            if (!atEndOfFrame && routine.YieldedInFrame == Time.Frame) continue;
            if (IsOver(routine, wait)) routine.Advance();
        }
        if (atEndOfFrame) running.RemoveAll(static routine => routine.IsDone);
    }

    public void Clear()
    {
        foreach (Routine routine in running) routine.Stop();
        running.Clear();
    }

    /// <summary>
    /// A condition that throws stops only its own routine.
    /// </summary>
    private static bool IsOver(Routine routine, Wait wait)
    {
        try
        {
            return wait.IsOver;
        }
        catch (Exception error)
        {
            Log.Exception(error, routine.Owner);
            routine.Stop();
            return false;
        }
    }
}
