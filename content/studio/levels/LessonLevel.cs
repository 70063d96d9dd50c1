namespace Tessaroon.Studio;

/// <summary>Builds the path of a lesson, with the look of its world's main level.</summary>
internal static class LessonLevel
{
    /// <summary>A phrase with a single note of at least this many beats opens a field.</summary>
    private const double ShortestField = 12;
    private const double PaceOfBend = 1.5;

    public static LevelSheet Make(Lesson lesson, string song, Look look)
    {
        var level = new Scenery(lesson.Title, song, lesson.Bpm, "00000000", look)
        {
            Road = new Road { Tempo = lesson.Bpm, Onward = 6 },
        };
        level.AnimateTiles("Fade", 10, "Fade", 8);
        Road road = level.Road;
        int trial = 0, trialEnd = 0, turned = 0;
        Phrase[] phrases = lesson.Road;
        int[] tiles = Array.ConvertAll(phrases, phrase =>
        {
            bool isTurned = road.NextBeat >= lesson.Turned.From && road.NextBeat < lesson.Turned.To;
            if (isTurned && turned == 0) turned = road.NextTile;
            if (road.NextBeat == lesson.Trial.From) trial = road.NextTile;
            if (road.NextBeat == lesson.Trial.To) trialEnd = road.NextTile;
            // While the view is upside down, a path that leads to the left runs to the right on the screen.
            road.Head(isTurned ? 180 : 0);
            int tile = road.Follow(phrase, mayTwirl: true);
            if (phrase.Notes.Count == 1 && phrase.Beats >= ShortestField) road.OpenField(columns: 4, rows: 4, row: 1, outBeats: 2);
            return tile;
        });
        if (lesson.Bend is { } bend) road.GoAt(road.TileOn(bend), PaceOfBend);
        // Lead the path down first, otherwise it would run back over itself.
        if (turned > 0)
            for (int tile = turned; tile < turned + 8; tile++) road.Lead(tile, -90);
        road.Lay(level.Sheet);
        if (trialEnd > trial) level.Forgive(trial, trialEnd);
        for (int i = 0; i < phrases.Length; i++)
            level.Drum(tiles[i], phrases[i], static note => note.Press == Press.Midspin ? "Sidestick" : "ShakerLoud");
        return level.Sheet;
    }
}
