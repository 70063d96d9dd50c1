namespace Tessaroon;

/// <summary>
/// Shows testers in the pause menu how much time was spent in each part of the game since the program was started, as text and as
/// a graph.
/// </summary>
public sealed class AnalyticsShowScene : Component
{
    private const string Browser = GCNS.sceneCustomLevelSelect, Editor = GCNS.sceneEditor;

    public Text hours = null!, visits = null!;
    /// <summary>In the order of <see cref="Analytics.history"/>.</summary>
    public Polyline[] lines = [];

    public override void OnEnable()
    {
        float[] times = Analytics.Times;
        string[] names = ["Our levels", "Custom levels", "Editing", "Playing in the editor"];
        hours.Content = string.Join('\n', names.Select((name, i) =>
            $"<color=#{lines[i].Color.ToHex()}>{name}: {TimeSpan.FromSeconds(times[i]):h\\:mm\\:ss}</color>"));
        visits.Content = $"Entered: map {VisitsOf(GCNS.sceneLevelSelect)}, browser {VisitsOf(Browser)}, editor {VisitsOf(Editor)}";
        float maxSeconds = MathF.Max(times.Max(), 1);
        for (int i = 0; i < lines.Length; i++) Draw(lines[i], [.. Analytics.history[i].value, times[i]], maxSeconds);
    }

    private static int VisitsOf(string scene) => Analytics.visits.GetValueOrDefault(scene);

    private static void Draw(Polyline line, double[] values, float maxSeconds)
    {
        Vector2 size = line.RectTransform.Size;
        line.Points = [.. values.Select((value, i) =>
            new Vector2(i / MathF.Max(values.Length - 1, 1), (float)value / maxSeconds) * size)];
    }
}
