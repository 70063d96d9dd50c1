namespace Tessaroon.Studio;

/// <summary>
/// The path of T5, with five fields to roam and one to dash through. It fits the longer version of the song, in which the story
/// is told.
/// </summary>
internal static class OverseerLevel
{
    public static readonly LevelStyle Style = new("f6ecd8", "15132b", 135);
    /// <summary>
    /// A phrase of a single note opens a small field if it is longer than <see cref="MinFieldBeats"/> beats, and the field of the
    /// time trial if it is longer than <see cref="MaxSmallFieldBeats"/>. With exactly <see cref="WaitBeats"/> beats, it is a
    /// wait.
    /// </summary>
    private const double MinFieldBeats = 10, MaxSmallFieldBeats = 60, WaitBeats = 32;
    private const int FinalPlanetCount = 3, TimeTrialTile = 405;

    public static LevelDraft Make()
    {
        LevelScore score = OverseerScore.Long;
        var level = new LevelBuilder("The Overseer", "main.ogg", score.Tempo, "00000000", Style)
        {
            Road = new Road { Tempo = score.Tempo, HeadingWeight = 6 },
        };
        level.AnimateTiles("Fade", 12, "Fade", 8);
        int fieldCount = 0;
        int[] tiles = Array.ConvertAll(Overseer.PathPhrases, phrase => AddPhrase(level.Road, phrase.Steps, phrase.Pace, ref fieldCount));
        foreach ((_, int last) in score.Sections[..^1]) level.Road.ReserveSpaceAbove(last);
        level.Road.WriteTo(level.Draft);
        // Add checkpoints before the deadly fields, and before the time trial, which takes a few attempts. The others keep the
        // distances below about 50 seconds.
        level.Draft.Add(score.Sections[0].Last, "Checkpoint");
        foreach (int section in (ReadOnlySpan<int>)[1, 4, 6, 7, 8]) level.Draft.Add(score.Sections[section].First - 1, "Checkpoint");
        foreach ((int x, int y) in OverseerScore.TimeTrialCells(' '))
            level.Draft.Add(TimeTrialTile, "FreeRoamRemove", ("position", new[] { x, y }), ("size", new[] { 1, 1 }));
        // Hide the icon for the lower speed after the wait. The level's script shows it when the missing planet is brought back,
        // or during the wait if the story isn't told.
        level.Draft.Add(OverseerScore.WaitingTile + 1, "Hide", ("hideJudgment", false), ("hideTileIcon", true));
        level.Draft.Add(OverseerScore.WaitingTile + 2, "Hide", ("hideJudgment", false), ("hideTileIcon", false));
        for (int i = 0; i < tiles.Length; i++)
            level.SetHitSounds(tiles[i], Overseer.PathPhrases[i].Steps, static note => note.Press == Press.Midspin ? "Sidestick" : "ShakerLoud");
        return level.Draft;
    }

    private static int AddPhrase(Road road, Phrase steps, double pace, ref int fieldCount)
    {
        if (road.NextTile == 469) road.SetPlanetCount(FinalPlanetCount);
        int tile = road.AddTune(steps, mayTwirl: true, pace == 1 ? null : _ => pace);
        if (steps.Beats == WaitBeats && steps.Notes.Count == 1) road.SetWaitTempo(150);
        else if (steps.Notes.Count == 1 && steps.Beats > MaxSmallFieldBeats)
            road.OpenField(OverseerScore.TimeTrialField[0].Length, OverseerScore.TimeTrialField.Length, entryRow: 1);
        // The last of the small fields is high, because a beam rises through it.
        else if (steps.Notes.Count == 1 && steps.Beats > MinFieldBeats) OpenSmallField(road, fieldCount++ == 4);
        return tile;
    }

    /// <summary>
    /// Opens a small field. Some of its tiles become deadly less than four beats before its end, so the planets are led out later
    /// than usual.
    /// </summary>
    private static void OpenSmallField(Road road, bool isTall) =>
        road.OpenField(columns: 4, rows: isTall ? 8 : 4, entryRow: isTall ? 7 : 1, returnBeats: 1);
}
