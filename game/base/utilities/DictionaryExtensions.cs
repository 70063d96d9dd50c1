namespace Tessaroon;

/// <summary>Typed reading of the dictionaries that files decode to.</summary>
public static class DictionaryExtensions
{
    /// <summary>The stored value must be of exactly the asked kind; a missing key gives the default.</summary>
    public static bool TryGetValueAs<K, V, A>(
        this IReadOnlyDictionary<K, V> dictionary, K key, out A value, A defaultValue = default!)
    {
        bool isThere = dictionary.TryGetValue(key, out V? stored);
        value = isThere ? (A)(object)stored! : defaultValue;
        return isThere;
    }
}
