namespace Tessaroon;

public sealed partial class LevelData
{
    /// <summary>Reads a level file, or a built-in level by its name. False leaves a reason in the log and in the status.</summary>
    public bool LoadLevel(string levelPath, out LoadResult status)
    {
        status = LoadResult.Error;
        return false; // declared only
    }

    /// <summary>Takes over a parsed level file.</summary>
    public void Decode(Dictionary<string, object?> dict, out LoadResult status) => status = LoadResult.Error; // declared only
}
