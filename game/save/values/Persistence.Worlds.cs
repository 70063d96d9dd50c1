namespace Tessaroon;

// Results of the built-in worlds, by the world's index in the world table.
public static partial class Persistence
{
    /// <summary>What a world's keys end in. The April-fools mode keeps a record of its own.</summary>
    public static string dd(int worldIndex, bool ignoreFools = false)
    {
        bool isJoke = GCS.FOOL_JOKER && !ignoreFools && worldIndex < 1000;
        return (isJoke ? worldIndex + 1000 : worldIndex).ToString("00");
    }

    /// <summary>1 or more is complete.</summary>
    public static float GetPercentCompletion(int world, bool ignoreFools = false) =>
        generalPrefs.GetFloat("percentCompletion" + dd(world, ignoreFools));
    public static float GetPercentCompletion(string world, bool ignoreFools = false) =>
        GetPercentCompletion(IndexOf(world), ignoreFools);
    public static void SetPercentCompletion(int world, float completion) =>
        generalPrefs.SetFloat("percentCompletion" + dd(world), completion);
    public static void SetPercentCompletion(string world, float completion) => SetPercentCompletion(IndexOf(world), completion);

    /// <summary>1 is perfect; values above 1 occur.</summary>
    public static float GetBestPercentAccuracy(int world) => generalPrefs.GetFloat("bestPercentAccuracy" + dd(world));
    public static void SetBestPercentAccuracy(int world, float accuracy) =>
        generalPrefs.SetFloat("bestPercentAccuracy" + dd(world), accuracy);
    public static float GetBestPercentXAccuracy(int world) => generalPrefs.GetFloat("bestPercentXAccuracy" + dd(world));
    public static void SetBestPercentXAccuracy(int world, float accuracy) =>
        generalPrefs.SetFloat("bestPercentXAccuracy" + dd(world), accuracy);
    public static float GetBestSpeedMultiplier(int world) => generalPrefs.GetFloat("bestSpeedMultiplier" + dd(world));
    public static void SetBestSpeedTrial(int world, float multiplier) =>
        generalPrefs.SetFloat("bestSpeedMultiplier" + dd(world), multiplier);

    public static int GetWorldAttempts(int world) => generalPrefs.GetInt("worldAttempts" + dd(world));
    public static void SetWorldAttempts(int world, int attempts) => generalPrefs.SetInt("worldAttempts" + dd(world), attempts);

    public static void IncrementWorldAttempts(int world)
    {
        SetWorldAttempts(world, GetWorldAttempts(world) + 1);
        Save();
    }

    public static int GetWorldAttemptsWithoutNewBest(int world) => generalPrefs.GetInt("worldAttemptsWithoutNewBest" + dd(world));
    public static void SetWorldAttemptsWithoutNewBest(int world, int attempts) =>
        generalPrefs.SetInt("worldAttemptsWithoutNewBest" + dd(world), attempts);

    public static void IncrementWorldAttemptsWithoutNewBest(int world)
    {
        SetWorldAttemptsWithoutNewBest(world, GetWorldAttemptsWithoutNewBest(world) + 1);
        Save();
    }

    /// <summary>The highest level of the world that was reached.</summary>
    public static int GetLevelTutorialProgress(int world) => generalPrefs.GetInt("tutorialProgress" + dd(world));
    public static int GetLevelTutorialProgress(string world) => GetLevelTutorialProgress(IndexOf(world));
    public static void SetLevelTutorialProgress(int world, int level) =>
        generalPrefs.SetInt("tutorialProgress" + dd(world), level);
    public static void SetLevelTutorialProgress(string world, int level) => SetLevelTutorialProgress(IndexOf(world), level);

    /// <summary>Cleared with every judgement perfect.</summary>
    public static bool GetIsHighestPossibleAcc(int world) => generalPrefs.GetBool("isHighestPossibleAcc" + dd(world));

    public static void SetIsHighestPossibleAcc(int world, bool isHighest, bool save = false)
    {
        generalPrefs.SetBool("isHighestPossibleAcc" + dd(world), isHighest);
        if (save) Save();
    }

    private static int IndexOf(string world) => GCNS.worldData[world].index;
}
