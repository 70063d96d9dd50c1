namespace Tessaroon;

/// <summary>
/// A level and those that are played before it. They lie beside it under numbered names, may name the same files, and go elsewhere
/// together.
/// </summary>
public sealed class LevelWorld
{
    private readonly HashSet<string> files = [];

    /// <param name="isWhole">Else the level is taken alone, whatever lies beside it.</param>
    public LevelWorld(string mainPath, bool isWhole = true)
    {
        Levels = [mainPath, .. isWhole ? PathsOf(mainPath, excludeMain: true) : []];
        foreach (string path in Levels)
        {
            if (Read(path, out LoadResult status) is { } level)
            {
                files.UnionWith(NamedFiles.In(level, isMain: path == mainPath));
                // Lists show only the main one; whoever gets the others may make levels of their own of them.
                files.UnionWith(NamedFiles.In(level.levelSettings).Where(name => NamedFiles.Find(mainPath, name) != null));
            }
            NeedsMod |= status == LoadResult.ModRequired;
        }
    }

    /// <summary>The main one first.</summary>
    public string[] Levels { get; }
    /// <summary>As the levels name them, whether or not they are there.</summary>
    public IReadOnlyCollection<string> Files => files;
    public bool NeedsMod { get; }

    /// <summary>
    /// What is played in a row in a folder: numbered levels up to the first gap, and the main one last. A link to a file elsewhere is
    /// a gap.
    /// </summary>
    public static string[] PathsOf(string mainPath, bool excludeMain = false, bool renamed = false)
    {
        var paths = new List<string>();
        // Beside "level10", "level11" is the next level and no part of "level1".
        bool isCounted = !renamed && char.IsAsciiDigit(Path.GetFileNameWithoutExtension(mainPath).LastOrDefault()) && Find(0) != null;
        for (int n = 1; !isCounted && Find(n) is { } path; n++) paths.Add(path);
        if (!excludeMain) paths.Add(mainPath);
        return [.. paths];

        string? Find(int n) => LevelFiles.Find(mainPath, Path.GetFileName(PathOf(mainPath, n, renamed)), out _);
    }

    /// <summary>Where the numbered level lies that is played before the main one.</summary>
    public static string PathOf(string mainPath, int number, bool renamed = false)
    {
        string name = Path.GetFileNameWithoutExtension(mainPath), numbered = renamed || name == "main" ? "sub" : name;
        return Path.Combine(Path.GetDirectoryName(mainPath) ?? "", $"{numbered}{number}.korvex");
    }

    /// <summary>Without making the editor upgrade the level that is open.</summary>
    public static LevelData? Read(string path, out LoadResult status)
    {
        var level = new LevelData();
        level.Setup();
        bool wasToMigrate = LevelData.shouldTryMigrate;
        bool isRead = level.LoadLevel(path, out status);
        LevelData.shouldTryMigrate = wasToMigrate;
        return isRead ? level : null;
    }

    /// <summary>Copies one of the levels, by its place among them, to where it lies when the main one lies elsewhere.</summary>
    /// <param name="names">What files are called there, by their names here.</param>
    /// <returns>False where another level lies in its place, which stays.</returns>
    public bool Copy(int number, string newMainPath, IReadOnlyDictionary<string, string> names, out string place)
    {
        place = number == 0 ? newMainPath : PathOf(newMainPath, number);
        string text = QelFile.ReadAllText(Levels[number]), renamed = NamedFiles.Rename(text, names);
        if (File.Exists(place)) return QelFile.ReadAllText(place) == renamed;
        if (renamed == text) SafeFile.Copy(Levels[number], place);
        else QelFile.WriteAllText(place, renamed);
        return true;
    }
}
