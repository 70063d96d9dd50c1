using System.Runtime.CompilerServices;

namespace Tessaroon;

/// <summary>
/// The one door to everything saved: settings, progress, editor preferences. Accessors change memory; a save brings it
/// to the disk, at once, after half a second of quiet, or at the latest when the game ends.
/// </summary>
public static partial class Persistence
{
    public static readonly int MaxDifficulty = Enum.GetValues<Difficulty>().Length - 1;

    /// <summary>A phone's folder for the app; none on desktops.</summary>
    public static string? AndroidPath;

    /// <summary>Where level files, bundles and exports go.</summary>
    public static string DataPath => AndroidPath ?? AppFolders.Data;

    public static PlayerPrefsJson generalPrefs => PlayerPrefsJson.Select(SaveFileType.General);
    public static PlayerPrefsJson customPrefs => PlayerPrefsJson.Select(SaveFileType.CustomWorld);

    /// <summary>Choices are saved by number; one that is no longer offered gives the default.</summary>
    private static T GetChoice<T>(string key, T defaultValue = default) where T : struct, Enum
    {
        int number = generalPrefs.GetInt(key, Unsafe.As<T, int>(ref defaultValue));
        var choice = Unsafe.As<int, T>(ref number);
        return Enum.IsDefined(choice) ? choice : defaultValue;
    }

    private static void SetChoice<T>(string key, T choice) where T : struct, Enum =>
        generalPrefs.SetInt(key, Unsafe.As<T, int>(ref choice));

    /// <summary>Back to before <see cref="Load"/>, for runs that follow each other in one program.</summary>
    internal static void Forget()
    {
        SavedText.Finish();
        PlayerPrefsJson.ForgetAll();
        KeyValueStore.Forget();
        isTroubleKnown = false;
    }
}
