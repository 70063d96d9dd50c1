namespace Tessaroon.Studio;

/// <summary>The path of T3. It turns back, jumps, forks and circles two castles, but still runs mostly to the right.</summary>
internal static class FairLevel
{
    private const string Cream = "fff3e2", Night = "20143a", Ink = "4a4890";
    private static readonly (double X, double Y)[] jumps = [(3, 2), (3, -2), (3, 2), (2, -3)];
    private const int UsualAhead = 10, UsualBehind = 8;

    public static LevelSheet Make(bool isExtra)
    {
        LevelScore score = isExtra ? FairScore.Extra : FairScore.Normal;
        var level = new Scenery("Twenty Stalls", "main.ogg", score.Tempo, "00000000", new(Cream, Night, 130))
        {
            Road = new Road { Tempo = score.Tempo, Onward = 6 },
        };
        level.AnimateTiles("Fade", UsualAhead, "Fade", UsualBehind);
        Road road = level.Road;
        FairSteps[] steps = isExtra ? FairSteps.Extra : FairSteps.Normal;
        Phrase[] phrases = Fair.Road(steps);
        int[] tiles = new int[phrases.Length], tileOf = new int[steps.Length];
        int step = 0, warps = 0;
        for (int i = 0; i < phrases.Length; i++)
        {
            double pace = steps[step].Pace;
            road.Head(steps[step].Beat is >= 236 and < 256 ? 180 : 0);
            tiles[i] = road.Follow(phrases[i], mayTwirl: true, pace == 1 ? null : _ => pace);
            int tile = tiles[i];
            foreach (Note note in phrases[i].Notes)
            {
                tileOf[step] = tile;
                if (steps[step++].IsWarp) road.Jump(tile, jumps[warps % 4].X, jumps[warps++ % 4].Y, isWarp: true);
                tile += note.Tiles;
            }
        }
        int At(double beat) => tileOf[Array.FindIndex(steps, one => one.Beat == beat)];

        // Lead the path down where it turns round, so that it comes back below itself.
        for (int tile = At(236) - 2; tile <= At(236) + 1; tile++) road.Lead(tile, -90);
        road.OpenFieldAt(At(175), columns: 6, rows: 4, row: 1);
        Fork(road, At(311), -1);
        Fork(road, At(327), 1);
        Fork(road, At(685), 1);
        Fork(road, At(701), -1);
        // The planets circle one castle clockwise and the other counter-clockwise.
        Circle(road, At(496), 90, 180, 90);
        road.KeepTurning(At(496), At(581) - 1);
        road.BendAfter(At(581) - 1, 0);
        road.KeepTurning(At(970), At(980) - 1);
        road.Lead(At(969), 0);
        road.Lead(At(970), -90);
        // Lead the path to the right after two waits of the harder variant, because it would otherwise overlap itself.
        if (isExtra)
            foreach (double wait in (ReadOnlySpan<double>)[144.25, 299]) road.BendAfter(At(wait), 0);
        foreach ((_, int last) in score.Sections[..^1]) road.LeaveRoomAbove(last);
        road.Lay(level.Sheet);
        // Add a checkpoint right before each stall, so that players who fail begin the current stall again before its scenery
        // unfolds. Stalls chosen in the pause menu start there as well.
        foreach ((int first, _) in score.Sections[..^1]) level.Sheet.Add(first - 1, "Checkpoint");
        level.Sheet.Add(score.Sections[^2].Last, "Checkpoint");
        // Show fewer tiles where the path jumps about, and where several copies of it are visible.
        Fade(level.Sheet, At(260), 5, 3);
        Fade(level.Sheet, At(303), UsualAhead, UsualBehind);
        ShortenLap(level.Sheet, road);
        // On the squared paper of the first arithmetic stall, the path has the colour of ink.
        level.Sheet.Add(score.Sections[7].First, "ColorTrack", ("trackColor", Ink), ("trackStyle", "Standard"));
        level.Sheet.Add(At(335), "ColorTrack", ("trackColor", Cream), ("trackStyle", "Standard"));
        for (int i = 0; i < phrases.Length; i++)
            level.Drum(tiles[i], phrases[i], static note => note.Press == Press.Midspin ? "Sidestick" : "ShakerLoud");
        return level.Sheet;
    }

    /// <summary>
    /// Shortens the visible path during the lap of honour. The length changes by only half a beat per beat: otherwise tiles could
    /// appear before the previous one, or disappear after the next one, and leave gaps.
    /// </summary>
    private static void ShortenLap(LevelSheet sheet, Road road)
    {
        (double Ahead, double Behind) last = (0, 0);
        for (int tile = 1; tile < road.NextTile; tile++)
        {
            // The time after which a tile disappears is counted from the planets' arrival on the next one.
            (double Ahead, double Behind) shorter = (ShorterAt(road.BeatOf(tile)), ShorterAt(road.BeatOf(tile + 1)));
            if (shorter == last) continue;
            last = shorter;
            Fade(sheet, tile, UsualAhead - shorter.Ahead, UsualBehind - shorter.Behind);
        }

        static double ShorterAt(double beat)
        {
            const double from = 850, to = 882, most = 6, perBeat = 0.5;
            return Math.Round(Math.Max(0, most - perBeat * Math.Max(0, Math.Max(from - beat, beat - to))), 3);
        }
    }

    /// <summary>From this tile on, tiles fade in and out this many beats before and after the planets pass.</summary>
    private static void Fade(LevelSheet sheet, int tile, double beatsAhead, double beatsBehind) => sheet.Add(tile, "AnimateTrack",
        ("trackAnimation", "Fade"), ("beatsAhead", beatsAhead), ("trackDisappearAnimation", "Fade"), ("beatsBehind", beatsBehind));

    /// <param name="side">The side of the right answer: 1 is above, -1 below. The game mirrors some forks.</param>
    private static void Fork(Road road, int tile, int side)
    {
        road.Lead(tile - 1, 0);
        road.Lead(tile, 90 * side);
        road.Lead(tile + 1, 0);
        road.Jump(tile + 3, 3, -side);
    }

    private static void Circle(Road road, int middle, double fromDeg, double firstDeg, double secondDeg)
    {
        road.BendAfter(middle - 1, fromDeg);
        road.BendAfter(middle, firstDeg);
        road.Lead(middle + 2, secondDeg);
    }
}
