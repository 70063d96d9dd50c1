using System.Collections;

namespace Tessaroon;

/// <summary>Work over several frames that answers: wait for <see cref="coroutine"/>, then read what it yielded last.</summary>
public sealed class CoroutineWithData(Component owner, IEnumerator target)
{
    public Routine coroutine { get; } = owner.StartRoutine(target);
    public object? result => coroutine.Result;
}
