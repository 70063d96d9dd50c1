using System.Runtime.InteropServices;

namespace Tessaroon.Engine;

/// <summary>Existing objects in order of creation, for the world's indexes.</summary>
internal sealed class AgeList<T> where T : EngineObject
{
    private readonly List<T> things = [];

    /// <summary>The oldest first.</summary>
    public ReadOnlySpan<T> Things => CollectionsMarshal.AsSpan(things);

    public void Add(T thing)
    {
        int place = PlaceOf(thing.Id);
        if (place == things.Count || things[place] != thing) things.Insert(place, thing);
    }

    public void Remove(T thing)
    {
        int place = PlaceOf(thing.Id);
        if (place < things.Count && things[place] == thing) things.RemoveAt(place);
    }

    /// <summary>
    /// The index at which an object is or belongs. Checks the end first, because most objects that are added or removed are the
    /// youngest.
    /// </summary>
    private int PlaceOf(int id)
    {
        int low = 0, high = things.Count;
        if (high > 0 && things[high - 1].Id <= id) return things[high - 1].Id == id ? high - 1 : high;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (things[middle].Id < id) low = middle + 1;
            else high = middle;
        }
        return low;
    }
}
