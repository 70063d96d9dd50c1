namespace Tessaroon.Studio;

/// <summary>The path of T2. It runs to the right, past everything that keeps somebody awake.</summary>
internal static class LowTideLevel
{
    /// <summary>From this beat on, the planets turn more slowly.</summary>
    private const double TiredFromBeat = 193;

    /// <summary>Beats of single steps with their own speed. They bend the path before it runs up or down, out of view.</summary>
    private static readonly (double Beat, double Speed)[] extraBends = [(1, 1.5), (32, 1.5), (116, 1.5), (145.5, 2), (178.5, 2)];

    public static readonly LevelStyle Style = new("f4ead6", "1b1a48", 130);

    public static LevelDraft Make(LevelScore score, Phrase[] steps)
    {
        var level = new LevelBuilder("Low Tide", "main.ogg", score.Tempo, "00000000", Style)
        {
            Road = new Road { Tempo = score.Tempo, HeadingWeight = 6, ComparedTileCount = 10 },
        };
        level.AnimateTiles("Fade", 10, "Fade", 8);
        int[] tiles = Array.ConvertAll(steps, phrase => level.Road.AddTune(phrase, mayTwirl: true, PaceFunctionAt(level.Road.NextBeat)));
        if (score == LowTideScore.Extra)
        {
            foreach ((double beat, double speed) in extraBends) level.Road.SetPace(level.Road.TileOn(beat), speed);
            // Lead the path up, because the strips of the music box are below it.
            for (int tile = level.Road.TileOn(32); tile < level.Road.TileOn(58); tile++) level.Road.PreferDirection(tile, 45);
            AdjustLastMidspinAngles(level.Road);
        }
        level.BuildPath(score);
        for (int i = 0; i < steps.Length; i++)
            level.SetHitSounds(tiles[i], steps[i], static note => note.Press == Press.Midspin ? "Sidestick" : "ShakerLoud");
        return level.Draft;
    }

    /// <summary>
    /// The planets' speed for a note's length. Quarter beats are taken at double speed, because the path would otherwise turn
    /// back onto the previous tile. Towards the end, the planets slow down like the song, and the path runs in long waves.
    /// </summary>
    private static Func<double, double> PaceFunctionAt(double beat) =>
        beat >= TiredFromBeat ? static _ => 2 / 3.0 : static beats => beats == 0.25 ? 2 : 1;

    /// <summary>
    /// Changes the angles of the last three <see cref="LowTideScore.Holes"/>, midspins that start from the same tile. At right
    /// angles, they would leave no side on which the path could continue.
    /// </summary>
    private static void AdjustLastMidspinAngles(Road road)
    {
        int first = LowTideScore.Holes[^3].Tile;
        // Each midspin takes two tiles: there and back.
        for (int tile = first; tile < first + 4; tile++) road.SetPace(tile, 4 / 3.0);
        for (int tile = first + 4; tile < first + 6; tile++) road.SetPace(tile, 2 / 3.0);
    }
}
