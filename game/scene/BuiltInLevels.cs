namespace Tessaroon;

/// <summary>The levels that come with the game, named like "1-2" or "1-X", and where their files lie among the content.</summary>
public static class BuiltInLevels
{
    /// <summary>The file of the level that is played: its own path, or that of the built-in level with this name.</summary>
    public static string FileOf(string levelPath) => QuorBase.isInternalLevel ? PathOf(levelPath) : levelPath;

    /// <summary>Whether the text names a level of the world table, as tools accept it in place of a path.</summary>
    public static bool IsBuiltIn(string levelName) => GCNS.worldData.ContainsKey(levelName.Split('-')[0]);

    private static string PathOf(string levelName)
    {
        string[] parts = levelName.Split('-');
        return Content.PathOf(GCNS.LevelFile(parts[0], parts[^1] == "X" ? "main" : "sub" + parts[^1]));
    }
}
