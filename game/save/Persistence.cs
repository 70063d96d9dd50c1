namespace Tessaroon;

/// <summary>
/// Access to saved settings, progress and editor preferences. Changes are made in memory. <see cref="Save"/> writes them to the
/// disk, at once or after half a second without another request. The game also saves when it ends.
/// </summary>
public static partial class Persistence
{
    private const string VersionKey = "version", CalibrationKey = "calibrationPresets";

    private static readonly int MaxDifficulty = Enum.GetValues<Difficulty>().Length - 1;

    private static (string Path, bool IsFeatured) lastFeaturedCheck = ("", false);

    /// <summary>The app's folder on a phone. Always null at present, because nothing sets it.</summary>
    public static string? AndroidPath;

    /// <summary>
    /// The folder for temporary files, expansions, notes about backups of levels, and other data. The backups themselves are
    /// usually beside their levels.
    /// </summary>
    public static string DataPath => AndroidPath ?? AppFolders.Data;

    public static PlayerPrefsJson generalPrefs => PlayerPrefsJson.Select(SaveFileType.General);
    public static PlayerPrefsJson customPrefs => PlayerPrefsJson.Select(SaveFileType.CustomWorld);

    // An explicit static constructor also makes sure that all saved values are declared before Load goes through them.
    static Persistence() => LevelEventInfo.CheckProEvents = static () => enableProEvents || IsInBuiltInLevel;

    /// <summary>
    /// Whether one of the game's own levels is open outside the editor. They may use pro events even if the player hasn't enabled
    /// these.
    /// </summary>
    private static bool IsInBuiltInLevel => !QuorBase.isLevelEditor
        && (GCS.internalLevelName != null || GCS.customLevelPaths is [var path, ..] && IsFeatured(path));

    /// <summary>Caches the last answer, because this is called for each event of a level.</summary>
    private static bool IsFeatured(string path)
    {
        if (path != lastFeaturedCheck.Path) lastFeaturedCheck = (path, Content.ContainsPath(path));
        return lastFeaturedCheck.IsFeatured;
    }

    /// <summary>Returns to the state before <see cref="Load"/>, for several starts in one program.</summary>
    internal static void Unload()
    {
        BackgroundTextFile.WaitForAll();
        PlayerPrefsJson.UnloadAll();
        KeyValueStore.Unload();
        hasReportedError = false;
    }
}
