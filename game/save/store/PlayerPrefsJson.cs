using System.Text;

namespace Tessaroon;

/// <summary>
/// One save file as a dictionary of plain values. Only <see cref="Persistence"/> knows what the keys mean. A selection
/// stands for several files at once: it only takes changes (<see cref="deltaDict"/>) and brings them into all of them.
/// </summary>
public sealed partial class PlayerPrefsJson
{
    /// <summary>UTF-8 with a byte-order mark.</summary>
    public static readonly Encoding DefaultLevelEncoding = QelFile.NonSwitchDefaultEncoding;

    public static readonly SaveFileType[] AllSaveFileTypes = Enum.GetValues<SaveFileType>();

    /// <summary>Keys that belong to the device and live in <see cref="KeyValueStore"/> instead.</summary>
    public static HashSet<string> nonSyncedKeys = [];

    private static readonly Dictionary<SaveFileType, PlayerPrefsJson> saveFiles = [];

    private readonly Dictionary<string, object?> dict;
    private readonly Dictionary<SaveFileType, Dictionary<string, object?>> selectedDicts = [];

    public PlayerPrefsJson(SaveFileType fileType, Dictionary<string, object?>? dict = null)
    {
        this.fileType = fileType;
        this.dict = dict ?? [];
    }

    private PlayerPrefsJson(SaveFileType[] fileTypes) : this(fileTypes[0])
    {
        foreach (SaveFileType type in fileTypes) selectedDicts[type] = Select(type).dict;
    }

    public SaveFileType fileType { get; }
    public DeltaDictionary<string, object?> deltaDict { get; } = new();
    public bool IsMultiselectInstance => selectedDicts.Count > 0;

    public static PlayerPrefsJson Select(SaveFileType fileType) =>
        saveFiles.TryGetValue(fileType, out PlayerPrefsJson? store) ? store : CreateSaveFile(fileType);

    public static PlayerPrefsJson SelectAll() => SelectMany(AllSaveFileTypes);
    public static PlayerPrefsJson SelectMany(params SaveFileType[] fileTypes) => new(fileTypes);

    public static PlayerPrefsJson CreateSaveFile(SaveFileType fileType)
    {
        var store = new PlayerPrefsJson(fileType);
        AddSaveFile(fileType, store);
        return store;
    }

    /// <summary>The first store of a type stays.</summary>
    public static void AddSaveFile(SaveFileType fileType, PlayerPrefsJson store) => saveFiles.TryAdd(fileType, store);

    internal static void ForgetAll() => saveFiles.Clear();

    public bool HasKey(string key) => dict.ContainsKey(key);

    /// <summary>Takes 138.0 too, as some programs write whole numbers.</summary>
    public int GetInt(string key, int defaultValue = 0)
    {
        if (IsOnDevice(key)) return KeyValueStore.GetInt(key, defaultValue);
        return dict.GetValueOrDefault(key) switch
        {
            int number => number,
            float number when number == MathF.Truncate(number) && MathF.Abs(number) < int.MaxValue => (int)number,
            _ => defaultValue,
        };
    }

    public bool GetBool(string key, bool defaultValue = false) =>
        IsOnDevice(key) ? KeyValueStore.GetInt(key, defaultValue ? 1 : 0) == 1 : Get(key, defaultValue);

    public string GetString(string key, string defaultValue = "") =>
        IsOnDevice(key) ? KeyValueStore.GetString(key, defaultValue) : Get(key, defaultValue);

    /// <summary>Takes whole numbers too: a float without a fraction is stored as one.</summary>
    public float GetFloat(string key, float defaultValue = 0)
    {
        if (IsOnDevice(key)) return KeyValueStore.GetFloat(key, defaultValue);
        return dict.GetValueOrDefault(key, defaultValue) switch
        {
            float number => number,
            int number => number,
            bool flag => flag ? 1 : 0,
            null => 0,
            _ => defaultValue,
        };
    }

    /// <summary>The stored list itself; null when the key holds something else.</summary>
    public List<object?>? GetList(string key) => GetStored<List<object?>>(key);

    /// <summary>The stored dictionary itself; null when the key holds something else.</summary>
    public Dictionary<string, object?>? GetDict(string key) => GetStored<Dictionary<string, object?>>(key);

    /// <summary>A missing value, or one of another kind, gives the default.</summary>
    public T Get<T>(string key, T defaultValue)
    {
        dict.TryGetValueAs(key, out T value, defaultValue);
        return value;
    }

    public void SetInt(string key, int value) => Set(key, value);
    public void SetBool(string key, bool value) => Set(key, value);
    public void SetString(string key, string value) => Set(key, value);
    public void SetFloat(string key, float value) => Set(key, value);
    public void SetList(string key, List<object?> value) => Set(key, value);
    public void SetDict(string key, Dictionary<string, object?> value) => Set(key, value);

    public void Set(string key, object? value)
    {
        if (IsMultiselectInstance) return;
        if (IsOnDevice(key)) KeyValueStore.Set(key, value);
        else dict[key] = value;
    }

    public void RemoveKey(string key) => dict.Remove(key);

    public void CopyKey(string key, PlayerPrefsJson other) => other.dict[key] = dict[key];

    public IReadOnlyCollection<string> Keys => dict.Keys;

    public void ApplyDeltaDict() => deltaDict.Apply(selectedDicts.Values);

    private bool IsOnDevice(string key) => !IsMultiselectInstance && nonSyncedKeys.Contains(key);

    private T? GetStored<T>(string key) where T : class, new() => dict.TryGetValue(key, out object? value) ? value as T : new T();
}
