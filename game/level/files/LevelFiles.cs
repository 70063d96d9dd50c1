using System.Text;

namespace Tessaroon;

/// <summary>
/// Finds the files that a level names beside itself: song, images, videos, textures. A name that leads out of the level's
/// folder finds nothing, so that a level from elsewhere can neither read nor publish what is not its own.
/// </summary>
public static class LevelFiles
{
    /// <summary>The level's file in a folder of its own, by which the browser finds it.</summary>
    public const string MainLevel = "main.korvex";

    private static readonly string hashOfNoNames = Md5.Hex([]);
    private const int MostLinks = 20;
    /// <summary>In megabytes. The largest levels that anybody has made have a quarter of it.</summary>
    private const int LargestLevel = 200;

    /// <summary>The full path of an existing file beside a level; else null and <see cref="LoadResult.MissingFile"/>.</summary>
    /// <param name="levelPath">The level's file.</param>
    public static string? Find(string? levelPath, string? fileName, out LoadResult status)
    {
        string? path = PathBeside(levelPath, fileName);
        if (path != null && !File.Exists(path)) path = FindAlike(path, FolderOf(levelPath!));
        bool isThere = path != null && IsOwnFile(path, levelPath!);
        status = isThere ? LoadResult.Successful : LoadResult.MissingFile;
        return isThere ? path : null;
    }

    /// <summary>
    /// By which a level's results are kept: its names, wherever it lies. A level without any, as every new one is, goes by folder and
    /// file, or all of them would share theirs.
    /// </summary>
    /// <param name="hash">Of its names.</param>
    public static string ResultsKey(string hash, string? levelPath)
    {
        if (hash != hashOfNoNames || levelPath == null) return hash;
        string place = Path.GetFileName(Path.GetDirectoryName(Path.GetFullPath(levelPath))) + "/" + Path.GetFileName(levelPath);
        return Md5.Hex(Encoding.UTF8.GetBytes(place));
    }

    /// <summary>Throws an <see cref="IOException"/> for a level's file that no memory should be taken for.</summary>
    public static void CheckSize(string levelPath)
    {
        if (IsTooLarge(levelPath))
            throw new IOException($"it has {new FileInfo(levelPath).Length / 1_000_000} megabytes; {LargestLevel} can be read");
    }

    public static bool IsTooLarge(string levelPath) =>
        new FileInfo(levelPath) is { Exists: true, Length: > LargestLevel * 1_000_000L };

    /// <summary>The full path, whether or not the file exists; null for an empty or refused name.</summary>
    public static string? PathBeside(string? levelPath, string? fileName)
    {
        if (string.IsNullOrEmpty(levelPath) || string.IsNullOrEmpty(fileName)) return null;
        // Levels travel between systems: "\" separates folders everywhere.
        string name = FileNames.PathForThisSystem(fileName.Replace('\\', '/'));
        if (!name.Contains('\0') && !name.StartsWith('/'))
        {
            string root = FolderOf(levelPath);
            string path = Path.GetFullPath(Path.Combine(root, name));
            if (IsBelow(root, path)) return path;
        }
        Log.Warning($"The level names a file outside its folder, which is not opened: \"{fileName}\"");
        return null;
    }

    /// <summary>
    /// Many levels come from systems to which "Song.OGG" and "song.ogg" are one name, "é" the same in one sign or in two, and blanks
    /// at the end nothing. Others were unpacked on such a system, under names that exist there.
    /// </summary>
    private static string? FindAlike(string path, string root)
    {
        string? found = root;
        foreach (string name in path[root.Length..].Split(Path.DirectorySeparatorChar))
        {
            IReadOnlyDictionary<string, string> here = FolderListing.PathsIn(found);
            if (!here.TryGetValue(name.TrimEnd(), out found) && !here.TryGetValue(FileNames.ForAllSystems(name), out found))
                return null;
        }
        return File.Exists(found) ? found : null;
    }

    /// <summary>
    /// A link may lead anywhere, and reading from a pipe or a device may never end: those have no length, and an empty file
    /// holds nothing either.
    /// </summary>
    private static bool IsOwnFile(string path, string levelPath)
    {
        string real = RealPath(path);
        if (!IsBelow(WithSeparator(RealPath(FolderOf(levelPath))), real))
        {
            Log.Warning($"The level names a link that leads out of its folder, which is not followed: \"{path}\"");
            return false;
        }
        if (new FileInfo(real) is { Exists: true, Length: > 0 }) return true;
        Log.Warning($"The level names a file that holds nothing: \"{path}\"");
        return false;
    }

    /// <summary>Where a path leads when every link in it is followed; nowhere for one that leads in a circle.</summary>
    public static string RealPath(string path, int links = 0)
    {
        path = Path.TrimEndingDirectorySeparator(path);
        if (Path.GetDirectoryName(path) is not { } folder) return path;
        string here = Path.Combine(RealPath(folder, links), Path.GetFileName(path));
        if (new FileInfo(here).LinkTarget is not { } target) return here;
        return links == MostLinks ? "" : RealPath(Path.GetFullPath(target, Path.GetDirectoryName(here)!), links + 1);
    }

    private static bool IsBelow(string root, string path) =>
        path.Length > root.Length && path.StartsWith(root, StringComparison.Ordinal);

    /// <summary>With a separator at the end.</summary>
    private static string FolderOf(string levelPath) => WithSeparator(Path.GetDirectoryName(Path.GetFullPath(levelPath))!);

    /// <summary>The root of a disk has one already.</summary>
    private static string WithSeparator(string folder) =>
        Path.EndsInDirectorySeparator(folder) ? folder : folder + Path.DirectorySeparatorChar;
}
