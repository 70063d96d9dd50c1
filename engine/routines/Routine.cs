using System.Collections;

namespace Tessaroon.Engine;

/// <summary>
/// Work that runs over several frames: an iterator that yields what it waits for. Yield null for the next frame,
/// a <see cref="Wait"/>, or another routine. <c>finally</c> blocks run however it ends.
/// </summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> steps = new();

    internal Routine(Component owner, IEnumerator first)
    {
        Owner = owner;
        steps.Push(first);
    }

    internal Component Owner { get; }
    internal Wait? WaitingFor { get; private set; }
    internal int YieldedInFrame { get; private set; }

    public bool IsDone { get; private set; }

    /// <summary>The last yielded value, through which a routine can return a result.</summary>
    public object? Result { get; private set; }

    /// <summary>Ends the routine where it is.</summary>
    public void Stop()
    {
        if (IsDone) return;
        IsDone = true;
        while (steps.TryPop(out IEnumerator? step)) (step as IDisposable)?.Dispose();
    }

    /// <summary>Runs the routine to its next wait. Nested iterators run as part of it.</summary>
    internal void Advance()
    {
        WaitingFor = null;
        try
        {
            while (!IsDone && steps.TryPeek(out IEnumerator? step))
            {
                if (!step.MoveNext())
                {
                    if (IsDone) return;
                    steps.Pop();
                    (step as IDisposable)?.Dispose();
                    continue;
                }
                Result = step.Current;
                if (Result is IEnumerator inner) steps.Push(inner);
                else
                {
                    YieldedInFrame = Time.Frame;
                    WaitingFor = Result as Wait ?? (Result is Routine other ? Wait.For(other) : Wait.NextFrame);
                    return;
                }
            }
            IsDone = true;
        }
        catch (Exception error)
        {
            Log.Exception(error, Owner);
            Stop();
        }
    }
}
