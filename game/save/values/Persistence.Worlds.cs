/*
 * Keeps the results of each world under keys that end in a number, which dd makes from the world's
 * index and the joke mode and which takes the place of the * in the key. Overloads that take a
 * world's name look up its index and forward to the others. Plain setters overwrite without
 * comparing or saving, so callers must check for a new best first and call Save afterwards; the
 * increment methods save by themselves.
 */
namespace Tessaroon;

// Results of the built-in worlds, by the world's index in the world table. Merging with the cloud keeps the larger values.
public static partial class Persistence
{
    /// <summary>The number at the end of the keys for a world's results. The joke mode has separate results.</summary>
    private static string dd(int worldIndex, bool ignoreFools = false)
    {
        // Joke results lie 1000 above the normal ones: world 3 uses "03" normally and "1003" in
        // joke mode. An index of 1000 or more is left alone, so it is not shifted twice, and
        // ignoreFools picks the normal results even in joke mode.
        bool isJoke = GCS.FOOL_JOKER && !ignoreFools && worldIndex < 1000;
        return (isJoke ? worldIndex + 1000 : worldIndex).ToString("00");
    }

    private static readonly SavedValue<float> savedCompletion = PerWorld<float>("percentCompletion*");
    /// <summary>1 or more is complete.</summary>
    public static float GetPercentCompletion(int world, bool ignoreFools = false) => savedCompletion[dd(world, ignoreFools)];
    public static float GetPercentCompletion(string world, bool ignoreFools = false) =>
        GetPercentCompletion(IndexOf(world), ignoreFools);
    /// <summary>
    /// Has no ignoreFools: in joke mode it writes the joke result, which GetPercentCompletion with
    /// ignoreFools does not see.
    /// </summary>
    public static void SetPercentCompletion(int world, float completion) => savedCompletion[dd(world)] = completion;
    public static void SetPercentCompletion(string world, float completion) => SetPercentCompletion(IndexOf(world), completion);

    private static readonly SavedValue<float> savedAccuracy = PerWorld<float>("bestPercentAccuracy*");
    /// <summary>1 is perfect; values above 1 occur.</summary>
    public static float GetBestPercentAccuracy(int world) => savedAccuracy[dd(world)];
    public static void SetBestPercentAccuracy(int world, float accuracy) => savedAccuracy[dd(world)] = accuracy;

    private static readonly SavedValue<float> savedXAccuracy = PerWorld<float>("bestPercentXAccuracy*");
    public static float GetBestPercentXAccuracy(int world) => savedXAccuracy[dd(world)];
    public static void SetBestPercentXAccuracy(int world, float accuracy) => savedXAccuracy[dd(world)] = accuracy;

    private static readonly SavedValue<float> savedSpeedTrial = PerWorld<float>("bestSpeedMultiplier*");
    /// <summary>
    /// IsSpeedTrialComplete allows almost 0.01 below the aim: with an aim of 1.5, a saved 1.495
    /// completes the trial.
    /// </summary>
    public static float GetBestSpeedMultiplier(int world) => savedSpeedTrial[dd(world)];
    public static void SetBestSpeedTrial(int world, float multiplier) => savedSpeedTrial[dd(world)] = multiplier;

    private static readonly SavedValue<int> savedAttempts = PerWorld<int>("worldAttempts*");
    public static int GetWorldAttempts(int world) => savedAttempts[dd(world)];
    public static void SetWorldAttempts(int world, int attempts) => savedAttempts[dd(world)] = attempts;

    public static void IncrementWorldAttempts(int world)
    {
        savedAttempts[dd(world)]++;
        Save();
    }

    private static readonly SavedValue<int> savedAttemptsWithoutBest = PerWorld<int>("worldAttemptsWithoutNewBest*");
    public static int GetWorldAttemptsWithoutNewBest(int world) => savedAttemptsWithoutBest[dd(world)];
    public static void SetWorldAttemptsWithoutNewBest(int world, int attempts) => savedAttemptsWithoutBest[dd(world)] = attempts;

    public static void IncrementWorldAttemptsWithoutNewBest(int world)
    {
        savedAttemptsWithoutBest[dd(world)]++;
        Save();
    }

    private static readonly SavedValue<int> savedTutorialProgress = PerWorld<int>("tutorialProgress*");
    /// <summary>The highest numbered level of the world that was won.</summary>
    public static int GetLevelTutorialProgress(int world) => savedTutorialProgress[dd(world)];
    public static int GetLevelTutorialProgress(string world) => GetLevelTutorialProgress(IndexOf(world));
    public static void SetLevelTutorialProgress(int world, int level) => savedTutorialProgress[dd(world)] = level;
    public static void SetLevelTutorialProgress(string world, int level) => SetLevelTutorialProgress(IndexOf(world), level);

    private static readonly SavedValue<bool> savedIsHighestPossibleAcc = PerWorld<bool>("isHighestPossibleAcc*");
    /// <summary>Whether the world was completed with every judgement perfect.</summary>
    public static bool GetIsHighestPossibleAcc(int world) => savedIsHighestPossibleAcc[dd(world)];

    /// <summary>
    /// Without save, several results can be written first and then saved together with one Save.
    /// </summary>
    public static void SetIsHighestPossibleAcc(int world, bool isHighest, bool save = false)
    {
        savedIsHighestPossibleAcc[dd(world)] = isHighest;
        if (save) Save();
    }

    /// <summary>
    /// Suits results where more is better, with true above false; a best time needs SmallerWins, as
    /// t5BestTime has.
    /// </summary>
    private static SavedValue<T> PerWorld<T>(string key) => new(key, cloudRule: CloudMergeRule.LargerWins);

    /// <summary>
    /// Throws for a name that is not a key of the world table, so unknown names have to be checked
    /// first.
    /// </summary>
    private static int IndexOf(string world) => GCNS.worldData[world].index;
}
