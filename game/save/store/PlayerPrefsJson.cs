using System.Text;

namespace Tessaroon;

/// <summary>
/// A save file as a dictionary of plain values. Only <see cref="Persistence"/> knows what the keys mean. An instance can also
/// select several files: it then only records changes in <see cref="deltaDict"/> and applies them to all of these files.
/// </summary>
public sealed class PlayerPrefsJson
{
    /// <summary>UTF-8 with a byte-order mark.</summary>
    public static readonly Encoding DefaultLevelEncoding = QelFile.NonSwitchDefaultEncoding;

    public static readonly SaveFileType[] AllSaveFileTypes = Enum.GetValues<SaveFileType>();

    /// <summary>Keys of values that only belong to this device. They are stored in <see cref="KeyValueStore"/> instead.</summary>
    public static HashSet<string> nonSyncedKeys = [];

    private static readonly Dictionary<SaveFileType, PlayerPrefsJson> saveFiles = [];

    private readonly Dictionary<string, object?> dict;
    private readonly Dictionary<SaveFileType, Dictionary<string, object?>> selectedDicts = [];

    public SaveFileType fileType { get; }
    public DeltaDictionary<string, object?> deltaDict { get; } = new();

    // The files: a main copy, replaced as a whole with every save, and a backup from the last start.
    private const int MinJsonLength = 10;

    public static readonly IReadOnlyDictionary<SaveFileType, string> Filenames = new Dictionary<SaveFileType, string>
    {
        [SaveFileType.General] = "data",
        [SaveFileType.CustomWorld] = "custom_data",
    };

    private readonly BackgroundTextFile file = new();

    /// <summary>
    /// Whether saving may replace the file on the disk, because its content was read or put aside, or there was none.
    /// </summary>
    private bool mayReplaceFile;

    public PlayerPrefsJson(SaveFileType fileType, Dictionary<string, object?>? dict = null)
    {
        this.fileType = fileType;
        this.dict = dict ?? [];
    }

    private PlayerPrefsJson(SaveFileType[] fileTypes) : this(fileTypes[0])
    {
        foreach (SaveFileType type in fileTypes) selectedDicts[type] = Select(type).dict;
    }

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

    /// <summary>Registers the store of a save file. If the file already has one, that one stays.</summary>
    public static void AddSaveFile(SaveFileType fileType, PlayerPrefsJson store) => saveFiles.TryAdd(fileType, store);

    internal static void UnloadAll() => saveFiles.Clear();

    public bool HasKey(string key) => dict.ContainsKey(key);

    /// <summary>In save files, also accepts 138.0, because some programs write integers like that.</summary>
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

    /// <summary>Also accepts integers, because a float without a fraction is stored as one.</summary>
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

    /// <summary>
    /// The stored list itself, not a copy. A new list if the key is missing; null if it has a value of another type.
    /// </summary>
    public List<object?>? GetList(string key) => GetOrNew<List<object?>>(key);

    /// <summary>
    /// The stored dictionary itself, not a copy. A new one if the key is missing; null if it has a value of another type.
    /// </summary>
    public Dictionary<string, object?>? GetDict(string key) => GetOrNew<Dictionary<string, object?>>(key);

    /// <summary>Returns the default if the value is missing or has another type.</summary>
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

    private T? GetOrNew<T>(string key) where T : class, new() => dict.TryGetValue(key, out object? value) ? value as T : new T();

    /// <summary>
    /// The folder "User" in the game's folder if a game store has installed the game in its library, otherwise the data folder.
    /// </summary>
    public static string GetSaveFileFolderPath()
    {
        if (!QuorBase.appIsInSteamLibrary) return AppFolders.Data;
        return Path.Combine(QuorStartup.GameFolder, "User");
    }

    public static string GetSaveFilePath(SaveFileType fileType, bool backup = false, bool corrupted = false)
    {
        string path = Path.Combine(GetSaveFileFolderPath(), Filenames[fileType] + (backup ? ".sav.old" : ".sav"));
        return corrupted ? SafeFile.PathForDamagedFile(path) : path;
    }

    public static bool SaveFileExists(SaveFileType fileType) => File.Exists(GetSaveFilePath(fileType));

