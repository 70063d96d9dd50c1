namespace Tessaroon;

/// <summary>
/// Finds the files that a level names beside itself: song, images, videos, textures. A name that leads out of the level's
/// folder finds nothing, so that a level from elsewhere can neither read nor publish what is not its own.
/// </summary>
public static class LevelFiles
{
    /// <summary>The full path of a file beside a level file, whether or not it exists; null for a name that is refused.</summary>
    public static string? PathBeside(string levelPath, string? fileName) => null; // declared only

    /// <summary>The same inside a folder.</summary>
    public static string? PathInFolder(string folder, string? fileName) => null; // declared only
}
