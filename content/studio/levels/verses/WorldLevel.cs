namespace Tessaroon.Studio;

/// <summary>A level of an island, of worlds 2 to 12 or of the bonus world, along a <see cref="ShortSong"/>.</summary>
/// <param name="File">Path below the levels folder, without extension, such as "2/sub1". The song has the same name.</param>
/// <param name="Title">The title in the level's settings.</param>
/// <param name="Song">The song. Each of its lines needs a verse.</param>
public sealed record WorldLevel(string File, string Title, ShortSong Song)
{
    private const double ViewBeats = 4;

    public required Verse[] Verses { get; init; }
    public required (string Strong, string Weak, string Between) Steps { get; init; }
    public PaperPicture[] Pictures { get; init; } = [];
    /// <summary>Adds scenery to the level. Some levels leave that to scripts of the game.</summary>
    public Action<Stage>? Scene { get; init; }

    // The shape of the path.

    /// <summary>
    /// How strongly the path prefers its general direction, usually to the right. With higher values, it follows the rise and
    /// fall of the tune less.
    /// </summary>
    public double Onward { get; init; } = 3;
    /// <inheritdoc cref="Road.Levelling"/>
    public double Levelling { get; init; }
    /// <inheritdoc cref="Road.Height"/>
    public double Height { get; init; }
    /// <inheritdoc cref="Road.Lookback"/>
    public int Lookback { get; init; } = 48;
    /// <inheritdoc cref="Road.TileSize"/>
    public (double Length, double Width)? TileSize { get; init; }
    /// <inheritdoc cref="Road.HasLandings"/>
    public bool HasLandings { get; init; }

    // The look.

    /// <summary>How tiles appear and disappear, and how many beats before and after the planets.</summary>
    public (string Way, double Beats) Coming { get; init; } = ("Extend", 7);
    public (string Way, double Beats) Going { get; init; } = ("Retract", 5);
    public string TrackStyle { get; init; } = "Standard";
    /// <inheritdoc cref="Scenery.HasIconOutlines"/>
    public bool HasIconOutlines { get; init; }
    /// <summary>Whether to hide the soft light and the orbits of the usual background. Its stars stay visible.</summary>
    public bool IsIndoors { get; init; }
    /// <summary>Colour of the soft light in the usual background.</summary>
    public string Light { get; init; } = "00000000";
    /// <inheritdoc cref="Scenery.ViewAbove"/>
    public double ViewAbove { get; init; }
    /// <inheritdoc cref="Scenery.HasView"/>
    public bool HasView { get; init; } = true;

    /// <summary>The level's own pictures, two common shapes, and the signs that the path needs.</summary>
    public IEnumerable<PaperPicture> AllPictures =>
    [
        .. Pictures, Papers.Disc, Papers.Beam, .. Song.Tunes.Any(static tune => tune.Steps.Any(static note => note.Taps > 1)) ? TapSign.Pictures : [],
        .. Verses.Any(static verse => verse.Field != null) ? FieldGuide.Pictures : [],
    ];

    public LevelSheet Make()
    {
        Scenery level = Begin();
        Phrase[] tunes = [.. Song.Tunes.Select((tune, i) => Verses[i].Walked(tune, isEnd: i == Verses.Length - 1))];
        if (Song.IsSwung) tunes = Array.ConvertAll(tunes, static tune => tune.Swung());
        int[] tiles = LayRoad(level, tunes);
        level.GrowFirstTiles(tiles[0], tunes[0]);
        Look look = Verses[0].Look!;
        for (int i = 0; i < tunes.Length; i++)
        {
            Verse verse = Verses[i];
            int first = tiles[i], next = i + 1 < tiles.Length ? tiles[i + 1] : level.Road.NextTile;
            if (verse.HasCheckpoint) level.Sheet.Add(first, "Checkpoint");
            verse.Crossing?.Sail(level.Sheet, first, tunes[i], Coming, Going);
            if (verse.IsTrial) level.Forgive(first, next);
            if (i > 0 && verse.Look is { } other) level.Part(look = other, first, next);
            else if (next > first + 1) level.View(first, next, look.Zoom, look.TurnDeg, ViewBeats, level.Road.RestBefore(first));
            if (verse.Field is { } field)
            {
                field.Cut(level.Sheet, next - 1, look.Road);
                ShowRoadBehind(level.Sheet, next, tunes[i].Steps.Last().Beats);
            }
            level.Drum(first, tunes[i], verse.Steps ?? Steps, Song.Lines[i].BarBeats, verse.Volume);
        }
        SetStage(level, tunes, tiles);
        return level.Sheet;
    }

