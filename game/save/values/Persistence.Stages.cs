namespace Tessaroon;

// What follows from the saved results.
public static partial class Persistence
{
    public static int bonusWorldIndex => IndexOf("B");
    public static bool hasBeatBonusLevel => IsWorldComplete(bonusWorldIndex);

    public static bool IsWorldComplete(int world, bool ignoreFools = false) => QelC.forceUnlockAllLevels || GetPercentCompletion(world, ignoreFools) >= 1;
    public static bool IsWorldComplete(string world) => IsWorldComplete(IndexOf(world));
    public static bool IsWorldPerfect(int world) => GetBestPercentAccuracy(world) >= 1;
    public static bool IsSpeedTrialComplete(int world) => false; // declared only
    public static float GetSpeedTrialAimForWorld(string world) => GCNS.worldData[world].trialAim; // declared only

    /// <summary>From -1, nothing played, to 10, everything perfect.</summary>
    public static int GetOverallProgressStage() => 0; // declared only

    public static bool ShouldShowSpeedTrials() => GetOverallProgressStage() > 4;
    public static bool GetSpeedTrialsAvailable() => ShouldShowSpeedTrials();
}
