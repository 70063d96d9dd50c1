namespace Tessaroon;

/// <summary>Reads the members of a phone menu's map. A wrong one ends the loading, so that no half of a map is shown.</summary>
internal static class MapEntries
{
    public static T Required<T>(this Dictionary<string, object?> entry, string name) =>
        entry.ContainsKey(name) ? entry.Optional<T>(name, default!) : throw new FormatException($"The map lacks \"{name}\"");

    /// <summary>Numbers count only as they are written: 4.0 is no whole number, and 4 is nothing else.</summary>
    public static T Optional<T>(this Dictionary<string, object?> entry, string name, T usual) =>
        !entry.TryGetValue(name, out object? value) ? usual
        : value is T read ? read
        : throw new FormatException($"\"{name}\" of the map is no {typeof(T).Name}");

    public static IEnumerable<Dictionary<string, object?>> Entries(this Dictionary<string, object?> entry, string name) =>
        entry.Required<List<object?>>(name).Select(each => each as Dictionary<string, object?>
            ?? throw new FormatException($"\"{name}\" of the map holds something else than objects"));

    /// <summary>Null when there is no such list; what is no text is left out.</summary>
    public static string[]? Texts(this Dictionary<string, object?> entry, string name) =>
        entry.Optional<List<object?>?>(name, null)?.OfType<string>().ToArray();
}
