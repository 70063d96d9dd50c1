namespace Tessaroon.Probe;

/// <summary>A level as commands name it: the path of a level file, or a built-in level.</summary>
internal static class LevelArgument
{
    /// <summary>Returns what is wrong with the level, or null if it can be played.</summary>
    public static string? FindProblem(string level)
    {
        if (GCS.levelEventsInfo.Count == 0) LevelDefinitions.Load();
        if (!File.Exists(level))
        {
            if (!BuiltInLevels.IsBuiltIn(level)) return "there is no such file, and content/data/LevelMetadata.json has no such world";
            GCS.internalLevelName = level;
        }
        if (GCNS.worldData.ContainsKey(level)) return $"this is a world, not a level; its last level is {level}-X";
        string path = BuiltInLevels.FilePathOf(level);
        var data = new LevelData();
        if (!data.LoadLevel(path, out LoadResult status))
            return status == LoadResult.MissingFile ? $"the file {path} is missing"
                : data.loadError is { Length: > 0 } error ? error : $"{status}";
        return data.angleData.Count == 0 && data.pathData.Length == 0 ? "it has no tiles" : null;
    }
}
