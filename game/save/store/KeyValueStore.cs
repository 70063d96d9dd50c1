namespace Tessaroon;

/// <summary>
/// Values that only belong to this device, such as volumes, the language and the last used folder. They have their own file in
/// the data folder, which is written with every save and when the game ends.
/// </summary>
public static class KeyValueStore
{
    private const string FileName = "preferences.json";

    private static readonly BackgroundTextFile file = new();
    private static Dictionary<string, object?>? values;
    /// <summary>Whether the file couldn't be read or, if it was damaged, put aside. Saving doesn't replace it then.</summary>
    private static bool isUnreadable;

    private static Dictionary<string, object?> Values => values ??= Read();
    internal static string FilePath => Path.Combine(AppFolders.Data, FileName);

    public static bool Has(string key) => Values.ContainsKey(key);

    public static void Delete(string key) => Values.Remove(key);

    public static int GetInt(string key, int defaultValue = 0) =>
        Values.GetValueOrDefault(key) is int value ? value : defaultValue;
    public static string GetString(string key, string defaultValue = "") =>
        Values.GetValueOrDefault(key) as string ?? defaultValue;

    public static float GetFloat(string key, float defaultValue = 0) =>
        Values.GetValueOrDefault(key) switch { float value => value, int whole => whole, _ => defaultValue };

    public static void SetInt(string key, int value) => Set(key, value);
    public static void SetFloat(string key, float value) => Set(key, value);
    public static void SetString(string key, string value) => Set(key, value);

    /// <summary>Stores numbers, strings and booleans, which become 1 or 0. Ignores other values.</summary>
    internal static void Set(string key, object? value)
    {
        if (value is bool flag) value = flag ? 1 : 0;
        if (value is int or float or string) Values[key] = value;
    }

    public static void Save() => BeginSaving().GetAwaiter().GetResult();

    internal static Task BeginSaving() =>
        values is { Count: > 0 } && !isUnreadable ? file.Write(FilePath, Json.Write(values)) : Task.CompletedTask;

    /// <summary>Reads the file again on the next access.</summary>
    internal static void Unload() => values = null;

    private static Dictionary<string, object?> Read()
    {
        isUnreadable = false;
        try
        {
            if (!File.Exists(FilePath)) return [];
            string text = File.ReadAllText(FilePath);
            if (!SafeFile.ContainsNulls(text) && Json.ParseObject(text) is { } read) return read;
            string aside = SafeFile.PathForDamagedFile(FilePath);
            if (RunningCopy.IsFirst) File.Move(FilePath, aside);
            Log.Warning($"\"{FilePath}\" is damaged; its settings are reset, and it is kept as \"{aside}\"");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            isUnreadable = true;
            Log.Warning($"\"{FilePath}\" cannot be read: the default settings are used, and changes are not saved: {error.Message}");
        }
        return [];
    }
}
