namespace Tessaroon.Studio;

/// <summary>
/// The path of T4: white paper under a noon sky. In the middle part, the view is upside down, unless effects are reduced.
/// </summary>
internal static class NoonLevel
{
    private const double TurnsOver = 174, TurnsBack = 313;

    /// <summary>
    /// Beats of single steps with their own speed. The planets turn further or less far there, which bends the path where the
    /// tune alone would lead it up or down, out of view.
    /// </summary>
    private static readonly (double Beat, double Speed)[] bends = [(8, 1.5), (24, 1.5), (TurnsBack, 1.5), (317, 0.5), (381, 1.5)],
        bendsOfNormal = [(236.7, 0.875)], bendsOfExtra = [(64, 1.5), (169, 1.5)];

    public static readonly Look Look = new("fffaf0", "12183a", 130);

    public static LevelSheet Make(LevelScore score, Phrase[] steps)
    {
        var level = new Scenery("Noon", "main.ogg", score.Tempo, "00000000", Look)
        {
            Road = new Road { Tempo = score.Tempo, Onward = 6, Memory = 10 },
        };
        level.AnimateTiles("Fade", 10, "Fade", 8);
        int turn = 0;
        int[] tiles = Array.ConvertAll(steps, phrase =>
        {
            if (level.Road.NextBeat == TurnsOver) turn = level.Road.NextTile;
            // While the view is upside down, the planets walk to the left in the world, which is right on the screen.
            level.Road.Head(level.Road.NextBeat is >= TurnsOver and < TurnsBack ? 180 : 0);
            // Where the song's tempo halves to 75, the steps keep their pace.
            return level.Road.Follow(phrase, mayTwirl: true, score.Tempo.BpmAt(level.Road.NextBeat) == 75 ? static _ => 2 : null);
        });
        foreach ((double beat, double speed) in (ReadOnlySpan<(double, double)>)[.. bends, .. score == NoonScore.Extra ? bendsOfExtra : bendsOfNormal])
            level.Road.GoAt(level.Road.TileOn(beat), speed);
        // After the light goes on, the path leads down like stairs, away from the lamp.
        for (int tile = level.Road.TileOn(24); tile < level.Road.TileOn(28); tile++) level.Road.Lead(tile, -45);
        // Lead the path down first, otherwise it would run back over itself.
        for (int tile = turn; tile < turn + 8; tile++) level.Road.Lead(tile, -90);
        level.LayRoad(score);
        for (int i = 0; i < steps.Length; i++)
            level.Drum(tiles[i], steps[i], static note => note.Press == Press.Midspin ? "Sidestick" : "ShakerLoud");
        return level.Sheet;
    }
}
