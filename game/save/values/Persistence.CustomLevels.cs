namespace Tessaroon;

// Results of level files, by the level's hash. They have a save file of their own.
public static partial class Persistence
{
    public static float GetCustomWorldCompletion(string hash) => customPrefs.GetFloat(CustomKey(hash, "Completion"));
    public static void SetCustomWorldCompletion(string hash, float completion) =>
        customPrefs.SetFloat(CustomKey(hash, "Completion"), completion);
    public static int GetCustomWorldAttempts(string hash) => customPrefs.GetInt(CustomKey(hash, "Attempts"));
    public static void SetCustomWorldAttempts(string hash, int attempts) =>
        customPrefs.SetInt(CustomKey(hash, "Attempts"), attempts);

    public static void IncrementCustomWorldAttempts(string hash)
    {
        SetCustomWorldAttempts(hash, GetCustomWorldAttempts(hash) + 1);
        Save();
    }

    public static float GetCustomWorldAccuracy(string hash) => customPrefs.GetFloat(CustomKey(hash, "Accuracy"));
    public static void SetCustomWorldAccuracy(string hash, float accuracy) =>
        customPrefs.SetFloat(CustomKey(hash, "Accuracy"), accuracy);
    public static float GetCustomWorldXAccuracy(string hash) => customPrefs.GetFloat(CustomKey(hash, "XAccuracy"));
    public static void SetCustomWorldXAccuracy(string hash, float accuracy) =>
        customPrefs.SetFloat(CustomKey(hash, "XAccuracy"), accuracy);
    public static float GetCustomWorldSpeedTrial(string hash) => customPrefs.GetFloat(CustomKey(hash, "SpeedTrial"));
    public static void SetCustomWorldSpeedTrial(string hash, float multiplier) =>
        customPrefs.SetFloat(CustomKey(hash, "SpeedTrial"), multiplier);
    /// <summary>The fewest checkpoints of a win; -1 before the first.</summary>
    public static int GetCustomWorldMinDeaths(string hash) => customPrefs.GetInt(CustomKey(hash, "MinDeaths"), -1);
    public static void SetCustomWorldMinDeaths(string hash, int deaths) =>
        customPrefs.SetInt(CustomKey(hash, "MinDeaths"), deaths);
    /// <summary>For sorting by last played; -1 before the first.</summary>
    public static int GetCustomWorldPlayIndex(string hash) => customPrefs.GetInt(CustomKey(hash, "PlayIndex"), -1);
    public static void SetCustomWorldPlayIndex(string hash, int index) => customPrefs.SetInt(CustomKey(hash, "PlayIndex"), index);
    public static bool GetCustomWorldIsHighestPossibleAcc(string hash) =>
        customPrefs.GetBool(CustomKey(hash, "isHighestPossibleAcc"));
    public static void SetCustomWorldIsHighestPossibleAcc(string hash, bool isHighest) =>
        customPrefs.SetBool(CustomKey(hash, "isHighestPossibleAcc"), isHighest);

    public static int GetCLSTotalPlays() => customPrefs.GetInt("CLSTotalPlays");
    public static void SetCLSTotalPlays(int plays) => customPrefs.SetInt("CLSTotalPlays", plays);

    public static void IncrementCLSTotalPlays()
    {
        SetCLSTotalPlays(GetCLSTotalPlays() + 1);
        Save();
    }

    public static bool HasSubscribedToFeatured(ulong levelId) => customPrefs.GetBool("SubscribedToFeatured_" + levelId);
    public static void SetSubscribedToFeatured(ulong levelId, bool subscribed) =>
        customPrefs.SetBool("SubscribedToFeatured_" + levelId, subscribed);

    private static string CustomKey(string hash, string value) => $"CustomWorld_{hash}_{value}";
}
