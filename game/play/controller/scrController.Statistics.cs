namespace Tessaroon;

/// <summary>Measures how long levels are played.</summary>
public partial class scrController
{
    private const float IntervalToUpdateSteamStats = 120;

    public static double lastTimeStatsUploaded;

    private void AnalyticsUpdate()
    {
        if (isOfficialLevel && (gameworld || currFloor is { freeroamGenerated: true })) Analytics.OfficialLevelsTime += Time.RealDelta;
        if (isCLSLevel) Analytics.customLevelsTime += Time.RealDelta;
        UploadStatsWhenDue();
    }

    /// <summary>Also called by the editor, because this controller is disabled while a level is edited.</summary>
    internal static void UploadStatsWhenDue()
    {
        if (Time.RealNow - lastTimeStatsUploaded <= IntervalToUpdateSteamStats) return;
        lastTimeStatsUploaded = Time.RealNow;
        Analytics.UploadStatsToSteam();
    }
}
