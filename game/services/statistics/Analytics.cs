namespace Tessaroon;

/// <summary>Seconds spent in each part of the game, in real time. Nothing is sent anywhere.</summary>
public static class Analytics
{
    public static float OfficialLevelsTime;
    public static float customLevelsTime;
    public static float editorMakingTime;
    public static float editorPlayingTime;

    public static void UploadStatsToSteam() { }
}
