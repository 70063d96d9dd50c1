namespace Tessaroon;

public static class DictionaryExtensions
{
    /// <summary>False, and the default, where the key is missing or something of another kind stands there.</summary>
    public static bool TryGetValueAs<K, V, A>(this IReadOnlyDictionary<K, V> dictionary, K key, out A value, A defaultValue)
    {
        bool isThere = dictionary.TryGetValue(key, out V? stored) & stored is A;
        value = isThere ? (A)(object)stored! : defaultValue;
        return isThere;
    }
}
