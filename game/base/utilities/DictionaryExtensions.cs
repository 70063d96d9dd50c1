namespace Tessaroon;

public static class DictionaryExtensions
{
    /// <summary>Returns false and the default value if the key is missing or its value has another type.</summary>
    public static bool TryGetValueAs<K, V, A>(this IReadOnlyDictionary<K, V> dictionary, K key, out A value, A defaultValue)
    {
        bool isThere = dictionary.TryGetValue(key, out V? stored) & stored is A;
        value = isThere ? (A)(object)stored! : defaultValue;
        return isThere;
    }
}
