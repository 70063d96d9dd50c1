using System.Runtime.CompilerServices;

namespace Tessaroon;

/// <summary>
/// A saved value, declared once by <see cref="Persistence"/>: its key, where it is stored, and how it is merged with a copy from
/// the cloud. A "*" in the key stands for the world, level or panel that the value belongs to.
/// </summary>
internal abstract class SavedValue
{
    private static readonly List<SavedValue> all = [];

    protected SavedValue(string key, SavePlace place, CloudRule cloudRule)
    {
        (Key, Place, CloudRule) = (key, place, cloudRule);
        all.Add(this);
    }

    public static IReadOnlyList<SavedValue> All => all;

    public string Key { get; }
    public SavePlace Place { get; }
    public CloudRule CloudRule { get; }
    public bool HasName => Key.Contains('*');

    /// <summary>Whether a key found in a file belongs to this value.</summary>
    public bool Owns(string key) => HasName ? key.StartsWith(Key[..Key.IndexOf('*')], StringComparison.Ordinal) : key == Key;

    public abstract void Merge(PlayerPrefsJson cloud, string name, bool isFirst);
}

/// <summary>A saved number, string, boolean or enum value. Enum values are saved as numbers.</summary>
internal sealed class SavedValue<T>(
    string key, T usual = default!, SavePlace place = SavePlace.General, CloudRule cloudRule = CloudRule.None)
    : SavedValue(key, place, cloudRule)
{
    private static readonly T[] choices = typeof(T).IsEnum ? (T[])Enum.GetValues(typeof(T)) : [];

    public T Value { get => this[""]; set => this[""] = value; }

    /// <summary>Whether the player or the game has set the value.</summary>
    public bool IsSet => Place == SavePlace.Device ? KeyValueStore.Has(Key) : Store.HasKey(Key);

    private PlayerPrefsJson Store => Place == SavePlace.CustomLevels ? Persistence.customPrefs : Persistence.generalPrefs;

    public T this[string name]
    {
        get => Read(Store, KeyFor(name), usual);
        set => Store.Set(KeyFor(name), typeof(T).IsEnum ? Unsafe.As<T, int>(ref value) : value);
    }

    /// <summary>
    /// The saved value, or else the given one, for example if the default is only known while the game is running.
    /// </summary>
    public T Or(T other) => Read(Store, Key, other);

    public T In(PlayerPrefsJson store, string name) => Read(store, KeyFor(name), usual);

    public void Forget() => Store.RemoveKey(Key);

    /// <summary>Values that are missing in the cloud's copy don't change.</summary>
    public override void Merge(PlayerPrefsJson cloud, string name, bool isFirst)
    {
        T ours = this[name], theirs = Read(cloud, KeyFor(name), ours);
        int order = Comparer<T>.Default.Compare(theirs, ours);
        bool wins = CloudRule switch
        {
            CloudRule.LargerWins => order > 0,
            CloudRule.SmallerWins => order < 0,
            CloudRule.TakenOnce => isFirst && order != 0,
            _ => false,
        };
        if (wins) this[name] = theirs;
    }

    private string KeyFor(string name) => name.Length == 0 ? Key : Key.Replace("*", name);

    private static T Read(PlayerPrefsJson store, string key, T usual)
    {
        if (typeof(T) == typeof(bool)) return (T)(object)store.GetBool(key, (bool)(object)usual!);
        if (typeof(T) == typeof(float)) return (T)(object)store.GetFloat(key, (float)(object)usual!);
        if (typeof(T) == typeof(string)) return (T)(object)store.GetString(key, (string)(object)usual!);
        int number = store.GetInt(key, Unsafe.As<T, int>(ref usual));
        T value = Unsafe.As<int, T>(ref number);
        // If the saved choice no longer exists, return the default.
        return !typeof(T).IsEnum || Array.IndexOf(choices, value) >= 0 ? value : usual;
    }
}
