using System.Text.RegularExpressions;

namespace Tessaroon;

/// <summary>
/// What a level needs elsewhere: its own file, those played before it, and everything they name. A package is flat, so files
/// from sub-folders lose their folder and equal names get a number; the packed levels name them as they are packed.
/// </summary>
public sealed partial class LevelPackage
{
    /// <summary>Without dots. Players may have more kinds of them than the file windows offer.</summary>
    private static readonly HashSet<string> packedKinds = new(
        [
            .. GCS.SupportedAudioFiles, .. GCS.SupportedImageFiles, .. GCS.SupportedVideoFiles,
            "bmp", "webp", GCS.WEBMFileExtension, "m4v", "mkv", "mpeg", "mpg", "ogv",
        ], StringComparer.OrdinalIgnoreCase);

    private readonly string levelPath, workFolder;
    /// <summary>What a level calls a file, and its name in the package.</summary>
    private readonly Dictionary<string, string> packedNames = [];
    private readonly Dictionary<string, string> packedSources = [];
    private readonly HashSet<string> takenNames = new(StringComparer.OrdinalIgnoreCase);

    private LevelPackage(string levelPath, string workFolder) => (this.levelPath, this.workFolder) = (levelPath, workFolder);

    /// <summary>Levels first, the main one at the top.</summary>
    public List<string> Files { get; } = [];
    /// <summary>Named by a level and not there, not in its folder, or nothing that a level shows or plays.</summary>
    public List<string> Missing { get; } = [];
    /// <summary>False for levels that need a modified game.</summary>
    public bool IsUploadable { get; private set; } = true;

    /// <param name="workFolder">Takes copies of what cannot be packed as it is; made when it is not there.</param>
    public static LevelPackage Collect(string levelPath, string workFolder)
    {
        var package = new LevelPackage(levelPath, workFolder);
        Directory.CreateDirectory(workFolder);
        package.CopyLevels();
        string[] levels = [.. package.Files];
        foreach (string level in levels) package.AddFilesOf(level, isMain: level == levels[0]);
        foreach (string level in levels) package.Rename(level);
        return package;
    }

    /// <summary>The files beside these levels that they name and that are there.</summary>
    public static IEnumerable<string> FilesOf(string[] levelPaths) => levelPaths
        .SelectMany(path => Read(path, out _) is { } level ? FilesOf(level, path, isMain: path == levelPaths[0]) : []).Distinct();

    /// <summary>The same for a level that is open, with what its file does not name yet.</summary>
    public static IEnumerable<string> FilesOf(LevelData level, string levelPath, bool isMain = true) =>
        FilesNamedBy(level, isMain).Select(name => Find(levelPath, name)).OfType<string>();

    /// <summary>What an open level names and what is not beside this path.</summary>
    public static IEnumerable<string> MissingFilesOf(LevelData level, string levelPath) =>
        FilesNamedBy(level, isMain: true).OfType<string>()
            .Where(name => name.Length > 0 && Find(levelPath, name) == null).Distinct();

    /// <summary>
    /// Only what can be seen or heard: a level from elsewhere may name whatever else lies in the folder where its player keeps it.
    /// </summary>
    private static string? Find(string levelPath, string? name) =>
        LevelFiles.Find(levelPath, name, out _) is { } path
            && (packedKinds.Contains(Path.GetExtension(path).TrimStart('.')) || Pictures.CountPixels(path) > 0) ? path : null;

    private void CopyLevels()
    {
        string[] levels = [levelPath, .. scnGame.GetWorldPaths(levelPath, excludeMain: true)];
        for (int i = 0; i < levels.Length; i++)
        {
            string name = i == 0 ? $"main.{GCS.levelExtension}" : $"sub{i}.{GCS.levelExtension}";
            string copy = Path.Combine(workFolder, name);
            File.Copy(levels[i], copy, overwrite: true);
            takenNames.Add(name);
            Files.Add(copy);
        }
    }

    private void AddFilesOf(string levelCopy, bool isMain)
    {
        LevelData? level = Read(levelCopy, out LoadResult status);
        if (status == LoadResult.ModRequired) IsUploadable = false;
        if (level != null) FilesNamedBy(level, isMain).ForEach(Add);
    }

    /// <summary>Without making the editor upgrade the level that is open.</summary>
    private static LevelData? Read(string path, out LoadResult status)
    {
        var level = new LevelData();
        level.Setup();
        bool wasToMigrate = LevelData.shouldTryMigrate;
        bool isRead = level.LoadLevel(path, out status);
        LevelData.shouldTryMigrate = wasToMigrate;
        return isRead ? level : null;
    }

    private static IEnumerable<string?> FilesNamedBy(LevelData level, bool isMain)
    {
        string?[] shown = isMain ? [level.previewImage, level.previewIcon, level.artistPermission] : [];
        foreach (string? name in shown) yield return name;
        foreach (string? name in new[] { level.songFilename, level.bgVideo }) yield return name;
        foreach (string? name in LevelPictures.NamesIn(level)) yield return name;
    }

    private void Add(string? name)
    {
        if (string.IsNullOrEmpty(name) || packedNames.ContainsKey(name)) return;
        string bareName = Path.GetFileName(name.Replace('\\', '/'));
        if (Find(levelPath, name) is not { } source)
        {
            packedNames.Add(name, name);
            Missing.Add(bareName);
            return;
        }
        if (!packedSources.TryGetValue(source, out string? packed)) packedSources.Add(source, packed = Pack(source));
        packedNames.Add(name, packed);
    }

    private string Pack(string source)
    {
        string name = Path.GetFileName(source), free = FreeName(name);
        if (free != name) File.Copy(source, Path.Combine(workFolder, free), overwrite: true);
        Files.Add(free == name ? source : Path.Combine(workFolder, free));
        return free;
    }

    /// <summary>That others can have on their systems.</summary>
    private string FreeName(string name)
    {
        string free = name = FileNames.ForAllSystems(name);
        for (int n = 2; !takenNames.Add(free); n++)
            free = $"{Path.GetFileNameWithoutExtension(name)}-{n}{Path.GetExtension(name)}";
        return free;
    }

    /// <summary>In the text itself, so that nothing else about the level changes.</summary>
    private void Rename(string levelCopy)
    {
        string text = QelFile.ReadAllText(levelCopy), renamed = WithPackedNames(text);
        if (renamed != text) QelFile.WriteAllText(levelCopy, renamed);
    }

    private string WithPackedNames(string text) => NamedFile().Replace(text, found =>
        Json.Parse(found.Groups["name"].Value) is string name && PackedNameOf(name, found.Groups["member"].Value) is var packed
            && packed != name ? found.Groups["key"].Value + Json.Write(packed) : found.Value);

    /// <summary>The members of a component are a text within the text. One that cannot be read names nothing.</summary>
    private string PackedNameOf(string name, string member) =>
        member != "properties" ? packedNames.GetValueOrDefault(name, name)
        : Json.ParseObject("{" + name + "}") == null ? name : WithPackedNames(name);

    [GeneratedRegex("""
        (?<key>"(?<member>previewImage|previewIcon|artistPermission|bgImage|songFilename|bgVideo|trackTexture|decorationImage
            |properties|newSprite)"\s*:\s*)
        (?<name>"(?:[^"\\]|\\.)*")
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex NamedFile();
}
