namespace Tessaroon.Studio;

/// <summary>The path of T3. It turns back, jumps, forks and circles two castles, but still runs mostly to the right.</summary>
internal static class FairLevel
{
    private const string Cream = "fff3e2", Night = "20143a", Ink = "4a4890";
    private static readonly (double X, double Y)[] jumps = [(3, 2), (3, -2), (3, 2), (2, -3)];
    private const int DefaultBeatsAhead = 10, DefaultBeatsBehind = 8;

    public static LevelDraft Make(bool isExtra)
    {
        LevelScore score = isExtra ? FairScore.Extra : FairScore.Normal;
        var level = new LevelBuilder("Twenty Stalls", "main.ogg", score.Tempo, "00000000", new(Cream, Night, 130))
        {
            Road = new Road { Tempo = score.Tempo, HeadingWeight = 6 },
        };
        level.AnimateTiles("Fade", DefaultBeatsAhead, "Fade", DefaultBeatsBehind);
        Road road = level.Road;
        FairStep[] steps = isExtra ? FairStep.Extra : FairStep.Normal;
        Phrase[] phrases = Fair.PathPhrases(steps);
        int[] tiles = new int[phrases.Length], stepTiles = new int[steps.Length];
        int step = 0, warps = 0;
        for (int i = 0; i < phrases.Length; i++)
        {
            double pace = steps[step].Pace;
            road.SetHeading(steps[step].Beat is >= 236 and < 256 ? 180 : 0);
            tiles[i] = road.AddTune(phrases[i], mayTwirl: true, pace == 1 ? null : _ => pace);
            int tile = tiles[i];
            foreach (Note note in phrases[i].Notes)
            {
                stepTiles[step] = tile;
                if (steps[step++].IsWarp) road.Jump(tile, jumps[warps % 4].X, jumps[warps++ % 4].Y, isWarp: true);
                tile += note.Tiles;
            }
        }
        int TileAt(double beat) => stepTiles[Array.FindIndex(steps, one => one.Beat == beat)];

        // Lead the path down where it turns round, so that it comes back below itself.
        for (int tile = TileAt(236) - 2; tile <= TileAt(236) + 1; tile++) road.PreferDirection(tile, -90);
        road.OpenFieldAt(TileAt(175), columns: 6, rows: 4, entryRow: 1);
        Fork(road, TileAt(311), -1);
        Fork(road, TileAt(327), 1);
        Fork(road, TileAt(685), 1);
        Fork(road, TileAt(701), -1);
        // The planets circle one castle clockwise and the other counter-clockwise.
        Circle(road, TileAt(496), 90, 180, 90);
        road.ForbidTwirls(TileAt(496), TileAt(581) - 1);
        road.SetDirectionAfterWait(TileAt(581) - 1, 0);
        road.ForbidTwirls(TileAt(970), TileAt(980) - 1);
        road.PreferDirection(TileAt(969), 0);
        road.PreferDirection(TileAt(970), -90);
        // Lead the path to the right after two waits of the harder variant, because it would otherwise overlap itself.
        if (isExtra)
            foreach (double wait in (ReadOnlySpan<double>)[144.25, 299]) road.SetDirectionAfterWait(TileAt(wait), 0);
        foreach ((_, int last) in score.Sections[..^1]) road.ReserveSpaceAbove(last);
        road.WriteTo(level.Draft);
        // Add a checkpoint right before each stall, so that players who fail begin the current stall again before its scenery
        // unfolds. Stalls chosen in the pause menu start there as well.
        foreach ((int first, _) in score.Sections[..^1]) level.Draft.Add(first - 1, "Checkpoint");
        level.Draft.Add(score.Sections[^2].Last, "Checkpoint");
        // Show fewer tiles where the path jumps about, and where several copies of it are visible.
        SetTileFade(level.Draft, TileAt(260), 5, 3);
        SetTileFade(level.Draft, TileAt(303), DefaultBeatsAhead, DefaultBeatsBehind);
        ShortenVisiblePath(level.Draft, road);
        // On the squared paper of the first arithmetic stall, the path has the colour of ink.
        level.Draft.Add(score.Sections[7].First, "ColorTrack", ("trackColor", Ink), ("trackStyle", "Standard"));
        level.Draft.Add(TileAt(335), "ColorTrack", ("trackColor", Cream), ("trackStyle", "Standard"));
        for (int i = 0; i < phrases.Length; i++)
            level.SetHitSounds(tiles[i], phrases[i], static note => note.Press == Press.Midspin ? "Sidestick" : "ShakerLoud");
        return level.Draft;
    }

    /// <summary>
    /// Shortens the visible path during the lap of honour. The length changes by only half a beat per beat: otherwise tiles could
    /// appear before the previous one, or disappear after the next one, and leave gaps.
    /// </summary>
    private static void ShortenVisiblePath(LevelDraft draft, Road road)
    {
        (double Ahead, double Behind) last = (0, 0);
        for (int tile = 1; tile < road.NextTile; tile++)
        {
            // The time after which a tile disappears is counted from the planets' arrival on the next one.
            (double Ahead, double Behind) reduction = (VisibleBeatsReductionAt(road.BeatOf(tile)), VisibleBeatsReductionAt(road.BeatOf(tile + 1)));
            if (reduction == last) continue;
            last = reduction;
            SetTileFade(draft, tile, DefaultBeatsAhead - reduction.Ahead, DefaultBeatsBehind - reduction.Behind);
        }

        static double VisibleBeatsReductionAt(double beat)
        {
            const double from = 850, to = 882, maxReduction = 6, perBeat = 0.5;
            return Math.Round(Math.Max(0, maxReduction - perBeat * Math.Max(0, Math.Max(from - beat, beat - to))), 3);
        }
    }

    /// <summary>From this tile on, tiles fade in and out this many beats before and after the planets pass.</summary>
    private static void SetTileFade(LevelDraft draft, int tile, double beatsAhead, double beatsBehind) => draft.Add(tile, "AnimateTrack",
        ("trackAnimation", "Fade"), ("beatsAhead", beatsAhead), ("trackDisappearAnimation", "Fade"), ("beatsBehind", beatsBehind));

    /// <param name="side">The side of the right answer: 1 is above, -1 below. The game mirrors some forks.</param>
    private static void Fork(Road road, int tile, int side)
    {
        road.PreferDirection(tile - 1, 0);
        road.PreferDirection(tile, 90 * side);
        road.PreferDirection(tile + 1, 0);
        road.Jump(tile + 3, 3, -side);
    }

    private static void Circle(Road road, int middle, double fromDeg, double firstDeg, double secondDeg)
    {
        road.SetDirectionAfterWait(middle - 1, fromDeg);
        road.SetDirectionAfterWait(middle, firstDeg);
        road.PreferDirection(middle + 2, secondDeg);
    }
}
