namespace Tessaroon;

/// <summary>
/// Counts changes that make events differ from their copies, in all levels together. While the count stays the same, long lists
/// of events needn't be compared with their copies one by one. Moving an event to another tile doesn't count.
/// </summary>
public static class EventChanges
{
    private static long count;

    public static long Count => Interlocked.Read(ref count);

    internal static void Add() => Interlocked.Increment(ref count);
}
