using System.Runtime.CompilerServices;

namespace Tessaroon;

/// <summary>
/// A saved value, declared once by <see cref="Persistence"/>: its key, where it is stored, and how it is merged with a copy from
/// the cloud. A "*" in the key stands for the world, level or panel that the value belongs to.
/// </summary>
internal abstract class SavedValue
{
    private static readonly List<SavedValue> all = [];

    protected SavedValue(string key, SaveLocation location, CloudMergeRule cloudRule)
    {
        Key = key;
        Location = location;
        CloudRule = cloudRule;
        all.Add(this);
    }

    public static IReadOnlyList<SavedValue> All => all;

    public string Key { get; }
    public SaveLocation Location { get; }
    public CloudMergeRule CloudRule { get; }
    public bool HasPlaceholder => Key.Contains('*');

    /// <summary>Whether a key found in a file belongs to this value.</summary>
    public bool MatchesKey(string key) => HasPlaceholder ? key.StartsWith(Key[..Key.IndexOf('*')], StringComparison.Ordinal) : key == Key;

    public abstract void Merge(PlayerPrefsJson cloud, string name, bool isFirst);
}

/// <summary>A saved number, string, boolean or enum value. Enum values are saved as numbers.</summary>
internal sealed class SavedValue<T>(
    string key, T defaultValue = default!, SaveLocation location = SaveLocation.General, CloudMergeRule cloudRule = CloudMergeRule.None)
    : SavedValue(key, location, cloudRule)
{
    private static readonly T[] choices = typeof(T).IsEnum ? (T[])Enum.GetValues(typeof(T)) : [];

    public T Value { get => this[""]; set => this[""] = value; }

    /// <summary>Whether the player or the game has set the value.</summary>
    public bool IsSet => Location == SaveLocation.Device ? KeyValueStore.Has(Key) : Store.HasKey(Key);

    private PlayerPrefsJson Store => Location == SaveLocation.CustomLevels ? Persistence.customPrefs : Persistence.generalPrefs;

    public T this[string name]
    {
        get => Read(Store, KeyFor(name), defaultValue);
        set => Store.Set(KeyFor(name), typeof(T).IsEnum ? Unsafe.As<T, int>(ref value) : value);
    }

    /// <summary>
    /// The saved value, or else the given one, for example if the default is only known while the game is running.
    /// </summary>
    public T ValueOr(T fallback) => Read(Store, Key, fallback);

    public T ReadFrom(PlayerPrefsJson store, string name) => Read(store, KeyFor(name), defaultValue);

    public void Delete() => Store.RemoveKey(Key);

    /// <summary>Values that are missing in the cloud's copy don't change.</summary>
    public override void Merge(PlayerPrefsJson cloud, string name, bool isFirst)
    {
        T ours = this[name], theirs = Read(cloud, KeyFor(name), ours);
        int order = Comparer<T>.Default.Compare(theirs, ours);
        bool wins = CloudRule switch
        {
            CloudMergeRule.LargerWins => order > 0,
            CloudMergeRule.SmallerWins => order < 0,
            CloudMergeRule.CloudWinsOnce => isFirst && order != 0,
            _ => false,
        };
        if (wins) this[name] = theirs;
    }

    private string KeyFor(string name) => name.Length == 0 ? Key : Key.Replace("*", name);

    private static T Read(PlayerPrefsJson store, string key, T defaultValue)
    {
        if (typeof(T) == typeof(bool)) return (T)(object)store.GetBool(key, (bool)(object)defaultValue!);
        if (typeof(T) == typeof(float)) return (T)(object)store.GetFloat(key, (float)(object)defaultValue!);
        if (typeof(T) == typeof(string)) return (T)(object)store.GetString(key, (string)(object)defaultValue!);
        int number = store.GetInt(key, Unsafe.As<T, int>(ref defaultValue));
        T value = Unsafe.As<int, T>(ref number);
        // If the saved choice no longer exists, return the default.
        return !typeof(T).IsEnum || Array.IndexOf(choices, value) >= 0 ? value : defaultValue;
    }
}
