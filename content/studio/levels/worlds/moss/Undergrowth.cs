namespace Tessaroon.Studio;

/// <summary>What all pictures of world 5 have in common.</summary>
internal static class Undergrowth
{
    public const double BarBeats = 5;

    /// <summary>The ferns lean with the bars, neighbours to opposite sides.</summary>
    public static void Sway(Stage stage, string ferns, double end)
    {
        foreach ((int i, Actor fern) in stage.All(ferns).Index()) fern.Sway(0, end, BarBeats, turn: i % 2 == 0 ? 1.6 : -1.6);
    }
}
