namespace Tessaroon;

/// <summary>
/// The one door to everything saved: settings, progress, editor preferences. Accessors change memory; a save brings it
/// to the disk, at once, after half a second of quiet, or at the latest when the game ends.
/// </summary>
public static partial class Persistence
{
    private const string VersionKey = "version", CalibrationKey = "calibrationPresets";

    public static readonly int MaxDifficulty = Enum.GetValues<Difficulty>().Length - 1;

    private static (string Path, bool IsFeatured) lastAsked = ("", false);

    /// <summary>A phone's folder for the app; none on desktops.</summary>
    public static string? AndroidPath;

    /// <summary>Where level files, bundles and exports go.</summary>
    public static string DataPath => AndroidPath ?? AppFolders.Data;

    public static PlayerPrefsJson generalPrefs => PlayerPrefsJson.Select(SaveFileType.General);
    public static PlayerPrefsJson customPrefs => PlayerPrefsJson.Select(SaveFileType.CustomWorld);

    // Being there, it also declares all saved values before the first of them is asked for.
    static Persistence() => LevelEventInfo.AsksForProEvents = static () => enableProEvents || IsInBuiltInLevel;

    /// <summary>Our own levels use what they like, whatever the player has chosen for the editor.</summary>
    private static bool IsInBuiltInLevel => !QuorBase.isLevelEditor
        && (GCS.internalLevelName != null || GCS.customLevelPaths is [var path, ..] && IsFeatured(path));

    /// <summary>Asked for each event of a level.</summary>
    private static bool IsFeatured(string path)
    {
        if (path != lastAsked.Path) lastAsked = (path, Content.Contains(path));
        return lastAsked.IsFeatured;
    }

    /// <summary>Back to before <see cref="Load"/>, for runs that follow each other in one program.</summary>
    internal static void Forget()
    {
        SavedText.Finish();
        PlayerPrefsJson.ForgetAll();
        KeyValueStore.Forget();
        isTroubleKnown = false;
    }
}
