namespace Tessaroon.Studio;

/// <summary>
/// The path of T4: white paper under a noon sky. In the middle part, the view is upside down, unless effects are reduced.
/// </summary>
internal static class NoonLevel
{
    private const double UpsideDownFromBeat = 174, UpsideDownUntilBeat = 313;

    /// <summary>
    /// Beats of single steps with their own speed. The planets turn further or less far there, which bends the path where the
    /// tune alone would lead it up or down, out of view.
    /// </summary>
    private static readonly (double Beat, double Speed)[] bends = [(8, 1.5), (24, 1.5), (UpsideDownUntilBeat, 1.5), (317, 0.5), (381, 1.5)],
        normalBends = [(236.7, 0.875)], extraBends = [(64, 1.5), (169, 1.5)];

    public static readonly LevelStyle Style = new("fffaf0", "12183a", 130);

    public static LevelDraft Make(LevelScore score, Phrase[] steps)
    {
        var level = new LevelBuilder("Noon", "main.ogg", score.Tempo, "00000000", Style)
        {
            Road = new Road { Tempo = score.Tempo, HeadingWeight = 6, ComparedTileCount = 10 },
        };
        level.AnimateTiles("Fade", 10, "Fade", 8);
        int turnTile = 0;
        int[] tiles = Array.ConvertAll(steps, phrase =>
        {
            if (level.Road.NextBeat == UpsideDownFromBeat) turnTile = level.Road.NextTile;
            // While the view is upside down, the planets walk to the left in the world, which is right on the screen.
            level.Road.SetHeading(level.Road.NextBeat is >= UpsideDownFromBeat and < UpsideDownUntilBeat ? 180 : 0);
            // Where the song's tempo halves to 75, the steps keep their pace.
            return level.Road.AddTune(phrase, mayTwirl: true, score.Tempo.BpmAt(level.Road.NextBeat) == 75 ? static _ => 2 : null);
        });
        foreach ((double beat, double speed) in (ReadOnlySpan<(double, double)>)[.. bends, .. score == NoonScore.Extra ? extraBends : normalBends])
            level.Road.SetPace(level.Road.TileOn(beat), speed);
        // After the light goes on, the path leads down like stairs, away from the lamp.
        for (int tile = level.Road.TileOn(24); tile < level.Road.TileOn(28); tile++) level.Road.PreferDirection(tile, -45);
        // Lead the path down first, otherwise it would run back over itself.
        for (int tile = turnTile; tile < turnTile + 8; tile++) level.Road.PreferDirection(tile, -90);
        level.BuildPath(score);
        for (int i = 0; i < steps.Length; i++)
            level.SetHitSounds(tiles[i], steps[i], static note => note.Press == Press.Midspin ? "Sidestick" : "ShakerLoud");
        return level.Draft;
    }
}
