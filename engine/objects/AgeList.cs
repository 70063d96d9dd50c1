using System.Runtime.InteropServices;

namespace Tessaroon.Engine;

/// <summary>Existing objects in order of creation, for the world's indexes.</summary>
internal sealed class AgeList<T> where T : EngineObject
{
    private readonly List<T> items = [];

    /// <summary>The oldest first.</summary>
    public ReadOnlySpan<T> Items => CollectionsMarshal.AsSpan(items);

    public void Add(T item)
    {
        int index = FindInsertionIndex(item.Id);
        if (index == items.Count || items[index] != item) items.Insert(index, item);
    }

    public void Remove(T item)
    {
        int index = FindInsertionIndex(item.Id);
        if (index < items.Count && items[index] == item) items.RemoveAt(index);
    }

    /// <summary>
    /// The index at which an object is or belongs. Checks the end first, because most objects that are added or removed are the
    /// youngest.
    /// </summary>
    private int FindInsertionIndex(int id)
    {
        int low = 0, high = items.Count;
        if (high > 0 && items[high - 1].Id <= id) return items[high - 1].Id == id ? high - 1 : high;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (items[middle].Id < id) low = middle + 1;
            else high = middle;
        }
        return low;
    }
}
