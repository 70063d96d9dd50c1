namespace Tessaroon;

/// <summary>
/// Finds the files that a level names beside it: song, pictures, video. Names come from strangers, so nothing outside the
/// level's own folder is ever touched.
/// </summary>
public static class LevelFolder
{
    /// <summary>The full path of a named file; <see cref="LoadResult.MissingFile"/> when there is none inside the folder.</summary>
    public static string? Find(string levelPath, string? name, out LoadResult status)
    {
        status = LoadResult.MissingFile;
        if (string.IsNullOrEmpty(name) || string.IsNullOrEmpty(levelPath)) return null;
        string? path = Inside(Path.GetDirectoryName(Path.GetFullPath(levelPath))!, name);
        if (path == null || !QelFile.Exists(path)) return null;
        status = LoadResult.Successful;
        return path;
    }

    private static string? Inside(string folder, string name)
    {
        // Levels are made on every system: their names may hold either separator.
        string path = Path.GetFullPath(Path.Combine(folder, name.Replace('\\', '/')));
        return path.StartsWith(folder.TrimEnd(Path.DirectorySeparatorChar) + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? path : null;
    }
}
