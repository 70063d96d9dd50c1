namespace Tessaroon;

/// <summary>
/// Reads values from the file of a phone menu's map. Most invalid values stop the loading with an exception, so that no
/// incomplete map is shown.
/// </summary>
internal static class MapEntries
{
    public static T GetRequired<T>(this Dictionary<string, object?> entry, string name) =>
        entry.ContainsKey(name) ? entry.GetOptional<T>(name, default!) : throw new FormatException($"The map lacks \"{name}\"");

    /// <summary>Numbers must be written as their type: 4.0 isn't accepted as an int, nor 4 as a float.</summary>
    public static T GetOptional<T>(this Dictionary<string, object?> entry, string name, T defaultValue) =>
        !entry.TryGetValue(name, out object? value) ? defaultValue
        : value is T read ? read
        : throw new FormatException($"\"{name}\" of the map is no {typeof(T).Name}");

    public static IEnumerable<Dictionary<string, object?>> GetEntries(this Dictionary<string, object?> entry, string name) =>
        entry.GetRequired<List<object?>>(name).Select(each => each as Dictionary<string, object?>
            ?? throw new FormatException($"\"{name}\" of the map holds something else than objects"));

    /// <summary>Null if there is no such list. Entries that aren't texts are skipped.</summary>
    public static string[]? GetTexts(this Dictionary<string, object?> entry, string name) =>
        entry.GetOptional<List<object?>?>(name, null)?.OfType<string>().ToArray();
}