    /// <summary>
    /// Reads the save file or its backup. False if it is missing or damaged; throws an exception if the system doesn't allow
    /// reading it.
    /// </summary>
    public static bool LoadFile(SaveFileType fileType, bool backup, out Dictionary<string, object?> dict)
    {
        dict = [];
        string path = GetSaveFilePath(fileType, backup);
        return File.Exists(path) && TryParse(File.ReadAllText(path, Encoding.UTF8), "save file", $"in path {path}", out dict);
    }

    /// <summary>Reads a copy that comes from the cloud.</summary>
    public static bool CreateFromBytes(byte[]? bytes, out Dictionary<string, object?> dict)
    {
        dict = [];
        return bytes is { Length: > 0 } && TryParse(Encoding.UTF8.GetString(bytes), "file", "from bytes", out dict);
    }

    /// <summary>
    /// Whether the text looks like a save: it isn't very short, contains no null characters (a sign of lost data), and has a
    /// brace among its first three characters.
    /// </summary>
    public static bool ValidateJson(string text)
    {
        if (text.Length < MinJsonLength)
        {
            Log.Warning($"PlayerPrefsJson: encoded JSON is way too short, seems corrupted: {text}");
            return false;
        }
        if (SafeFile.ContainsNulls(text))
        {
            Log.Warning("PlayerPrefsJson: part of the file was lost");
            return false;
        }
        if (text.AsSpan(0, 3).Contains('{')) return true;
        Log.Warning("PlayerPrefsJson: doesn't start with {");
        return false;
    }

    /// <summary>
    /// Puts a damaged file aside under a name with the date, unless another copy of the game is running that was started earlier.
    /// </summary>
    public static void MarkCorruptFile(SaveFileType fileType, bool backup)
    {
        string path = GetSaveFilePath(fileType, backup);
        if (RunningCopy.IsFirst && File.Exists(path)) File.Move(path, GetSaveFilePath(fileType, backup, corrupted: true));
    }

    public static void SaveAllFiles() => Task.WaitAll(BeginSavingAll());

    /// <summary>Writes the current content of all files on another thread.</summary>
    internal static Task[] BeginSavingAll() => saveFiles.Values.Select(static store => store.BeginSaving()).ToArray();

    /// <summary>Writes the file and returns when it is on the disk. Throws an exception if writing fails.</summary>
    public void Save() => BeginSaving().GetAwaiter().GetResult();

    public void SaveBackup()
    {
        if (IsMultiselectInstance || !RunningCopy.IsFirst) return;
        SafeFile.Copy(GetSaveFilePath(fileType), GetSaveFilePath(fileType, backup: true));
    }

    /// <summary>
    /// Allows saving to replace the file on the disk. Called after the file was read or put aside, or if there was none.
    /// </summary>
    internal void AllowReplacingFile() => mayReplaceFile = true;

    private Task BeginSaving()
    {
        if (IsMultiselectInstance) return Task.CompletedTask;
        if (dict.Count == 0)
        {
            Log.Warning("PlayerPrefsJson: 'dict' is empty");
            return Task.CompletedTask;
        }
        string path = GetSaveFilePath(fileType);
        mayReplaceFile |= !File.Exists(path) && !File.Exists(GetSaveFilePath(fileType, backup: true));
        if (!mayReplaceFile)
        {
            Log.Warning($"\"{path}\" could not be read at the start, so it stays as it is and nothing is saved there");
            return Task.CompletedTask;
        }
        string text = Json.Write(dict);
        return ValidateJson(text) ? file.Write(path, text) : Task.CompletedTask;
    }

    private static bool TryParse(string text, string kind, string source, out Dictionary<string, object?> dict)
    {
        dict = [];
        if (!ValidateJson(text)) return false;
        try
        {
            if (Json.Parse(text) is Dictionary<string, object?> parsed)
            {
                dict = parsed;
                return true;
            }
        }
        catch (FormatException error)
        {
            Log.Message($"There was an error deserializing {kind} {source}.\nException: {error.Message}");
        }
        Log.Message($"Deserializing save {source} is null.");
        return false;
    }
}
