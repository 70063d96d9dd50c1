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
        MainspringLevel().Save(Path.Combine(folder, "T1/main.korvex"));
    }

    private static LevelSheet MainspringLevel()
    {
        var level = new Scenery("Mainspring", "main.ogg", 166.25, 6, "00000000", new(Cream, Ink, 130));
        level.AnimateTiles("Extend", 8, "Retract", 8);
        // The calm tune walks at half pace; what it sings in two beats is a straight line.
        static double Stroll(double beats) => 0.5;
        Phrase[] tunes = Mainspring.Tunes;
        int[] tiles = new int[tunes.Length];
        for (int i = 0; i < tunes.Length; i++)
            tiles[i] = level.Road.Follow(tunes[i], mayTwirl: true, i is >= 3 and <= 5 or 12 ? Stroll : null);
        level.Road.Lay(level.Sheet);

        string drum(Note note) => note.Beat % 1 > 0 ? "ShakerLoud" : note.Beat % 2 == 0 ? "KickRupture" : "SnareHouse";
        for (int i = 0; i < tunes.Length; i++)
            level.Drum(tiles[i], tunes[i], i is >= 6 and <= 8 or 10 ? drum : _ => i is 9 ? "Stick" : "Sidestick");
        RollWithPhrases(level, tunes);
        return level.Sheet;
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
