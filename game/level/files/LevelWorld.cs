namespace Tessaroon;

/// <summary>
/// A level and the levels that are played before it. They are beside it under numbered names, may refer to the same files, and
/// can be copied together.
/// </summary>
public sealed class LevelWorld
{
    private readonly HashSet<string> files = [];

    /// <param name="includesEarlierLevels">Whether to include the levels that are played before the main one.</param>
    public LevelWorld(string mainPath, bool includesEarlierLevels = true)
    {
        Levels = [mainPath, .. includesEarlierLevels ? PathsOf(mainPath, excludeMain: true) : []];
        foreach (string path in Levels)
        {
            if (Read(path, out LoadResult status) is { } level)
            {
                files.UnionWith(FileReferences.In(level, isMain: path == mainPath));
                // Lists only show the main level's preview picture. Still include those of the other levels if they exist,
                // because players may turn these levels into separate ones.
                files.UnionWith(FileReferences.In(level.levelSettings).Where(name => FileReferences.Find(mainPath, name) != null));
            }
            NeedsMod |= status == LoadResult.ModRequired;
        }
    }

    /// <summary>Paths of the levels, the main one first.</summary>
    public string[] Levels { get; }
    /// <summary>File names as the levels refer to them. Some of the files may be missing.</summary>
    public IReadOnlyCollection<string> Files => files;
    public bool NeedsMod { get; }

    /// <summary>
    /// The levels of a folder that are played in a row, in order: numbered levels up to the first gap, then the main one. A link
    /// to a file outside the folder counts as a gap.
    /// </summary>
    public static string[] PathsOf(string mainPath, bool excludeMain = false, bool usesSubPrefix = false)
    {
        var paths = new List<string>();
        // If "level10" exists, "level11" is the level after it, not a part of "level1".
        bool isPartOfSeries = !usesSubPrefix && char.IsAsciiDigit(Path.GetFileNameWithoutExtension(mainPath).LastOrDefault()) && Find(0) != null;
        for (int n = 1; !isPartOfSeries && Find(n) is { } path; n++) paths.Add(path);
        if (!excludeMain) paths.Add(mainPath);
        return [.. paths];

        string? Find(int n) => LevelFiles.Find(mainPath, Path.GetFileName(PathOf(mainPath, n, usesSubPrefix)), out _);
    }

    /// <summary>Path of a numbered level that is played before the main one.</summary>
    public static string PathOf(string mainPath, int number, bool usesSubPrefix = false)
    {
        string name = Path.GetFileNameWithoutExtension(mainPath), numbered = usesSubPrefix || name == "main" ? "sub" : name;
        return Path.Combine(Path.GetDirectoryName(mainPath) ?? "", $"{numbered}{number}.korvex");
    }

    /// <summary>Reads a level without causing the editor to upgrade the open one.</summary>
    public static LevelData? Read(string path, out LoadResult status)
    {
        var level = new LevelData();
        level.Setup();
        bool wasToMigrate = LevelData.shouldTryMigrate;
        bool isRead = level.LoadLevel(path, out status);
        LevelData.shouldTryMigrate = wasToMigrate;
        return isRead ? level : null;
    }

    /// <summary>Copies one of the levels, given by its index, to its path in the main level's new folder.</summary>
    /// <param name="names">New names of files by their old names.</param>
    /// <returns>False if a different level is already at that path. It isn't replaced.</returns>
    public bool Copy(int index, string newMainPath, IReadOnlyDictionary<string, string> names, out string newPath)
    {
        newPath = index == 0 ? newMainPath : PathOf(newMainPath, index);
        string text = QelFile.ReadAllText(Levels[index]), renamed = FileReferences.Rename(text, names);
        if (File.Exists(newPath)) return QelFile.ReadAllText(newPath) == renamed;
        if (renamed == text) SafeFile.Copy(Levels[index], newPath);
        else QelFile.WriteAllText(newPath, renamed);
        return true;
    }
}
