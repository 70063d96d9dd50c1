namespace Tessaroon.Studio;

/// <summary>
/// The path of T5, with five fields to roam and one to dash through. It fits the longer version of the song, in which the story
/// is told.
/// </summary>
internal static class OverseerLevel
{
    public static readonly Look Look = new("f6ecd8", "15132b", 135);
    /// <summary>
    /// A phrase of a single note opens a small field if it is longer than <see cref="ShortestField"/> beats, and the field of the
    /// dash if it is longer than <see cref="LongestField"/>. With exactly <see cref="Waiting"/> beats, it is a wait.
    /// </summary>
    private const double ShortestField = 10, LongestField = 60, Waiting = 32;
    private const int FastPlanets = 3, DashTile = 405;

    public static LevelSheet Make()
    {
        LevelScore score = OverseerScore.Long;
        var level = new Scenery("The Overseer", "main.ogg", score.Tempo, "00000000", Look)
        {
            Road = new Road { Tempo = score.Tempo, Onward = 6 },
        };
        level.AnimateTiles("Fade", 12, "Fade", 8);
        int fields = 0;
        int[] tiles = Array.ConvertAll(Overseer.Road, phrase => Follow(level.Road, phrase.Steps, phrase.Pace, ref fields));
        foreach ((_, int last) in score.Sections[..^1]) level.Road.LeaveRoomAbove(last);
        level.Road.Lay(level.Sheet);
        // Add checkpoints before the deadly fields, and before the dash, which takes a few attempts. The others keep the
        // distances below about 50 seconds.
        level.Sheet.Add(score.Sections[0].Last, "Checkpoint");
        foreach (int section in (ReadOnlySpan<int>)[1, 4, 6, 7, 8]) level.Sheet.Add(score.Sections[section].First - 1, "Checkpoint");
        foreach ((int x, int y) in OverseerScore.DashCells(' '))
            level.Sheet.Add(DashTile, "FreeRoamRemove", ("position", new[] { x, y }), ("size", new[] { 1, 1 }));
        // Hide the icon for the lower speed after the wait. The level's script shows it when the missing planet is brought back,
        // or during the wait if the story isn't told.
        level.Sheet.Add(OverseerScore.WaitingTile + 1, "Hide", ("hideJudgment", false), ("hideTileIcon", true));
        level.Sheet.Add(OverseerScore.WaitingTile + 2, "Hide", ("hideJudgment", false), ("hideTileIcon", false));
        for (int i = 0; i < tiles.Length; i++)
            level.Drum(tiles[i], Overseer.Road[i].Steps, static note => note.Press == Press.Midspin ? "Sidestick" : "ShakerLoud");
        return level.Sheet;
    }

    private static int Follow(Road road, Phrase steps, double pace, ref int fields)
    {
        if (road.NextTile == 469) road.UsePlanets(FastPlanets);
        int tile = road.Follow(steps, mayTwirl: true, pace == 1 ? null : _ => pace);
        if (steps.Beats == Waiting && steps.Notes.Count == 1) road.CountAt(150);
        else if (steps.Notes.Count == 1 && steps.Beats > LongestField)
            road.OpenField(OverseerScore.Dash[0].Length, OverseerScore.Dash.Length, row: 1);
        // The last of the small fields is high, because a beam rises through it.
        else if (steps.Notes.Count == 1 && steps.Beats > ShortestField) Open(road, fields++ == 4);
        return tile;
    }

    /// <summary>
    /// Opens a small field. Some of its tiles become deadly less than four beats before its end, so the planets are led out later
    /// than usual.
    /// </summary>
    private static void Open(Road road, bool isHigh) => road.OpenField(columns: 4, rows: isHigh ? 8 : 4, row: isHigh ? 7 : 1, outBeats: 1);
}
