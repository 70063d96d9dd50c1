namespace Tessaroon.Studio;

/// <summary>The road of T2: it runs on to the right, past everything that keeps one awake.</summary>
internal static class LowTideLevel
{
    /// <summary>From this beat on.</summary>
    private const double Tired = 193;

    /// <summary>Single steps at a pace of their own, by their beats, that bend the road before it runs up or down, out of sight.</summary>
    private static readonly (double Beat, double Speed)[] bendsOfExtra = [(1, 1.5), (32, 1.5), (116, 1.5), (145.5, 2), (178.5, 2)];

    public static readonly Look Look = new("f4ead6", "1b1a48", 130);

    public static LevelSheet Make(LevelScore score, Phrase[] steps)
    {
        var level = new Scenery("Low Tide", "main.ogg", score.Tempo, "00000000", Look)
        {
            Road = new Road { Tempo = score.Tempo, Onward = 6, Memory = 10 },
        };
        level.AnimateTiles("Fade", 10, "Fade", 8);
        int[] tiles = Array.ConvertAll(steps, phrase => level.Road.Follow(phrase, mayTwirl: true, PaceAt(level.Road.NextBeat)));
        if (score == LowTideScore.Extra)
        {
            foreach ((double beat, double speed) in bendsOfExtra) level.Road.GoAt(level.Road.TileOn(beat), speed);
            // Below it lie the strips.
            for (int tile = level.Road.TileOn(32); tile < level.Road.TileOn(58); tile++) level.Road.Lead(tile, 45);
            SpreadLastHoles(level.Road);
        }
        level.LayRoad(score);
        for (int i = 0; i < steps.Length; i++)
            level.Drum(tiles[i], steps[i], static note => note.Press == Press.Midspin ? "Sidestick" : "ShakerLoud");
        return level.Sheet;
    }

    /// <summary>
    /// A quarter of a beat would turn back onto the tile before, so it is taken at double pace. Towards the end the planets tire as the
    /// song does, and the road runs in long waves.
    /// </summary>
    private static Func<double, double> PaceAt(double beat) => beat >= Tired ? static _ => 2 / 3.0 : static beats => beats == 0.25 ? 2 : 1;

    /// <summary>Three midspins from one tile: at right angles they would leave no side for the road to go on.</summary>
    private static void SpreadLastHoles(Road road)
    {
        int first = LowTideScore.Holes[^3].Tile;
        // Each is two tiles: there and back.
        for (int tile = first; tile < first + 4; tile++) road.GoAt(tile, 4 / 3.0);
        for (int tile = first + 4; tile < first + 6; tile++) road.GoAt(tile, 2 / 3.0);
    }
}
