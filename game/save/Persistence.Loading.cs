namespace Tessaroon;

// Reads the save files at start-up, and converts those of older versions.
public static partial class Persistence
{
    /// <summary>Reads the save files. If one is damaged, it is put aside under another name, and its backup is used.</summary>
    public static void Load()
    {
        LaterCopy.RecordHashes();
        PlayerPrefsJson.nonSyncedKeys =
            [.. SavedValue.All.Where(static value => value.Location == SaveLocation.Device).Select(static value => value.Key)];
        bool isAllRead = true;
        foreach (SaveFileType type in PlayerPrefsJson.AllSaveFileTypes) isAllRead &= LoadFile(type);
        if (isAllRead)
        {
            MoveKeysToTheirFiles();
            ConvertOldSettings();
        }
        // A save without a version counts as current, because converting an old one erases some results.
        int version = VersionOf(generalPrefs) ?? GCNS.releaseNumber;
        if (savedCurrentLevelName.IsSet && (version <= 34 || generalPrefs.Get<object?>(savedCurrentLevelName.Key, null) is int))
            savedCurrentLevel = "0-0";
        if (version <= 47) ResetXtraWorlds();
        LoadCalibrationPresets();
        pemmelStoryProgress = StoryProgressFromResults(pemmelStoryProgress);
        generalPrefs.SetInt(VersionKey, GCNS.releaseNumber);
        customPrefs.SetInt(VersionKey, GCNS.releaseNumber);
        // Create missing files. If another copy of the game was started first, this one can't write them yet, but remembers the
        // converted text: the first copy writes the same when it ends, even without new progress.
        if (!RunningCopy.IsFirst || !Array.TrueForAll(PlayerPrefsJson.AllSaveFileTypes, PlayerPrefsJson.SaveFileExists)) Save();
    }

    /// <summary>
    /// The version that wrote a save; null if it is unknown. Other programs that edit saves may have stored it as a string.
    /// </summary>
    private static int? VersionOf(PlayerPrefsJson store) =>
        int.TryParse(store.GetString(VersionKey), out int number) || (number = store.GetInt(VersionKey)) > 0 ? number : null;

    private static bool LoadFile(SaveFileType type)
    {
        try
        {
            if (PlayerPrefsJson.LoadFile(type, backup: false, out Dictionary<string, object?> dict))
            {
                Register(type, dict).SaveBackup();
                return true;
            }
            // Older versions only had one save file, so a missing file doesn't mean that anything was lost.
            bool isMissing = !PlayerPrefsJson.SaveFileExists(type)
                && !File.Exists(PlayerPrefsJson.GetSaveFilePath(type, backup: true));
            bool isRead = PlayerPrefsJson.LoadFile(type, backup: true, out dict);
            PlayerPrefsJson.MarkCorruptFile(type, backup: false);
            if (!isRead) PlayerPrefsJson.MarkCorruptFile(type, backup: true);
            Register(type, dict);
            if (isRead || isMissing) return true;
            PersistenceSaver.Notify(static notification => notification.ShowDamagedSave());
            return false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The file couldn't be read, so no store is allowed to replace it when saving.
            ReportError(error);
            return false;
        }
    }

    private static PlayerPrefsJson Register(SaveFileType type, Dictionary<string, object?> dict)
    {
        var store = new PlayerPrefsJson(type, dict);
        PlayerPrefsJson.AddSaveFile(type, store);
        store.AllowReplacingFile();
        return store;
    }

    /// <summary>
    /// Moves keys to the file that they belong to. Older versions kept the results of level files in the general file. The other
    /// direction helps players whose files were swapped.
    /// </summary>
    private static void MoveKeysToTheirFiles()
    {
        try
        {
            MoveKeys(generalPrefs, customPrefs, BelongsInCustomFile);
            MoveKeys(customPrefs, generalPrefs, static key => !BelongsInCustomFile(key));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            ReportError(error);
        }
    }

    /// <summary>Saves the file that gets the keys before removing them from the other one, so that none can be lost.</summary>
    private static void MoveKeys(PlayerPrefsJson from, PlayerPrefsJson to, Predicate<string> shouldMove)
    {
        string[] keys = from.Keys.Where(key => shouldMove(key) && !to.HasKey(key)).ToArray();
        if (keys.Length == 0) return;
        foreach (string key in keys) from.CopyKey(key, to);
        to.Save();
        foreach (string key in keys) from.RemoveKey(key);
    }

    private static bool BelongsInCustomFile(string key) =>
        SavedValue.All.Any(value => value.Location == SaveLocation.CustomLevels && value.MatchesKey(key));

    private static void ConvertOldSettings()
    {
        ConvertFlag("skipIntroAfterFirstTry", savedSkipIntro.Key, defaultValue: true);
        ConvertFlag("perfectsOnlyMode", savedHitMarginLimit.Key, defaultValue: false);
        foreach (SavedValue<bool> face in new[] { savedFaceBlue, savedFaceRed })
            if (generalPrefs.Get<object?>(face.Key, null) is string text) face.Value = bool.TryParse(text, out bool flag) && flag;
    }

    private static void ConvertFlag(string oldKey, string newKey, bool defaultValue)
    {
        if (!generalPrefs.HasKey(oldKey)) return;
        generalPrefs.SetInt(newKey, generalPrefs.GetBool(oldKey, defaultValue) ? 1 : 0);
        generalPrefs.RemoveKey(oldKey);
    }

    private static void ResetXtraWorlds()
    {
        unlockedXF = false;
        foreach (string world in GCNS.allWorlds)
            if (QelUtils.IsXtra(world)) ResetWorldProgress(world);
    }

    private static void LoadCalibrationPresets()
    {
        scrConductor.userPresets = [];
        foreach (object? entry in generalPrefs.GetList(CalibrationKey) ?? [])
        {
            var preset = new CalibrationPreset { confident = true };
            if (entry is Dictionary<string, object?> dict && preset.FromDict(dict)) scrConductor.userPresets.Add(preset);
            else Log.Warning("A saved calibration is damaged and left out");
        }
    }

    /// <summary>
    /// The story continues with the scene after the last completed world. Players who quit at the results of that world haven't
    /// seen the scene yet.
    /// </summary>
    private static int StoryProgressFromResults(int progress)
    {
        if (progress <= 5 && IsBeaten("T5")) return 6;
        if (progress <= 3 && IsBeaten("T4")) return 4;
        return progress < 2 && IsBeaten("T3") ? 2 : progress;
    }

    private static bool IsBeaten(string world) => GCNS.worldData.ContainsKey(world) && IsWorldComplete(world);
}
