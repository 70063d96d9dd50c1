using System.Collections;

namespace Tessaroon;

/// <summary>A routine with a result: wait for <see cref="coroutine"/>, then read the last value that it yielded.</summary>
public sealed class CoroutineWithData(Component owner, IEnumerator target)
{
    public Routine coroutine { get; } = owner.StartRoutine(target);
    public object? result => coroutine.Result;
}
