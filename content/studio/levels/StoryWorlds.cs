namespace Tessaroon.Studio;

/// <summary>
/// The levels of the story. What happens behind their roads is staged by scripts of the game, which know the song by its beats;
/// here the road is laid along the tunes and the view rolls with each phrase.
/// </summary>
public static class StoryWorlds
{
    private const string Cream = "f6ecd8", Ink = "0b0d1c";
    private const double PhraseBeats = 8;

    public static void Save(string folder)
    {
        BarsLevel(166.25, 6, Mainspring.Tunes).Save(Path.Combine(folder, "T1/main.korvex"));
        BarsLevel(174, 9, MainspringWound.Tunes).Save(Path.Combine(folder, "T1EX/main.korvex"));
    }

    private static LevelSheet BarsLevel(double bpm, int difficulty, Phrase[] tunes)
    {
        var level = new Scenery("Mainspring", "main.ogg", bpm, difficulty, "00000000", new(Cream, Ink, 130));
        level.AnimateTiles("Extend", 8, "Retract", 8);
        int[] tiles = Array.ConvertAll(tunes, tune => level.Road.Follow(tune, mayTwirl: true, IsCalm(tune) ? _ => 0.5 : null));
        level.Road.Lay(level.Sheet);
        for (int i = 0; i < tunes.Length; i++) level.Drum(tiles[i], tunes[i], DrumsFor(tunes[i]));
        RollWithPhrases(level, tunes);
        return level.Sheet;
    }

    /// <summary>
    /// At half pace the calm tune's two beats are a straight line, and where only single beats are counted the road has teeth.
    /// </summary>
    private static bool IsCalm(Phrase tune) =>
        tune == Mainspring.Theme || tune == Mainspring.ThemeHigher || tune == Mainspring.ThemeAway || tune == Mainspring.Home
        || tune.Notes.Count > 1 && tune.Notes.All(static note => note.Beats == 1);

    /// <summary>Where the band is full the player is its drummer; else his steps only tick.</summary>
    private static Func<Note, string> DrumsFor(Phrase tune)
    {
        bool isFull = tune == Mainspring.Calls || tune.Notes.Count > 20;
        return note => !isFull ? "Sidestick" : note.Beat % 1 > 0 ? "ShakerLoud" : note.Beat % 2 == 0 ? "KickRupture" : "SnareHouse";
    }

    /// <summary>
    /// Each phrase leans the view to the other side, so that the bars behind the road sway; the last one sets it upright again.
    /// Quick parts are seen from further away.
    /// </summary>
    private static void RollWithPhrases(Scenery level, Phrase[] tunes)
    {
        const double rollDeg = 4;
        var starts = new List<(int Tile, double Zoom)>();
        double beat = 0, next = 0;
        int tile = 1;
        foreach (Phrase tune in tunes[..^1])
        {
            foreach (Note note in tune.Notes)
            {
                if (beat + note.Beat >= next)
                {
                    starts.Add((tile, IsCalm(tune) ? 122 : tune.Notes.Count > 20 ? 145 : 130));
                    next = PhraseBeats * (Math.Floor((beat + note.Beat) / PhraseBeats) + 1);
                }
                tile++;
            }
            beat += tune.Beats;
        }
        for (int i = 0; i < starts.Count; i++)
        {
            bool isLast = i == starts.Count - 1;
            level.View(starts[i].Tile, isLast ? tile : starts[i + 1].Tile, starts[i].Zoom,
                isLast ? 0 : i % 2 == 0 ? rollDeg : -rollDeg, isLast ? PhraseBeats / 2 : PhraseBeats);
        }
    }
}
