namespace Tessaroon;

// Progress that is derived from the saved results.
public static partial class Persistence
{
    public static int bonusWorldIndex => IndexOf("B");
    private static bool hasBeatBonusLevel => IsWorldComplete(bonusWorldIndex);

    public static bool IsWorldComplete(int world, bool ignoreFools = false) =>
        QelC.forceUnlockAllLevels || GetPercentCompletion(world, ignoreFools) >= 1;
    public static bool IsWorldComplete(string world) => IsWorldComplete(IndexOf(world));
    public static bool IsWorldPerfect(int world) => GetBestPercentAccuracy(world) >= 1;

    public static bool IsSpeedTrialComplete(int world)
    {
        if (QelC.forceUnlockAllLevels) return true;
        foreach ((string key, GCNS.WorldData data) in GCNS.worldData)
            if (data.index == world) return GetBestSpeedMultiplier(world) > GetSpeedTrialAimForWorld(key) - 0.01f;
        return false;
    }

    /// <summary>
    /// The speed that completes a world's speed trial. In April's joke mode, that of the world's joke version, if there is one.
    /// </summary>
    public static float GetSpeedTrialAimForWorld(string world)
    {
        bool isJoke = GCS.FOOL_JOKER && !world.EndsWith('J');
        return isJoke && GCNS.worldData.TryGetValue(world + "J", out GCNS.WorldData? joke)
            ? joke.trialAim
            : GCNS.worldData[world].trialAim;
    }

    /// <summary>How far the player is in the main worlds: from -1, nothing played, to 10, everything perfect.</summary>
    public static int GetOverallProgressStage()
    {
        int stage = savedCurrentLevel is "1-1" or "0-0" ? -1 : 0;
        if (IsWorldComplete(0)) stage = 1;
        if (IsTrueForMainWorlds(static world => IsWorldComplete(world), count: 5)) stage = 3;
        if (IsWorldComplete(5)) stage = 5;
        if (IsTrueForMainWorlds(static world => IsWorldComplete(world))) stage = 6;
        if (IsTrueForMainWorlds(IsSpeedTrialComplete)) stage = hasBeatBonusLevel ? 8 : 7;
        if (GCS.FOOL_JOKER || !hasBeatBonusLevel || !IsTrueForMainWorlds(IsWorldPerfect)) return stage;
        return IsTrueForMainWorlds(GetIsHighestPossibleAcc) && GetIsHighestPossibleAcc(bonusWorldIndex) ? 10 : 9;
    }

    public static bool ShouldShowSpeedTrials() => GetOverallProgressStage() > 4;
    public static bool GetSpeedTrialsAvailable() => ShouldShowSpeedTrials();

    private static bool IsTrueForMainWorlds(Predicate<int> predicate, int count = 6)
    {
        for (int world = 0; world < count; world++)
            if (!predicate(world)) return false;
        return true;
    }
}
