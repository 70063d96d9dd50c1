using System.Collections;

namespace Tessaroon;

/// <summary>
/// What an event knows of each property, in the order of the file. Copies share their entries until one of them changes,
/// so that an undo state of a large level costs next to nothing.
/// </summary>
public sealed class PropertyMap<T> : IReadOnlyDictionary<string, T>
{
    private OrderedDictionary<string, T> entries;
    private bool isShared;

    public PropertyMap(int capacity = 0) => entries = new OrderedDictionary<string, T>(capacity);

    private PropertyMap(OrderedDictionary<string, T> shared)
    {
        entries = shared;
        isShared = true;
    }

    public int Count => entries.Count;
    public IEnumerable<string> Keys => entries.Keys;
    public IEnumerable<T> Values => entries.Values;

    public T this[string key]
    {
        get => entries[key];
        set => OwnEntries()[key] = value;
    }

    public bool ContainsKey(string key) => entries.ContainsKey(key);

    public bool TryGetValue(string key, [System.Diagnostics.CodeAnalysis.MaybeNullWhen(false)] out T value) =>
        entries.TryGetValue(key, out value);

    public void Add(string key, T value) => OwnEntries().Add(key, value);

    public bool Remove(string key) => entries.ContainsKey(key) && OwnEntries().Remove(key);

    public PropertyMap<T> Copy()
    {
        isShared = true;
        return new PropertyMap<T>(entries);
    }

    public OrderedDictionary<string, T>.Enumerator GetEnumerator() => entries.GetEnumerator();

    IEnumerator<KeyValuePair<string, T>> IEnumerable<KeyValuePair<string, T>>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private OrderedDictionary<string, T> OwnEntries()
    {
        if (!isShared) return entries;
        isShared = false;
        return entries = new OrderedDictionary<string, T>(entries);
    }
}
