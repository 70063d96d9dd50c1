namespace Tessaroon;

/// <summary>
/// The one door to everything saved: settings, progress, editor preferences. Accessors change memory; a save writes it
/// to disk, at once or after half a second of quiet.
/// </summary>
public static partial class Persistence
{
    public static readonly int MaxDifficulty = Enum.GetValues<Difficulty>().Length - 1;

    public static string? AndroidPath;

    /// <summary>Where level files, bundles and exports go.</summary>
    public static string DataPath => AndroidPath ?? Path.GetTempPath(); // declared only

    public static PlayerPrefsJson generalPrefs => PlayerPrefsJson.Select(SaveFileType.General);
    public static PlayerPrefsJson customPrefs => PlayerPrefsJson.Select(SaveFileType.CustomWorld);

    public static void Load() { } // declared only
    public static void Save(bool instant = false) { } // declared only
    public static void SaveAction() { } // declared only
    public static void WriteSaveToDisk() { } // declared only
}
