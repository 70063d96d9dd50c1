namespace Tessaroon.Studio;

/// <summary>
/// Lists the levels of the story, and builds the path of T1. Most of the scenery is staged by scripts of the game, which refer to
/// the beats of the song.
/// </summary>
public static class StoryWorlds
{
    private const string Cream = "f6ecd8", Ink = "0b0d1c";
    private const double PhraseBeats = 8;

    public static readonly (string File, Func<Song> Song, Func<LevelSheet> Make)[] All =
    [
        ("T1/main", Mainspring.Write, static () => BarsLevel(MainspringScore.Normal, Mainspring.Tunes)),
        ("T1EX/main", MainspringWound.Write, static () => BarsLevel(MainspringScore.Extra, MainspringWound.Tunes)),
        ("T2/main", LowTide.Write, static () => LowTideLevel.Make(LowTideScore.Normal, LowTide.Steps)),
        ("T2EX/main", LowTide.WriteExtra, static () => LowTideLevel.Make(LowTideScore.Extra, LowTide.StepsOfExtra)),
        ("T3/sub1", Island.Write, IslandLevel.Make),
        ("T3/main", Fair.Write, static () => FairLevel.Make(isExtra: false)),
        ("T3EX/main", Fair.WriteExtra, static () => FairLevel.Make(isExtra: true)),
        ("T4/main", Noon.Write, static () => NoonLevel.Make(NoonScore.Normal, Noon.Steps)),
        ("T4EX/main", Noon.WriteExtra, static () => NoonLevel.Make(NoonScore.Extra, Noon.StepsOfExtra)),
        ("T5/main", Overseer.Write, OverseerLevel.Make),
        .. Lessons("T2", LowTideLessons.All, LowTideLessons.Write, LowTideLevel.Look),
        .. Lessons("T4", NoonLessons.All, NoonLessons.Write, NoonLevel.Look),
        .. Lessons("T5", OverseerLessons.All, OverseerLessons.Write, OverseerLevel.Look),
    ];

    private static IEnumerable<(string, Func<Song>, Func<LevelSheet>)> Lessons(
        string world, Lesson[] lessons, Func<Lesson, Song> write, Look look) =>
        lessons.Select((lesson, i) => ($"{world}/sub{i + 1}", (Func<Song>)(() => write(lesson)),
            (Func<LevelSheet>)(() => LessonLevel.Make(lesson, $"sub{i + 1}.ogg", look))));

    /// <param name="score">Contains the tempo, and the sections whose grades appear above their last tiles.</param>
    /// <param name="tunes">The tunes that the path follows.</param>
    private static LevelSheet BarsLevel(LevelScore score, Phrase[] tunes)
    {
        var level = new Scenery("Mainspring", "main.ogg", score.Tempo, "00000000", new(Cream, Ink, 130));
        level.AnimateTiles("Extend", 8, "Retract", 8);
        int[] tiles = Array.ConvertAll(tunes, tune => level.Road.Follow(tune, mayTwirl: true, IsCalm(tune) ? _ => 0.5 : null));
        level.LayRoad(score);
        for (int i = 0; i < tunes.Length; i++) level.Drum(tiles[i], tunes[i], DrumsFor(tunes[i]));
        RollWithPhrases(level, tunes);
        return level.Sheet;
    }

    /// <summary>
    /// Whether the planets turn at half speed. They do in the calm tune, whose notes of two beats then form a straight line, and
    /// in tunes that only have single beats, which then form right-angled corners.
    /// </summary>
    private static bool IsCalm(Phrase tune) =>
        tune == Mainspring.Theme || tune == Mainspring.ThemeHigher || tune == Mainspring.ThemeAway || tune == Mainspring.Home
        || tune.Notes.Count > 1 && tune.Notes.All(static note => note.Beats == 1);

    /// <summary>The sounds of the player's steps: drums where the whole band plays, and ticks elsewhere.</summary>
    private static Func<Note, string> DrumsFor(Phrase tune)
    {
        // The steps on the way home are long, and each of them is a drum stroke.
        if (tune == Mainspring.Home) return static note => note.Beat % 4 == 0 ? "KickRupture" : "SnareHouse";
        bool isFull = tune == Mainspring.Calls || tune.Notes.Count > 20;
        return note => !isFull ? "Sidestick" : note.Beat % 1 > 0 ? "ShakerLoud"
            : (note.Beat % 4) switch { 0 => "KickRupture", 2 => "SnareHouse", _ => "Sidestick" };
    }

    /// <summary>
    /// Tilts the view to the other side with each phrase, so that the bars behind the path sway. The last phrase sets it upright
    /// again. Fast parts are seen from further away.
    /// </summary>
    private static void RollWithPhrases(Scenery level, Phrase[] tunes)
    {
        const double rollDeg = 4;
        var phrases = new List<(int Tile, double Beat, Phrase Tune)>();
        double start = 0;
        int tile = 1;
        foreach (Phrase tune in tunes[..^1])
        {
            foreach (Note note in tune.Notes)
            {
                double beat = start + note.Beat;
                if (phrases.Count == 0 || Math.Floor(beat / PhraseBeats) > Math.Floor(phrases[^1].Beat / PhraseBeats))
                    phrases.Add((tile, beat, tune));
                tile++;
            }
            start += tune.Beats;
        }
        phrases.Add((tile, start, tunes[^1]));
        for (int i = 0; i < phrases.Count - 1; i++)
        {
            (int from, double beat, Phrase tune) = phrases[i];
            // Events count beats at the speed of their tile.
            double beats = (phrases[i + 1].Beat - beat) * (IsCalm(tune) ? 0.5 : 1);
            level.View(from, phrases[i + 1].Tile, IsCalm(tune) ? 122 : tune.Notes.Count > 20 ? 145 : 130,
                i == phrases.Count - 2 ? 0 : i % 2 == 0 ? rollDeg : -rollDeg, beats);
        }
    }
}
