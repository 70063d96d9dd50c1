using System.Text;

namespace Tessaroon;

/// <summary>One save file as a dictionary of plain values. Only <see cref="Persistence"/> knows what the keys mean.</summary>
public sealed partial class PlayerPrefsJson
{
    public static readonly Encoding DefaultLevelEncoding = new UTF8Encoding(encoderShouldEmitUTF8Identifier: true);

    /// <summary>Keys that belong to the device and live in <see cref="KeyValueStore"/> instead.</summary>
    public static HashSet<string> nonSyncedKeys = [];

    private static readonly Dictionary<SaveFileType, PlayerPrefsJson> saveFiles = [];

    private readonly Dictionary<string, object?> dict;

    public PlayerPrefsJson(SaveFileType fileType, Dictionary<string, object?>? dict = null)
    {
        this.fileType = fileType;
        this.dict = dict ?? [];
    }

    public SaveFileType fileType { get; }

    public static PlayerPrefsJson Select(SaveFileType fileType) =>
        saveFiles.TryGetValue(fileType, out PlayerPrefsJson? store) ? store : saveFiles[fileType] = new PlayerPrefsJson(fileType);

    public int GetInt(string key, int defaultValue = 0) => Get(key, defaultValue);
    public bool GetBool(string key, bool defaultValue = false) => Get(key, defaultValue);
    public string GetString(string key, string defaultValue = "") => Get(key, defaultValue);
    public float GetFloat(string key, float defaultValue = 0) => Get(key, defaultValue); // declared only
    public List<object?>? GetList(string key) => Get<List<object?>>(key, []);
    public Dictionary<string, object?>? GetDict(string key) => Get<Dictionary<string, object?>>(key, []);

    /// <summary>A missing value, or one of another kind, gives the default.</summary>
    public T Get<T>(string key, T defaultValue) => dict.TryGetValue(key, out object? value) && value is T typed ? typed : defaultValue;

    public void SetInt(string key, int value) => Set(key, value);
    public void SetBool(string key, bool value) => Set(key, value);
    public void SetString(string key, string value) => Set(key, value);
    public void SetFloat(string key, float value) => Set(key, value);
    public void SetList(string key, List<object?> value) => Set(key, value);
    public void SetDict(string key, Dictionary<string, object?> value) => Set(key, value);
    public void Set<T>(string key, T value) => dict[key] = value;
    public void RemoveKey(string key) => dict.Remove(key);

    /// <summary>Writes the file at once.</summary>
    public void Save() { } // declared only
}
