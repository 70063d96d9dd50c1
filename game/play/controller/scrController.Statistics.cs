namespace Tessaroon;

/// <summary>How long levels are played.</summary>
public partial class scrController
{
    public const float IntervalToUpdateSteamStats = 120;

    public static double lastTimeStatsUploaded;

    private void AnalyticsUpdate()
    {
        if (!isScnGame && (gameworld || currFloor is { freeroamGenerated: true })) Analytics.OfficialLevelsTime += Time.RealDelta;
        if (isCLSLevel) Analytics.customLevelsTime += Time.RealDelta;
        if (Time.RealNow - lastTimeStatsUploaded <= IntervalToUpdateSteamStats) return;
        lastTimeStatsUploaded = Time.RealNow;
        Analytics.UploadStatsToSteam();
    }
}
