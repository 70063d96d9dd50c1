namespace Tessaroon.Studio;

/// <summary>
/// Lists the levels of the story, and builds the path of T1. Most of the scenery is staged by scripts of the game, which refer to
/// the beats of the song.
/// </summary>
public static class StoryWorlds
{
    private const string Cream = "f6ecd8", Ink = "0b0d1c";
    private const double PhraseBeats = 8;

    public static readonly (string File, Func<Song> Song, Func<LevelDraft> Make)[] All =
    [
        ("T1/main", Mainspring.Write, static () => MakeMainspringLevel(MainspringScore.Normal, Mainspring.PathPhrases)),
        ("T1EX/main", MainspringWound.Write, static () => MakeMainspringLevel(MainspringScore.Extra, MainspringWound.PathPhrases)),
        ("T2/main", LowTide.Write, static () => LowTideLevel.Make(LowTideScore.Normal, LowTide.Steps)),
        ("T2EX/main", LowTide.WriteExtra, static () => LowTideLevel.Make(LowTideScore.Extra, LowTide.ExtraPathSteps)),
        ("T3/sub1", Island.Write, IslandLevel.Make),
        ("T3/main", Fair.Write, static () => FairLevel.Make(isExtra: false)),
        ("T3EX/main", Fair.WriteExtra, static () => FairLevel.Make(isExtra: true)),
        ("T4/main", Noon.Write, static () => NoonLevel.Make(NoonScore.Normal, Noon.Steps)),
        ("T4EX/main", Noon.WriteExtra, static () => NoonLevel.Make(NoonScore.Extra, Noon.ExtraPathSteps)),
        ("T5/main", Overseer.Write, OverseerLevel.Make),
        .. Lessons("T2", LowTideLessons.All, LowTideLessons.Write, LowTideLevel.Style),
        .. Lessons("T4", NoonLessons.All, NoonLessons.Write, NoonLevel.Style),
        .. Lessons("T5", OverseerLessons.All, OverseerLessons.Write, OverseerLevel.Style),
    ];

    private static IEnumerable<(string, Func<Song>, Func<LevelDraft>)> Lessons(
        string world, Lesson[] lessons, Func<Lesson, Song> write, LevelStyle style) =>
        lessons.Select((lesson, i) => ($"{world}/sub{i + 1}", (Func<Song>)(() => write(lesson)),
            (Func<LevelDraft>)(() => LessonLevel.Make(lesson, $"sub{i + 1}.ogg", style))));

    /// <param name="score">Contains the tempo, and the sections whose grades appear above their last tiles.</param>
    /// <param name="tunes">The tunes that the path follows.</param>
    private static LevelDraft MakeMainspringLevel(LevelScore score, Phrase[] tunes)
    {
        var level = new LevelBuilder("Mainspring", "main.ogg", score.Tempo, "00000000", new(Cream, Ink, 130));
        level.AnimateTiles("Extend", 8, "Retract", 8);
        int[] tiles = Array.ConvertAll(tunes, tune => level.Road.AddTune(tune, mayTwirl: true, IsHalfPace(tune) ? _ => 0.5 : null));
        level.BuildPath(score);
        for (int i = 0; i < tunes.Length; i++) level.SetHitSounds(tiles[i], tunes[i], HitSoundsFor(tunes[i]));
        TiltWithPhrases(level, tunes);
        return level.Draft;
    }

    /// <summary>
    /// Whether the planets turn at half speed. They do in the calm tune, whose notes of two beats then form a straight line, and
    /// in tunes that only have single beats, which then form right-angled corners.
    /// </summary>
    private static bool IsHalfPace(Phrase tune) =>
        tune == Mainspring.Theme || tune == Mainspring.ThemeHigher || tune == Mainspring.ThemeAway || tune == Mainspring.Home
        || tune.Notes.Count > 1 && tune.Notes.All(static note => note.Beats == 1);

    /// <summary>The sounds of the player's steps: drums where the whole band plays, and ticks elsewhere.</summary>
    private static Func<Note, string> HitSoundsFor(Phrase tune)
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
    private static void TiltWithPhrases(LevelBuilder level, Phrase[] tunes)
    {
        const double tiltDeg = 4;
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
            double beats = (phrases[i + 1].Beat - beat) * (IsHalfPace(tune) ? 0.5 : 1);
            level.MoveCamera(from, phrases[i + 1].Tile, IsHalfPace(tune) ? 122 : tune.Notes.Count > 20 ? 145 : 130,
                i == phrases.Count - 2 ? 0 : i % 2 == 0 ? tiltDeg : -tiltDeg, beats);
        }
    }
}
