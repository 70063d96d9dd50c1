namespace Tessaroon;

// Unlocked worlds, seen cutscenes and the story expansion.
public static partial class Persistence
{
    private const string SavedProgressKey = "savedProgress";

    private static readonly SavedValue<string> savedCurrentLevelName = new("currentLevel", "0-0");
    /// <summary>The level that "continue" leads to, such as "1-1"; "0-0" before the first built-in level was played.</summary>
    public static string savedCurrentLevel
    {
        get => savedCurrentLevelName.Value;
        set
        {
            savedCurrentLevelName.Value = value;
            Save();
        }
    }

    internal static readonly SavedValue<int> savedMaxLevel = new("maxlevel");
    /// <summary>
    /// Compares the level with the saved number, because <see cref="GCS.maxLevel"/> is only loaded in menus, and levels can be
    /// started without them.
    /// </summary>
    public static void SaveMaxLevel(int level)
    {
        savedMaxLevel.Value = GCS.maxLevel = Math.Max(savedMaxLevel.Value, level);
        Save();
    }

    private static readonly SavedValue<bool> savedTutorialPassed = StickyFlag("passedTutorial");
    public static bool passedMobileTutorial
    {
        get
        {
            bool passed = savedTutorialPassed.Value;
            if (GetOverallProgressStage() > 0) savedTutorialPassed.Value = true;
            return passed;
        }
        set => savedTutorialPassed.Value = value;
    }

    private static readonly SavedValue<bool> savedUnlockedXF = StickyFlag("unlockedXtra");
    public static bool unlockedXF { get => !GCS.d_booth && savedUnlockedXF.Value; set => savedUnlockedXF.Value = value; }

    private static readonly SavedValue<bool> savedUnlockedXC = StickyFlag("unlockedXC");
    public static bool unlockedXC { get => savedUnlockedXC.Value; set => savedUnlockedXC.Value = value; }

    private static readonly SavedValue<bool> savedUnlockedXH = StickyFlag("unlockedXH");
    public static bool unlockedXH { get => savedUnlockedXH.Value; set => savedUnlockedXH.Value = value; }

    private static readonly SavedValue<bool> savedUnlockedXR = StickyFlag("unlockedXR");
    public static bool unlockedXR { get => savedUnlockedXR.Value; set => savedUnlockedXR.Value = value; }

    private static readonly SavedValue<bool> savedUnlockedJolv = StickyFlag("unlockedJolv");
    /// <summary>
    /// Whether the world "Toy Box" is open: once the other two worlds below the stairs are complete, or if it was played before.
    /// </summary>
    public static bool unlockedJolv
    {
        get
        {
            if (!savedUnlockedJolv.Value && (GetWorldAttempts(IndexOf("MO")) > 0 || IsWorldComplete("MO")
                || (IsWorldComplete("MN") && IsWorldComplete("ML")))) savedUnlockedJolv.Value = true;
            return savedUnlockedJolv.Value;
        }
        set => savedUnlockedJolv.Value = value;
    }

    private static readonly SavedValue<bool> savedFirst5Cutscene = StickyFlag("playedFirst5WorldsCutscene");
    public static bool playedFirst5WorldsCutscene { get => savedFirst5Cutscene.Value; set => savedFirst5Cutscene.Value = value; }

    private static readonly SavedValue<bool> savedWorld6Cutscene = StickyFlag("keyPlayedWorld6Cutscene");
    public static bool playedWorld6Cutscene { get => savedWorld6Cutscene.Value; set => savedWorld6Cutscene.Value = value; }

    private static readonly SavedValue<int> savedStoryProgress = new("dlcStoryProgress", cloudRule: CloudMergeRule.LargerWins);
    public static int pemmelStoryProgress { get => savedStoryProgress.Value; set => savedStoryProgress.Value = value; }

    /// <summary>Moves the story forwards to this point, but never back.</summary>
    public static void AdvanceStoryTo(int progress)
    {
        if (pemmelStoryProgress >= progress) return;
        pemmelStoryProgress = progress;
        Save();
    }

    private static readonly SavedValue<int> savedStoryEXProgress = new("dlcEXProgress", cloudRule: CloudMergeRule.LargerWins);
    public static int pemmelEXProgress { get => savedStoryEXProgress.Value; set => savedStoryEXProgress.Value = value; }

    private static readonly SavedValue<bool> savedPuzzleComplete = StickyFlag("banishmentPuzzleComplete");
    public static bool banishmentPuzzleComplete { get => savedPuzzleComplete.Value; set => savedPuzzleComplete.Value = value; }

    private static readonly SavedValue<float> savedT5Time = new("dlcT5Time", 60, cloudRule: CloudMergeRule.SmallerWins);
    /// <summary>In seconds.</summary>
    public static float t5BestTime { get => savedT5Time.Value; set => savedT5Time.Value = value; }

    private static readonly SavedValue<string> savedMedals = new("dlcMedals*", "");
    /// <summary>The grade of each medal in a story world, from 0 to 3.</summary>
    public static int[] GetMedalsForDLCLevel(string world) => ParseMedals(world, savedMedals[world]);
    public static void SetMedalsForDLCLevel(string world, int[] medals) =>
        SetMedalsForDLCLevel(world, string.Concat(medals.Select(static medal => medal.ToString()[0])));

    public static void SetMedalsForDLCLevel(string world, string medals)
    {
        int count = GCNS.worldData[world].medalCount;
        if (medals.Length == count) savedMedals[world] = medals;
        else Log.Error($"medals count should be {count}!");
    }

    private static void ResetMedalsForDLCLevel(string world) => savedMedals[world] = "";

    /// <summary>The unfinished run that can be continued from its checkpoint; empty if there is none.</summary>
    public static Dictionary<string, object?> GetSavedProgress() => generalPrefs.GetDict(SavedProgressKey) ?? [];
    public static void SetSavedProgress(Dictionary<string, object?> progress) => generalPrefs.SetDict(SavedProgressKey, progress);
    public static void DeleteSavedProgress() => generalPrefs.RemoveKey(SavedProgressKey);

    /// <summary>Deletes the unfinished run if it is in this world. The player can still continue one in another world.</summary>
    public static void DeleteSavedProgress(string? world)
    {
        string unfinished = GetSavedProgress().GetValueOrDefault("level") as string ?? "";
        if (unfinished.StartsWith(world + "-", StringComparison.Ordinal)) DeleteSavedProgress();
    }

    private static int[] ParseMedals(string world, string saved)
    {
        int count = GCNS.worldData[world].medalCount;
        return saved.Length == count ? saved.Select(static digit => digit - '0').ToArray() : new int[count];
    }

    private static SavedValue<bool> StickyFlag(string key) => new(key, cloudRule: CloudMergeRule.LargerWins);
}
