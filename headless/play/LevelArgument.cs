namespace Tessaroon.Probe;

/// <summary>A level as commands name it: the path of a level file, or a built-in level.</summary>
internal static class LevelArgument
{
    /// <summary>Null when the level can be played, else what is wrong with it.</summary>
    public static string? Check(string level)
    {
        if (GCS.levelEventsInfo.Count == 0) LevelDefinitions.Load();
        if (!File.Exists(level))
        {
            if (!BuiltInLevels.IsBuiltIn(level)) return "there is neither such a file nor such a world in content/data/LevelMetadata.json";
            GCS.internalLevelName = level;
        }
        if (GCNS.worldData.ContainsKey(level)) return $"it is a world; its last level is {level}-X";
        string path = BuiltInLevels.FileOf(level);
        var data = new LevelData();
        if (!data.LoadLevel(path, out LoadResult status))
            return status == LoadResult.MissingFile ? $"there is no {path}" : $"{status} {data.trouble}".TrimEnd();
        return data.angleData.Count == 0 && data.pathData.Length == 0 ? "it has no road" : null;
    }
}