    private Scenery Begin()
    {
        var level = new Scenery(Title, File.Split('/')[1] + ".ogg", Song.Tempo, Light, Verses[0].Look!)
        {
            Road = new Road
            {
                Tempo = Song.Tempo, Onward = Onward, Levelling = Levelling, Height = Height, Lookback = Lookback, HasLandings = HasLandings,
                TileSize = TileSize,
            },
            TrackStyle = TrackStyle, ViewAbove = ViewAbove, HasView = HasView, HasIconOutlines = HasIconOutlines,
        };
        level.Sheet.Settings["countdownTicks"] = (int)Song.UpbeatBeats;
        if (IsIndoors) level.Sheet.Settings["showDefaultBGTile"] = false;
        level.AnimateTiles(Coming.Way, Coming.Beats, Going.Way, Going.Beats);
        return level;
    }

    /// <returns>The first tile of each line.</returns>
    private int[] LayRoad(Scenery level, Phrase[] tunes)
    {
        int[] tiles = [.. tunes.Select((tune, i) => Lay(level.Road, tune, Verses[i]))];
        for (int i = 0; i < tiles.Length; i++)
        {
            if (Verses[i].IsRound) level.Road.GoRound(tiles[i], tiles[i + 1] - 1);
            if (Verses[i].Break is { } lineBreak) level.Road.BeginLine(tiles[i], tiles[i - 1], lineBreak);
        }
        level.Road.Lay(level.Sheet);
        return tiles;
    }

    private void SetStage(Scenery level, Phrase[] tunes, int[] tiles)
    {
        Stage stage = level.SetStage(tunes.Select((tune, line) => (tiles[line], tune, Song.Lines[line].BarBeats)));
        TapSign.PutUp(stage);
        Scene?.Invoke(stage);
        for (int i = 0; i < Verses.Length; i++)
            if (Verses[i].Field is { } field) FieldGuide.Swim(stage, i, field);
    }

    private static int Lay(Road road, Phrase tune, Verse verse)
    {
        if (verse.IsMirror) road.Mirror();
        road.Head(verse.HeadDeg);
        road.Level();
        road.UsePlanets(verse.Planets);
        road.HoldAt(verse.HalfTurns, verse.HoldReach);
        road.MeetWithin(verse.ToleranceBeats);
        int first = road.Follow(tune, verse.Twirls, verse.Pace, verse.Bends), tile = first;
        verse.Field?.Open(road);
        verse.Crossing?.Board(road, first);
        if (verse.Circle is not { } circle) return first;
        foreach (Note note in tune.Steps)
        {
            road.Widen(tile + note.Tiles - 1, circle(note.Beat));
            tile += note.Tiles;
        }
        return first;
    }

    /// <summary>Shows the first tiles after an open field from its start, so that players see where the path continues.</summary>
    private void ShowRoadBehind(LevelSheet sheet, int tile, double fieldBeats)
    {
        const int tilesShown = 3;
        const double sooner = 1.6;
        foreach ((int from, double beats) in new[] { (tile, sooner * fieldBeats), (tile + tilesShown, Coming.Beats) })
            sheet.Add(from, "AnimateTrack", ("trackAnimation", Coming.Way), ("beatsAhead", beats), ("trackDisappearAnimation", Going.Way),
                ("beatsBehind", Going.Beats));
    }
}
