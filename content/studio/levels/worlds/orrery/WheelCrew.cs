namespace Tessaroon.Studio;

/// <summary>Figures from the other levels of world 1 tread the wheels of 1-X, and walk whenever these turn.</summary>
internal static class WheelCrew
{
    private const double CalmBeat = 64, ClimbBeat = 96, EndBeat = 184;

    public static void Play(Stage stage)
    {
        stage.Add("1/main");
        foreach ((string name, double from) in new[] { ("bear", 8.0), ("frog", 32), ("horse", ClimbBeat), ("child", 112) })
        {
            Actor walker = stage[name];
            if (from < CalmBeat) Walk(walker, from, CalmBeat, 2);
            Walk(walker, Math.Max(from, ClimbBeat), EndBeat + 8, 1);
        }
    }

    private static void Walk(Actor walker, double from, double until, double stepBeats) =>
        walker.PlayFrames(from, until, stepBeats, $"orrery-crew/{walker.Name}-1", $"orrery-crew/{walker.Name}-0");
}
