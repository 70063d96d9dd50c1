namespace Tessaroon.Engine;

/// <summary>A lock-free ring buffer between two threads: one writes, one reads, and neither ever waits for the other.</summary>
internal sealed class SingleRing<T>(int capacity)
{
    private readonly T[] items = new T[capacity];
    private long written, read;

    /// <summary>False when it is full.</summary>
    public bool TryWrite(in T item)
    {
        long at = written;
        if (at - Volatile.Read(ref read) >= items.Length) return false;
        items[at % items.Length] = item;
        Volatile.Write(ref written, at + 1);
        return true;
    }

    public bool TryRead(out T item)
    {
        long at = read;
        if (at >= Volatile.Read(ref written))
        {
            item = default!;
            return false;
        }
        item = items[at % items.Length];
        items[at % items.Length] = default!;
        Volatile.Write(ref read, at + 1);
        return true;
    }
}
