namespace Tessaroon;

/// <summary>
/// Settings of this device alone, apart from the save files: volumes, the language, where files were last opened.
/// </summary>
public static class KeyValueStore
{
    private static readonly Dictionary<string, object> values = [];

    public static bool Has(string key) => values.ContainsKey(key);
    public static void Delete(string key) => values.Remove(key);

    public static int GetInt(string key, int defaultValue = 0) => Get(key, defaultValue);
    public static float GetFloat(string key, float defaultValue = 0) => Get(key, defaultValue);
    public static string GetString(string key, string defaultValue = "") => Get(key, defaultValue);

    public static void SetInt(string key, int value) => values[key] = value;
    public static void SetFloat(string key, float value) => values[key] = value;
    public static void SetString(string key, string value) => values[key] = value;

    /// <summary>Writes what has changed.</summary>
    public static void Save() { } // declared only

    private static T Get<T>(string key, T defaultValue) => values.TryGetValue(key, out object? value) && value is T typed ? typed : defaultValue;
}
