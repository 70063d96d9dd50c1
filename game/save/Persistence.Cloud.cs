namespace Tessaroon;

// Merging a copy from the cloud: whatever is better stays.
public static partial class Persistence
{
    public static bool IsCompatibleWithCloud(PlayerPrefsJson cloud) => cloud.GetInt("version") <= GCNS.releaseNumber;

    /// <summary>The first merge of a run also takes over some settings.</summary>
    public static void CheckWithCloud(PlayerPrefsJson cloud, bool firstTime)
    {
        foreach (string world in GCNS.allWorlds) MergeWorld(cloud, world);
        MergeUnlocks(cloud);
        if (firstTime) MergeSettings(cloud);
    }

    private static void MergeWorld(PlayerPrefsJson cloud, string world)
    {
        string suffix = dd(IndexOf(world));
        string[] families = ["percentCompletion", "bestPercentAccuracy", "bestPercentXAccuracy", "bestSpeedMultiplier"];
        foreach (string family in families) KeepLargerFloat(cloud, family + suffix);
        foreach (string family in new[] { "worldAttempts", "worldAttemptsWithoutNewBest", "tutorialProgress" })
            KeepLargerInt(cloud, family + suffix);
        KeepTrue(cloud, "isHighestPossibleAcc" + suffix);
        if (!QelUtils.IsPemmel(world)) return;
        int[] medals = GetMedalsForDLCLevel(world), clouds = MedalsOf(cloud, world);
        SetMedalsForDLCLevel(world, medals.Zip(clouds, Math.Max).ToArray());
    }

    private static void MergeUnlocks(PlayerPrefsJson cloud)
    {
        foreach (string key in new[]
        {
            "unlockedXtra", "unlockedXC", "unlockedXH", "unlockedXR", "unlockedJolv", "passedTutorial",
            "playedFirst5WorldsCutscene", "keyPlayedWorld6Cutscene", "ratedGame", "banishmentPuzzleComplete",
        }) KeepTrue(cloud, key);
        foreach (string key in new[] { "dlcStoryProgress", "dlcEXProgress" }) KeepLargerInt(cloud, key);
        if (KeepLargerInt(cloud, "kaboomClears") | KeepLargerInt(cloud, "kaboomDeaths")) Save();
        t5BestTime = Math.Min(t5BestTime, cloud.GetFloat("dlcT5Time", 60));
    }

    /// <summary>A setting that the cloud copy lacks stays as the player chose it here.</summary>
    private static void MergeSettings(PlayerPrefsJson cloud)
    {
        string[] keys = ["hitErrorMeterSize", "hitErrorMeterShape", "multitapTileBehavior", "holdBehavior", "antiAliasing"];
        foreach (string key in keys)
            if (cloud.Get<object?>(key, null) is int number) generalPrefs.SetInt(key, number);
        foreach (string key in new[] { "freeroamInvuln", "showDetailedResults" })
            if (cloud.Get<object?>(key, null) is bool flag) generalPrefs.SetBool(key, flag);
    }

    private static void KeepLargerFloat(PlayerPrefsJson cloud, string key)
    {
        if (cloud.GetFloat(key) > generalPrefs.GetFloat(key)) generalPrefs.SetFloat(key, cloud.GetFloat(key));
    }

    private static bool KeepLargerInt(PlayerPrefsJson cloud, string key)
    {
        if (cloud.GetInt(key) <= generalPrefs.GetInt(key)) return false;
        generalPrefs.SetInt(key, cloud.GetInt(key));
        return true;
    }

    private static void KeepTrue(PlayerPrefsJson cloud, string key)
    {
        if (cloud.GetBool(key)) generalPrefs.SetBool(key, true);
    }
}
