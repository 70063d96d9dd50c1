namespace Tessaroon;

/// <summary>
/// The levels of the game's worlds, named like "1-2" or "1-X", and where their files are in the content folder.
/// </summary>
public static class BuiltInLevels
{
    /// <summary>
    /// Path of a level's file. While a built-in level is playing, <paramref name="levelPathOrName"/> is the level's name, not a path.
    /// </summary>
    public static string FilePathOf(string levelPathOrName) => QuorBase.isInternalLevel ? PathOf(levelPathOrName) : levelPathOrName;

    /// <summary>
    /// Whether the part before the hyphen is the key of a world in the world table, as in the names of built-in levels. Tools
    /// accept such names instead of paths.
    /// </summary>
    public static bool IsBuiltIn(string levelName) => GCNS.worldData.ContainsKey(levelName.Split('-')[0]);

    private static string PathOf(string levelName)
    {
        string[] parts = levelName.Split('-');
        return Content.PathOf(GCNS.LevelFile(parts[0], parts[^1] == "X" ? "main" : "sub" + parts[^1]));
    }
}
