namespace Tessaroon.Studio;

/// <summary>Builds the path of a lesson, in the style of its world's main level.</summary>
internal static class LessonLevel
{
    /// <summary>A phrase with a single note of at least this many beats opens a field.</summary>
    private const double MinFieldBeats = 12;
    private const double BendPace = 1.5;

    public static LevelDraft Make(Lesson lesson, string song, LevelStyle style)
    {
        var level = new LevelBuilder(lesson.Title, song, lesson.Bpm, "00000000", style)
        {
            Road = new Road { Tempo = lesson.Bpm, HeadingWeight = 6 },
        };
        level.AnimateTiles("Fade", 10, "Fade", 8);
        Road road = level.Road;
        int trialStart = 0, trialEnd = 0, turnedStart = 0;
        Phrase[] phrases = lesson.PathPhrases;
        int[] tiles = Array.ConvertAll(phrases, phrase =>
        {
            bool isTurned = road.NextBeat >= lesson.LeftwardBeats.From && road.NextBeat < lesson.LeftwardBeats.To;
            if (isTurned && turnedStart == 0) turnedStart = road.NextTile;
            if (road.NextBeat == lesson.Trial.From) trialStart = road.NextTile;
            if (road.NextBeat == lesson.Trial.To) trialEnd = road.NextTile;
            // While the view is upside down, a path that leads to the left runs to the right on the screen.
            road.SetHeading(isTurned ? 180 : 0);
            int tile = road.AddTune(phrase, mayTwirl: true);
            if (phrase.Notes.Count == 1 && phrase.Beats >= MinFieldBeats) road.OpenField(columns: 4, rows: 4, entryRow: 1, returnBeats: 2);
            return tile;
        });
        if (lesson.BendBeat is { } bend) road.SetPace(road.TileOn(bend), BendPace);
        // Lead the path down first, otherwise it would run back over itself.
        if (turnedStart > 0)
            for (int tile = turnedStart; tile < turnedStart + 8; tile++) road.PreferDirection(tile, -90);
        road.WriteTo(level.Draft);
        if (trialEnd > trialStart) level.ForgiveMisses(trialStart, trialEnd);
        for (int i = 0; i < phrases.Length; i++)
            level.SetHitSounds(tiles[i], phrases[i], static note => note.Press == Press.Midspin ? "Sidestick" : "ShakerLoud");
        return level.Draft;
    }
}
