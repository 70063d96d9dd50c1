namespace Tessaroon;

public sealed partial class scnGame
{
    public bool LoadAndPlayLevel(string path) => false; // declared only

    public bool LoadLevel(string path, out LoadResult status)
    {
        status = LoadResult.Error; // declared only
        return false;
    }

    public void RemakePath(bool applyEventsToFloors, bool remakeLevel) { } // declared only

    public string[] GetWorldPaths() => GetWorldPaths(levelPath, false, false);

    /// <summary>The levels that belong together in a folder, the main one last.</summary>
    public static string[] GetWorldPaths(string levelPath, bool excludeMain = false, bool renamed = false) => []; // declared only
}
