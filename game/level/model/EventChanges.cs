namespace Tessaroon;

/// <summary>
/// Counts the changes to what events say, of all levels together: while the number stands, a long list of events need not be
/// compared one by one. Tiles on which events sit do not count.
/// </summary>
public static class EventChanges
{
    private static long count;

    public static long Count => Interlocked.Read(ref count);

    internal static void Add() => Interlocked.Increment(ref count);
}
