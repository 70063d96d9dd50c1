using System.Collections;

namespace Tessaroon;

/// <summary>Runs a routine and keeps the last value it yielded: wait for <see cref="coroutine"/>, then read the result.</summary>
public sealed class CoroutineWithData
{
    public readonly IEnumerator target;

    public CoroutineWithData(Component owner, IEnumerator target)
    {
        this.target = target;
        coroutine = owner.StartRoutine(target);
    }

    public Routine coroutine { get; }
    public object? result => coroutine.Result;
}
