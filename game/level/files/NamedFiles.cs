using System.Text.RegularExpressions;

namespace Tessaroon;

/// <summary>
/// Where levels name files that lie beside them: each property that is a file by its definition, and the picture of a component, whose
/// members are a text within the text. Whoever brings a level elsewhere asks here.
/// </summary>
public static partial class NamedFiles
{
    /// <summary>Before the name of a thing that the game makes itself, where others have a picture.</summary>
    public const string ReadyMade = "prefab:";
    private const string Components = "properties", ComponentPicture = "newSprite";

    /// <summary>Without dots. Players may have more kinds of them than the file windows offer.</summary>
    private static readonly HashSet<string> kinds = new(
        [
            "mp3", "wav", "ogg", "aiff", "aif", "jpeg", "jpg", "png", "gif", "bmp", "webp",
            "mp4", "avi", "mov", "wmv", "flv", "webm", "m4v", "mkv", "mpeg", "mpg", "ogv",
        ], StringComparer.OrdinalIgnoreCase);

    /// <summary>Each once.</summary>
    /// <param name="isMain">Also what shows the level in lists, which only one of a world's levels does.</param>
    public static IEnumerable<string> In(LevelData level, bool isMain = true) =>
        level.settings.Where(block => isMain || block != level.levelSettings).Concat(level.levelEvents).Concat(level.decorations)
            .Where(static evnt => evnt.info.FileProperties.Length > 0).SelectMany(In).Distinct();

    public static IEnumerable<string> In(LevelEvent evnt)
    {
        foreach (PropertyInfo property in evnt.info.FileProperties)
        {
            if (property.canBeDisabled && !evnt.IsUsed(property.name)) continue;
            string? name = evnt[property.name] as string;
            if (property.type != PropertyType.File) name = MembersIn(name)?.GetValueOrDefault(ComponentPicture) as string;
            if (!string.IsNullOrEmpty(name) && !name.StartsWith(ReadyMade, StringComparison.OrdinalIgnoreCase)) yield return name;
        }
    }

    /// <summary>
    /// The file beside a level that it calls so. Null also for what can be neither seen nor heard, which never goes along: a level from
    /// elsewhere may name whatever else lies in the folder where its player keeps it.
    /// </summary>
    public static string? Find(string levelPath, string name) =>
        LevelFiles.Find(levelPath, name, out _) is { } path
            && (kinds.Contains(Path.GetExtension(path).TrimStart('.')) || Pictures.CountPixels(path) > 0) ? path : null;

    /// <param name="names">The new ones by those before.</param>
    public static void Rename(LevelData level, IReadOnlyDictionary<string, string> names)
    {
        foreach (LevelEvent evnt in level.settings.Concat(level.levelEvents).Concat(level.decorations)) Rename(evnt, names);
    }

    public static void Rename(LevelEvent evnt, IReadOnlyDictionary<string, string> names)
    {
        foreach (PropertyInfo property in evnt.info.FileProperties)
            if (evnt[property.name] is string name && NewNameOf(name, property.name, names) is var renamed && renamed != name)
                evnt[property.name] = renamed;
    }

    /// <summary>In the text of a level's file, so that nothing else about it changes.</summary>
    public static string Rename(string text, IReadOnlyDictionary<string, string> names)
    {
        if (names.Count == 0) return text;
        HashSet<string> members = [.. LevelDefinitions.Events.Values.Concat(LevelDefinitions.Settings.Values)
            .SelectMany(static info => info.FileProperties).Select(static property => property.name), ComponentPicture];
        return Member().Replace(text, found =>
            found.Groups["key"].Value is var key && members.Contains(key) && Json.Parse(found.Groups["value"].Value) is string name
                && NewNameOf(name, key, names) is var renamed && renamed != name
                ? found.Value[..^found.Groups["value"].Length] + Json.Write(renamed) : found.Value);
    }

    /// <summary>Members that cannot be read name nothing.</summary>
    private static string NewNameOf(string name, string key, IReadOnlyDictionary<string, string> names) =>
        key != Components ? names.GetValueOrDefault(name, name) : MembersIn(name) == null ? name : Rename(name, names);

    private static Dictionary<string, object?>? MembersIn(string? component) =>
        string.IsNullOrEmpty(component) ? null : Json.ParseObject("{" + component + "}");

    [GeneratedRegex("""
        "(?<key>\w+)"\s*:\s*(?<value>"(?:[^"\\]|\\.)*")
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex Member();
}
