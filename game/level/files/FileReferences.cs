using System.Text.RegularExpressions;

namespace Tessaroon;

/// <summary>
/// Finds and renames references to files, for example to copy levels elsewhere. References are all properties that are defined as
/// files, and the picture of a component, whose members are JSON within a text.
/// </summary>
public static partial class FileReferences
{
    /// <summary>Prefix for the name of a ready-made object, used in place of a picture's file name.</summary>
    public const string PrefabPrefix = "prefab:";
    private const string ComponentMembersKey = "properties", ComponentPictureKey = "newSprite";

    /// <summary>File extensions, without dots. Levels may use more than the file dialogs offer.</summary>
    private static readonly HashSet<string> extensions = new(
        [
            "mp3", "wav", "ogg", "aiff", "aif", "jpeg", "jpg", "png", "gif", "bmp", "webp",
            "mp4", "avi", "mov", "wmv", "flv", "webm", "m4v", "mkv", "mpeg", "mpg", "ogv",
        ], StringComparer.OrdinalIgnoreCase);

    /// <summary>Names of the files that a level refers to, without duplicates.</summary>
    /// <param name="isMain">
    /// Whether to include files of the level settings, such as the preview image, which lists only show for the main level of a
    /// world.
    /// </param>
    public static IEnumerable<string> In(LevelData level, bool isMain = true) =>
        level.settings.Where(block => isMain || block != level.levelSettings).Concat(level.levelEvents).Concat(level.decorations)
            .Where(static evnt => evnt.info.FileReferenceProperties.Length > 0).SelectMany(In).Distinct();

    public static IEnumerable<string> In(LevelEvent evnt)
    {
        foreach (PropertyInfo property in evnt.info.FileReferenceProperties)
        {
            if (property.canBeDisabled && !evnt.IsUsed(property.name)) continue;
            string? name = evnt[property.name] as string;
            if (property.type != PropertyType.File) name = ParseMembers(name)?.GetValueOrDefault(ComponentPictureKey) as string;
            if (!string.IsNullOrEmpty(name) && !name.StartsWith(PrefabPrefix, StringComparison.OrdinalIgnoreCase)) yield return name;
        }
    }

    /// <summary>
    /// Path of a file that a level refers to; null if it isn't in the level's folder, or isn't a picture, sound or video. Callers
    /// don't copy other files, because a downloaded level may refer to anything that the player keeps in the same folder.
    /// </summary>
    public static string? Find(string levelPath, string name) =>
        LevelFiles.Find(levelPath, name, out _) is { } path
            && (extensions.Contains(Path.GetExtension(path).TrimStart('.')) || Pictures.CountPixels(path) > 0) ? path : null;

    /// <param name="names">New names of files by their old names.</param>
    public static void Rename(LevelData level, IReadOnlyDictionary<string, string> names)
    {
        foreach (LevelEvent evnt in level.settings.Concat(level.levelEvents).Concat(level.decorations)) Rename(evnt, names);
    }

    public static void Rename(LevelEvent evnt, IReadOnlyDictionary<string, string> names)
    {
        foreach (PropertyInfo property in evnt.info.FileReferenceProperties)
            if (evnt[property.name] is string name && RenameInValue(name, property.name, names) is var renamed && renamed != name)
                evnt[property.name] = renamed;
    }

    /// <summary>Renames files in the text of a level file, so that nothing else in it changes.</summary>
    public static string Rename(string text, IReadOnlyDictionary<string, string> names)
    {
        if (names.Count == 0) return text;
        // In very old levels, "decText" is the picture of a decoration.
        HashSet<string> members = [.. LevelDefinitions.Events.Values.Concat(LevelDefinitions.Settings.Values)
            .SelectMany(static info => info.FileReferenceProperties).Select(static property => property.name), ComponentPictureKey, "decText"];
        return MemberPattern().Replace(text, found =>
            found.Groups["key"].Value is var key && members.Contains(key) && Json.Parse(found.Groups["value"].Value) is string name
                && RenameInValue(name, key, names) is var renamed && renamed != name
                ? found.Value[..^found.Groups["value"].Length] + Json.Write(renamed) : found.Value);
    }

    /// <summary>The new value of a property. Members of a component stay unchanged if they can't be parsed.</summary>
    private static string RenameInValue(string propertyValue, string key, IReadOnlyDictionary<string, string> names) =>
        key != ComponentMembersKey ? names.GetValueOrDefault(propertyValue, propertyValue)
            : ParseMembers(propertyValue) == null ? propertyValue : Rename(propertyValue, names);

    private static Dictionary<string, object?>? ParseMembers(string? component) =>
        string.IsNullOrEmpty(component) ? null : Json.ParseObject("{" + component + "}");

    [GeneratedRegex("""
        "(?<key>\w+)"\s*:\s*(?<value>"(?:[^"\\]|\\.)*")
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex MemberPattern();
}
