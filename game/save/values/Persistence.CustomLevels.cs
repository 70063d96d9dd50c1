/*
 * Keeps the results of level files, the count of plays and the subscriptions to featured levels in
 * customPrefs. The level's hash takes the place of the star in a key, so one SavedValue serves
 * many levels. Setters only change the dictionary in memory and overwrite without comparing, so
 * keeping a best result is up to the caller. The increment methods and the deletion also call
 * Save.
 */
namespace Tessaroon;

// Results of level files, by the level's hash.
public static partial class Persistence
{
    private static readonly SavedValue<float> savedCustomCompletion = PerLevel<float>("Completion");
    public static float GetCustomWorldCompletion(string hash) => savedCustomCompletion[hash];
    public static void SetCustomWorldCompletion(string hash, float completion) => savedCustomCompletion[hash] = completion;

    private static readonly SavedValue<int> savedCustomAttempts = PerLevel<int>("Attempts");
    public static int GetCustomWorldAttempts(string hash) => savedCustomAttempts[hash];
    public static void SetCustomWorldAttempts(string hash, int attempts) => savedCustomAttempts[hash] = attempts;

    public static void IncrementCustomWorldAttempts(string hash)
    {
        // Reads and then writes the same key; a level without an entry counts from 0, so its first
        // attempt stores 1.
        savedCustomAttempts[hash]++;
        Save();
    }

    private static readonly SavedValue<float> savedCustomAccuracy = PerLevel<float>("Accuracy");
    public static float GetCustomWorldAccuracy(string hash) => savedCustomAccuracy[hash];
    public static void SetCustomWorldAccuracy(string hash, float accuracy) => savedCustomAccuracy[hash] = accuracy;

    private static readonly SavedValue<float> savedCustomXAccuracy = PerLevel<float>("XAccuracy");
    public static float GetCustomWorldXAccuracy(string hash) => savedCustomXAccuracy[hash];
    public static void SetCustomWorldXAccuracy(string hash, float accuracy) => savedCustomXAccuracy[hash] = accuracy;

    private static readonly SavedValue<float> savedCustomSpeedTrial = PerLevel<float>("SpeedTrial");
    public static float GetCustomWorldSpeedTrial(string hash) => savedCustomSpeedTrial[hash];
    public static void SetCustomWorldSpeedTrial(string hash, float multiplier) => savedCustomSpeedTrial[hash] = multiplier;

    /// <summary>
    /// The default is -1 because 0 is a real result: a win without any start from a checkpoint.
    /// </summary>
    private static readonly SavedValue<int> savedCustomMinDeaths = PerLevel("MinDeaths", -1);
    /// <summary>Fewest starts from a checkpoint in a run that was won; -1 before the first win.</summary>
    public static int GetCustomWorldMinDeaths(string hash) => savedCustomMinDeaths[hash];
    public static void SetCustomWorldMinDeaths(string hash, int deaths) => savedCustomMinDeaths[hash] = deaths;

    private static readonly SavedValue<int> savedCustomPlayIndex = PerLevel("PlayIndex", -1);
    /// <summary>
    /// Number of the level's last start from the level browser, for sorting by last played; -1 if there was none.
    /// </summary>
    public static int GetCustomWorldPlayIndex(string hash) => savedCustomPlayIndex[hash];
    private static void SetCustomWorldPlayIndex(string hash, int index) => savedCustomPlayIndex[hash] = index;

    private static readonly SavedValue<bool> savedCustomIsHighestPossibleAcc = PerLevel<bool>("isHighestPossibleAcc");
    public static bool GetCustomWorldIsHighestPossibleAcc(string hash) => savedCustomIsHighestPossibleAcc[hash];
    public static void SetCustomWorldIsHighestPossibleAcc(string hash, bool isHighest) => savedCustomIsHighestPossibleAcc[hash] = isHighest;

    private static readonly SavedValue<int> savedTotalPlays = new("CLSTotalPlays", location: SaveLocation.CustomLevels);
    private static int GetCLSTotalPlays() => savedTotalPlays.Value;
    public static void SetCLSTotalPlays(int plays) => savedTotalPlays.Value = plays;

    private static void IncrementCLSTotalPlays()
    {
        savedTotalPlays.Value++;
        Save();
    }

    /// <summary>
    /// The total must rise before it is read, so that the level gets a number above those given out
    /// earlier. With a total of 7, it becomes 8 and the level's index is 8; a higher index means
    /// played more recently.
    /// </summary>
    public static void SetLastPlayedCustomWorld(string hash)
    {
        IncrementCLSTotalPlays();
        SetCustomWorldPlayIndex(hash, GetCLSTotalPlays());
    }

    private static readonly SavedValue<bool> savedFeaturedSubscription = new("SubscribedToFeatured_*", location: SaveLocation.CustomLevels);
    public static bool HasSubscribedToFeatured(ulong levelId) => savedFeaturedSubscription[levelId.ToString()];
    public static void SetSubscribedToFeatured(ulong levelId, bool subscribed) =>
        savedFeaturedSubscription[levelId.ToString()] = subscribed;

    /// <summary>Deletes the results of a level that no longer exists.</summary>
    public static void DeleteCustomWorldResults(string hash)
    {
        // The underscore after the hash keeps "ab" from also matching the keys of "abc". ToArray
        // collects the keys first, so that removing them doesn't change the collection being
        // enumerated. The prefix must stay in step with the pattern in PerLevel.
        foreach (string key in customPrefs.Keys.Where(key => key.StartsWith($"CustomWorld_{hash}_", StringComparison.Ordinal)).ToArray())
            customPrefs.RemoveKey(key);
        Save();
    }

    /// <summary>
    /// For the hash "abc", "Attempts" leads to the key "CustomWorld_abc_Attempts". No cloud rule is
    /// passed, so Merge never replaces these values.
    /// </summary>
    private static SavedValue<T> PerLevel<T>(string value, T defaultValue = default!) =>
        new($"CustomWorld_*_{value}", defaultValue, SaveLocation.CustomLevels);
}
