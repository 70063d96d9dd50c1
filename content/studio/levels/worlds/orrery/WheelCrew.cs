namespace Tessaroon.Studio;

/// <summary>Figures from the other levels of world 1 tread the wheels of 1-X, and walk whenever these turn.</summary>
internal static class WheelCrew
{
    private const double Calm = 64, Climb = 96, End = 184;

    public static void Tread(Stage stage)
    {
        stage.Hang("1/main");
        foreach ((string name, double from) in new[] { ("bear", 8.0), ("frog", 32), ("horse", Climb), ("child", 112) })
        {
            Thing walker = stage[name];
            if (from < Calm) Walk(walker, from, Calm, 2);
            Walk(walker, Math.Max(from, Climb), End + 8, 1);
        }
    }

    private static void Walk(Thing walker, double from, double until, double stepBeats) =>
        walker.Run(from, until, stepBeats, $"orrery-crew/{walker.Name}-1", $"orrery-crew/{walker.Name}-0");
}
