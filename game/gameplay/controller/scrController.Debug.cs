namespace Tessaroon;

/// <summary>Hidden modes, keys for testing levels, and counters of the time played.</summary>
public partial class scrController
{
    public const float boothModeDebounceCooldownTime = 0.1f;
    public const float MaxTimeToTypeDebugCheat = 8;
    public const float IntervalToUpdateSteamStats = 120;

    public static float lastTimeStatsUploaded;

    public float boothModeDebounceCounter;
    public float debugTileTime = -100;
    public bool benchmarkMode;

    public void DebugTileEnter() { } // declared only
    public void ClearAllAchievements() { } // declared only
    public void SkipLevel() { } // declared only
}
