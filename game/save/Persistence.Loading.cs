namespace Tessaroon;

// Reading the save files at start-up, and bringing what older versions wrote up to date.
public static partial class Persistence
{
    /// <summary>These belong to the device: a cloud copy must not bring another one's volume.</summary>
    private static readonly string[] deviceKeys =
    [
        "globalVolume", "musicVolume", "hitsoundVolume", "sfxVolume", "interfaceVolume", "language", "offset", "offset_v",
        "acceptedAgreement", "visualQuality", "visualEffects", "targetFramerate",
    ];

    private static readonly string[] customFileKeys = ["CLSTotalPlays", "CustomWorld_", "SubscribedToFeatured_"];

    /// <summary>Damaged copies are put aside, and what the other copy holds is kept.</summary>
    public static void Load()
    {
        PlayerPrefsJson.nonSyncedKeys = [.. deviceKeys];
        bool isAllRead = true;
        foreach (SaveFileType type in PlayerPrefsJson.AllSaveFileTypes) isAllRead &= LoadFile(type);
        if (isAllRead)
        {
            SortKeysIntoFiles();
            ConvertOldSettings();
        }
        int version = generalPrefs.GetInt("version");
        if (generalPrefs.HasKey("currentLevel") && (version <= 34 || generalPrefs.Get<object?>("currentLevel", null) is int))
            savedCurrentLevel = "0-0";
        if (version <= 47) ResetXtraWorlds();
        LoadCalibrationPresets();
        pemmelStoryProgress = StoryProgressOfResults(pemmelStoryProgress);
        generalPrefs.SetInt("version", GCNS.releaseNumber);
        customPrefs.SetInt("version", GCNS.releaseNumber);
        if (!isAllRead) Save();
    }

    private static bool LoadFile(SaveFileType type)
    {
        try
        {
            if (PlayerPrefsJson.LoadFile(type, backup: false, out Dictionary<string, object?> dict))
            {
                Register(type, dict).SaveBackup();
                return true;
            }
            bool isRead = PlayerPrefsJson.LoadFile(type, backup: true, out dict);
            PlayerPrefsJson.MarkCorruptFile(type, backup: false);
            if (!isRead) PlayerPrefsJson.MarkCorruptFile(type, backup: true);
            Register(type, dict);
            return isRead;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // What was not read is not owned either, so no save will replace it.
            NoteTrouble(error);
            return false;
        }
    }

    private static PlayerPrefsJson Register(SaveFileType type, Dictionary<string, object?> dict)
    {
        var store = new PlayerPrefsJson(type, dict);
        PlayerPrefsJson.AddSaveFile(type, store);
        store.TakeFile();
        return store;
    }

    /// <summary>Level results once lived in the general file. The way back helps a player whose files were swapped.</summary>
    private static void SortKeysIntoFiles()
    {
        foreach (string key in generalPrefs.Keys.Where(IsOfCustomFile).ToArray()) generalPrefs.MoveKey(key, customPrefs);
        foreach (string key in customPrefs.Keys.Where(static key => !IsOfCustomFile(key)).ToArray())
            customPrefs.MoveKey(key, generalPrefs);
    }

    private static bool IsOfCustomFile(string key) =>
        Array.Exists(customFileKeys, start => key.StartsWith(start, StringComparison.Ordinal));

    private static void ConvertOldSettings()
    {
        ConvertFlag("skipIntroAfterFirstTry", "skipIntro", defaultValue: true);
        ConvertFlag("perfectsOnlyMode", "hitMarginLimit", defaultValue: false);
        foreach (string key in new[] { "faceBlue", "faceRed" })
            if (generalPrefs.Get<object?>(key, null) is string text)
                generalPrefs.SetBool(key, bool.TryParse(text, out bool flag) && flag);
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
        foreach (object? entry in generalPrefs.GetList("calibrationPresets") ?? [])
        {
            var preset = new CalibrationPreset { confident = true };
            if (entry is Dictionary<string, object?> dict && preset.FromDict(dict)) scrConductor.userPresets.Add(preset);
            else Log.Warning("A saved calibration is damaged and left out");
        }
    }

    /// <summary>The story goes on behind the last world that was beaten.</summary>
    private static int StoryProgressOfResults(int progress)
    {
        if (progress <= 5 && IsBeaten("T5")) return 7;
        if (progress <= 3 && IsBeaten("T4")) return 4;
        return progress < 3 && IsBeaten("T3") ? 3 : progress;
    }

    private static bool IsBeaten(string world) => GCNS.worldData.ContainsKey(world) && IsWorldComplete(world);
}
