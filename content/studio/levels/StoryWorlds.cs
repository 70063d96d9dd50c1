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

    /// <summary>The calm tune walks at half pace; what it sings in two beats is a straight line.</summary>
    private static bool IsCalm(Phrase tune) =>
        tune == Mainspring.Theme || tune == Mainspring.ThemeHigher || tune == Mainspring.ThemeAway || tune == Mainspring.Home;

    /// <summary>Where the band is full the player is its drummer; else his steps only tick.</summary>
    private static Func<Note, string> DrumsFor(Phrase tune)
    {
        bool isFull = tune == Mainspring.Calls || tune.Notes.Count > 20;
        return note => !isFull ? "Sidestick" : note.Beat % 1 > 0 ? "ShakerLoud" : note.Beat % 2 == 0 ? "KickRupture" : "SnareHouse";
    }

    /// <summary>Each phrase leans the view to the other side, so that the bars behind the road sway.</summary>
    private static void RollWithPhrases(Scenery level, Phrase[] tunes)
    {
        const double rollDeg = 4, zoom = 135;
        double beat = 0, next = 0;
        int tile = 1, before = 0, side = 1;
        foreach (Note note in BeatsOf(tunes))
        {
            beat = note.Beat;
            if (beat >= next)
            {
                if (before > 0) level.View(before, tile, zoom, side * rollDeg, PhraseBeats);
                (before, side) = (tile, -side);
                next = PhraseBeats * (Math.Floor(beat / PhraseBeats) + 1);
            }
            tile++;
        }
        level.View(before, tile, zoom, 0, PhraseBeats);
    }

    /// <summary>The notes of all tunes in a row, by the beats of the song.</summary>
    private static IEnumerable<Note> BeatsOf(Phrase[] tunes)
    {
        double start = 0;
        foreach (Phrase tune in tunes)
        {
            foreach (Note note in tune.Notes) yield return note with { Beat = start + note.Beat };
            start += tune.Beats;
        }
    }
}
