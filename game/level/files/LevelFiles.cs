using System.Text;

namespace Tessaroon;

/// <summary>
/// Finds the files that a level refers to: song, images, videos and textures. Files outside the level's folder are never found,
/// so that a downloaded level can neither read nor publish the player's other files.
/// </summary>
public static class LevelFiles
{
    /// <summary>Name of the level file in the folders of the browser, which only lists folders that contain it.</summary>
    public const string MainFileName = "main.korvex";

    private static readonly string emptyHash = Md5.Hex([]);
    private const int MaxLinks = 20;
    /// <summary>The largest known levels have a quarter of this size.</summary>
    private const int MaxLevelMegabytes = 200;

    /// <summary>Finds a non-empty file beside a level; otherwise null and <see cref="LoadResult.MissingFile"/>.</summary>
    /// <param name="levelPath">The level's file.</param>
    public static string? Find(string? levelPath, string? fileName, out LoadResult status)
    {
        string? path = ResolvePath(levelPath, fileName);
        if (path != null && !File.Exists(path)) path = FindEquivalentPath(path, FolderOf(levelPath!));
        bool exists = path != null && IsUsableFile(path, levelPath!);
        status = exists ? LoadResult.Successful : LoadResult.MissingFile;
        return exists ? path : null;
    }

    /// <summary>
    /// Key under which a level's results are saved. It depends on author, artist and title, not on the level's location. Levels
    /// without any of these, like all new ones, are identified by folder and file name, or they would share their results.
    /// </summary>
    /// <param name="hash">Hash of author, artist and title.</param>
    public static string ResultsKey(string hash, string? levelPath)
    {
        if (hash != emptyHash || levelPath == null) return hash;
        string location = Path.GetFileName(Path.GetDirectoryName(Path.GetFullPath(levelPath))) + "/" + Path.GetFileName(levelPath);
        return Md5.Hex(Encoding.UTF8.GetBytes(location));
    }

    /// <summary>Throws an <see cref="IOException"/> if a level file is too large to be read.</summary>
    public static void CheckSize(string levelPath)
    {
        if (IsTooLarge(levelPath))
            throw new IOException($"it has {new FileInfo(levelPath).Length / 1_000_000} megabytes; {MaxLevelMegabytes} can be read");
    }

    public static bool IsTooLarge(string levelPath) =>
        new FileInfo(levelPath) is { Exists: true, Length: > MaxLevelMegabytes * 1_000_000L };

    /// <summary>
    /// The full path, even if no file is there. Null if either argument is empty, or if the file name is invalid or leads out of
    /// the folder.
    /// </summary>
    public static string? ResolvePath(string? levelPath, string? fileName)
    {
        if (string.IsNullOrEmpty(levelPath) || string.IsNullOrEmpty(fileName)) return null;
        // Accept "\" as a separator on every system, because levels are exchanged between systems.
        string name = FileNames.PathForThisSystem(fileName.Replace('\\', '/'));
        if (!fileName.Contains('\0') && !name.StartsWith('/'))
        {
            string root = FolderOf(levelPath);
            string path = Path.GetFullPath(Path.Combine(root, name));
            if (IsInFolder(root, path)) return path;
        }
        Log.Warning($"The level names a file outside its folder, which is not opened: \"{fileName}\"");
        return null;
    }

    /// <summary>
    /// Finds a file whose name differs only in ways that some systems ignore: upper and lower case, "é" as one or two characters,
    /// and spaces at the end. Also finds files that were renamed because such a system doesn't allow their names.
    /// </summary>
    private static string? FindEquivalentPath(string path, string root)
    {
        string? found = root;
        foreach (string name in path[root.Length..].Split(Path.DirectorySeparatorChar))
        {
            IReadOnlyDictionary<string, string> paths = FolderListing.PathsIn(found);
            if (!paths.TryGetValue(name.TrimEnd(), out found) && !paths.TryGetValue(FileNames.ForAllSystems(name), out found))
                return null;
        }
        return File.Exists(found) ? found : null;
    }

    /// <summary>
    /// Whether a file is really in the level's folder, after following all links, and isn't empty. Pipes and devices, from which
    /// reading may never end, have no length, so they count as empty.
    /// </summary>
    private static bool IsUsableFile(string path, string levelPath)
    {
        string realPath = RealPath(path);
        if (!IsInFolder(WithSeparator(RealPath(FolderOf(levelPath))), realPath))
        {
            Log.Warning($"The level names a link that leads out of its folder, which is not followed: \"{path}\"");
            return false;
        }
        if (new FileInfo(realPath) is { Exists: true, Length: > 0 }) return true;
        Log.Warning($"The level names a file that holds nothing: \"{path}\"");
        return false;
    }

    /// <summary>
    /// Resolves all links in a path. If there are too many, for example because they form a loop, the result isn't an absolute
    /// path.
    /// </summary>
    public static string RealPath(string path, int linkCount = 0)
    {
        path = Path.TrimEndingDirectorySeparator(path);
        if (Path.GetDirectoryName(path) is not { } folder) return path;
        string resolved = Path.Combine(RealPath(folder, linkCount), Path.GetFileName(path));
        if (new FileInfo(resolved).LinkTarget is not { } target) return resolved;
        return linkCount == MaxLinks ? "" : RealPath(Path.GetFullPath(target, Path.GetDirectoryName(resolved)!), linkCount + 1);
    }

    private static bool IsInFolder(string root, string path) =>
        path.Length > root.Length && path.StartsWith(root, StringComparison.Ordinal);

    /// <summary>The level's folder, with a separator at the end.</summary>
    private static string FolderOf(string levelPath) => WithSeparator(Path.GetDirectoryName(Path.GetFullPath(levelPath))!);

    /// <summary>The root of a drive already ends with a separator.</summary>
    private static string WithSeparator(string folder) =>
        Path.EndsInDirectorySeparator(folder) ? folder : folder + Path.DirectorySeparatorChar;
}
