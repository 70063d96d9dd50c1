using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Tessaroon;

/// <summary>
/// A value for each property of an event, in the order in which they are saved. Copies share their values until one of them
/// changes, so that undo steps of a large level take hardly any memory.
/// </summary>
public sealed class PropertyMap<T> : IReadOnlyDictionary<string, T>
{
    private PropertyKeys keys;
    private T[] values;
    private bool isShared;

    public PropertyMap() : this(PropertyKeys.None, []) { }

    /// <summary>Uses the array itself, not a copy.</summary>
    internal PropertyMap(PropertyKeys keys, T[] values)
    {
        this.keys = keys;
        this.values = values;
    }

    public int Count => keys.Count;
    public IEnumerable<string> Keys => keys.Names;
    public IEnumerable<T> Values => values;

    public T this[string key]
    {
        get => TryGetValue(key, out T? value) ? value : throw new KeyNotFoundException($"There is no property \"{key}\"");
        set
        {
            int index = keys.IndexOf(key);
            if (index < 0) Add(key, value);
            else GetWritableValues()[index] = value;
        }
    }

    public bool ContainsKey(string key) => keys.IndexOf(key) >= 0;

    public bool TryGetValue(string key, [MaybeNullWhen(false)] out T value)
    {
        int index = keys.IndexOf(key);
        value = index < 0 ? default : values[index];
        return index >= 0;
    }

    public void Add(string key, T value)
    {
        keys = keys.With(key);
        values = [.. values, value];
        DetachFromCopies();
    }

    public bool Remove(string key)
    {
        int index = keys.IndexOf(key);
        if (index < 0) return false;
        keys = keys.Without(index);
        values = [.. values[..index], .. values[(index + 1)..]];
        DetachFromCopies();
        return true;
    }

    public PropertyMap<T> Copy()
    {
        isShared = true;
        return new PropertyMap<T>(keys, values) { isShared = true };
    }

    /// <summary>Whether the maps are copies of each other or of the same map, and neither has changed since.</summary>
    public bool SharesStorageWith(PropertyMap<T> other) => ReferenceEquals(values, other.values) && ReferenceEquals(keys, other.keys);

    /// <summary>The map may be changed during the iteration.</summary>
    public IEnumerator<KeyValuePair<string, T>> GetEnumerator()
    {
        (PropertyKeys keysNow, T[] valuesNow) = (keys, values);
        for (int i = 0; i < valuesNow.Length; i++) yield return new KeyValuePair<string, T>(keysNow[i], valuesNow[i]);
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private T[] GetWritableValues()
    {
        if (isShared) values = (T[])values.Clone();
        DetachFromCopies();
        return values;
    }

    private void DetachFromCopies()
    {
        if (isShared) EventChanges.Add();
        isShared = false;
    }
}
