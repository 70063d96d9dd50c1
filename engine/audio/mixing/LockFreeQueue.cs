namespace Tessaroon.Engine;

/// <summary>A lock-free ring buffer between two threads: one writes, one reads, and neither ever waits for the other.</summary>
internal sealed class LockFreeQueue<T>(int capacity)
{
    private readonly T[] items = new T[capacity];
    private long writtenCount, readCount;

    /// <summary>False when it is full.</summary>
    public bool TryWrite(in T item)
    {
        long position = writtenCount;
        if (position - Volatile.Read(ref readCount) >= items.Length) return false;
        items[position % items.Length] = item;
        Volatile.Write(ref writtenCount, position + 1);
        return true;
    }

    public bool TryRead(out T item)
    {
        long position = readCount;
        if (position >= Volatile.Read(ref writtenCount))
        {
            item = default!;
            return false;
        }
        item = items[position % items.Length];
        items[position % items.Length] = default!;
        Volatile.Write(ref readCount, position + 1);
        return true;
    }
}
