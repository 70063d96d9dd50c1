namespace Tessaroon.Probe;

/// <summary>A level as commands name it: the path of a level file, or a built-in level.</summary>
internal static class LevelArgument
{
    /// <summary>Null when the level can be played, else what is wrong with it.</summary>
    public static LoadResult? Check(string level)
    {
        if (GCS.levelEventsInfo.Count == 0) LevelDefinitions.Load();
        if (!File.Exists(level) && BuiltInLevels.IsBuiltIn(level)) GCS.internalLevelName = level;
        var data = new LevelData();
        if (!data.LoadLevel(BuiltInLevels.FileOf(level), out LoadResult status)) return status;
        return data.angleData.Count == 0 && data.pathData.Length == 0 ? LoadResult.Error : null;
    }
}
