namespace Tessaroon;

// Unlocked worlds, seen cutscenes and the story expansion.
public static partial class Persistence
{
    /// <summary>Where "continue" leads, such as "1-1"; "0-0" before anything was played.</summary>
    public static string savedCurrentLevel
    {
        get => generalPrefs.GetString("currentLevel", "0-0");
        set
        {
            generalPrefs.SetString("currentLevel", value);
            Save();
        }
    }

    public static void SaveMaxLevel(int level)
    {
        GCS.maxLevel = Math.Max(GCS.maxLevel, level);
        generalPrefs.SetInt("maxlevel", GCS.maxLevel);
        Save();
    }

    public static bool passedMobileTutorial
    {
        get
        {
            bool passed = generalPrefs.GetBool("passedTutorial");
            if (GetOverallProgressStage() > 0) generalPrefs.SetBool("passedTutorial", true);
            return passed;
        }
        set => generalPrefs.SetBool("passedTutorial", value);
    }

    public static bool unlockedXF
    {
        get => !GCS.d_booth && generalPrefs.GetBool("unlockedXtra");
        set => generalPrefs.SetBool("unlockedXtra", value);
    }
    public static bool unlockedXC { get => generalPrefs.GetBool("unlockedXC"); set => generalPrefs.SetBool("unlockedXC", value); }
    public static bool unlockedXH { get => generalPrefs.GetBool("unlockedXH"); set => generalPrefs.SetBool("unlockedXH", value); }
    public static bool unlockedXR { get => generalPrefs.GetBool("unlockedXR"); set => generalPrefs.SetBool("unlockedXR", value); }
    public static bool unlockedJolv
    {
        get => generalPrefs.GetBool("unlockedJolv");
        set => generalPrefs.SetBool("unlockedJolv", value);
    }
    public static bool playedFirst5WorldsCutscene
    {
        get => generalPrefs.GetBool("playedFirst5WorldsCutscene");
        set => generalPrefs.SetBool("playedFirst5WorldsCutscene", value);
    }
    public static bool playedWorld6Cutscene
    {
        get => generalPrefs.GetBool("keyPlayedWorld6Cutscene");
        set => generalPrefs.SetBool("keyPlayedWorld6Cutscene", value);
    }

    public static int pemmelStoryProgress
    {
        get => generalPrefs.GetInt("dlcStoryProgress");
        set => generalPrefs.SetInt("dlcStoryProgress", value);
    }
    public static int pemmelEXProgress
    {
        get => generalPrefs.GetInt("dlcEXProgress");
        set => generalPrefs.SetInt("dlcEXProgress", value);
    }
    public static bool banishmentPuzzleComplete
    {
        get => generalPrefs.GetBool("banishmentPuzzleComplete");
        set => generalPrefs.SetBool("banishmentPuzzleComplete", value);
    }
    /// <summary>In seconds.</summary>
    public static float t5BestTime
    {
        get => generalPrefs.GetFloat("dlcT5Time", 60);
        set => generalPrefs.SetFloat("dlcT5Time", value);
    }

    /// <summary>A grade from 0 to 3 for each medal of a story world.</summary>
    public static int[] GetMedalsForDLCLevel(string world) => MedalsOf(generalPrefs, world);
    public static void SetMedalsForDLCLevel(string world, int[] medals) =>
        SetMedalsForDLCLevel(world, string.Concat(medals.Select(static medal => medal.ToString()[0])));

    public static void SetMedalsForDLCLevel(string world, string medals)
    {
        int count = GCNS.worldData[world].medalCount;
        if (medals.Length == count) generalPrefs.SetString("dlcMedals" + world, medals);
        else Log.Error($"medals count should be {count}!");
    }

    public static void ResetMedalsForDLCLevel(string world) => generalPrefs.SetString("dlcMedals" + world, "");

    /// <summary>A run that was left in the middle of a level.</summary>
    public static Dictionary<string, object?> GetSavedProgress() => generalPrefs.GetDict("savedProgress") ?? [];
    public static void SetSavedProgress(Dictionary<string, object?> progress) => generalPrefs.SetDict("savedProgress", progress);
    public static void DeleteSavedProgress() => generalPrefs.RemoveKey("savedProgress");

    private static int[] MedalsOf(PlayerPrefsJson prefs, string world)
    {
        int count = GCNS.worldData[world].medalCount;
        string saved = prefs.GetString("dlcMedals" + world);
        return saved.Length == count ? saved.Select(static digit => digit - '0').ToArray() : new int[count];
    }
}
