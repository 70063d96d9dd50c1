namespace Tessaroon;

/// <summary>
/// Reads values from the file of a phone menu's map. Most invalid values stop the loading with an exception, so that no
/// incomplete map is shown.
/// </summary>
internal static class MapEntries
{
    public static T Required<T>(this Dictionary<string, object?> entry, string name) =>
        entry.ContainsKey(name) ? entry.Optional<T>(name, default!) : throw new FormatException($"The map lacks \"{name}\"");

    /// <summary>Numbers must be written as their type: 4.0 isn't accepted as an int, nor 4 as a float.</summary>
    public static T Optional<T>(this Dictionary<string, object?> entry, string name, T usual) =>
        !entry.TryGetValue(name, out object? value) ? usual
        : value is T read ? read
        : throw new FormatException($"\"{name}\" of the map is no {typeof(T).Name}");

    public static IEnumerable<Dictionary<string, object?>> Entries(this Dictionary<string, object?> entry, string name) =>
        entry.Required<List<object?>>(name).Select(each => each as Dictionary<string, object?>
            ?? throw new FormatException($"\"{name}\" of the map holds something else than objects"));

    /// <summary>Null if there is no such list. Entries that aren't texts are skipped.</summary>
    public static string[]? Texts(this Dictionary<string, object?> entry, string name) =>
        entry.Optional<List<object?>?>(name, null)?.OfType<string>().ToArray();
}
