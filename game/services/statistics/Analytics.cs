namespace Tessaroon;

/// <summary>
/// Seconds spent in each part of the game, in real time, since the program was started. Nothing is sent anywhere;
/// <see cref="AnalyticsShowScene"/> shows them to testers.
/// </summary>
public static class Analytics
{
    public static float OfficialLevelsTime;
    public static float customLevelsTime;
    public static float editorMakingTime;
    public static float editorPlayingTime;

    /// <summary>
    /// Time spent in official levels, in custom levels, and editing and playing in the editor, recorded at each change of scene
    /// and every two minutes in between.
    /// </summary>
    public static readonly IReadOnlyList<StatsData> history =
    [
        new(nameof(OfficialLevelsTime)), new(nameof(customLevelsTime)), new(nameof(editorMakingTime)), new(nameof(editorPlayingTime)),
    ];

    /// <summary>How often each scene was entered.</summary>
    public static readonly Dictionary<string, int> visits = [];

    public static float[] Times => [OfficialLevelsTime, customLevelsTime, editorMakingTime, editorPlayingTime];

    public static void Begin()
    {
        Scenes.ActiveChanged -= CountVisit;
        Scenes.ActiveChanged += CountVisit;
    }

    /// <summary>Adds the current times to the history. There is no service to upload them to.</summary>
    public static void UploadStatsToSteam()
    {
        float[] times = Times;
        for (int i = 0; i < times.Length; i++) history[i].value = [.. history[i].value, times[i]];
    }

    private static void CountVisit(Scene scene)
    {
        visits[scene.Name] = visits.GetValueOrDefault(scene.Name) + 1;
        UploadStatsToSteam();
    }
}
