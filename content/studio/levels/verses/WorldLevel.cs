namespace Tessaroon.Studio;

/// <summary>A level of an island, of worlds 2 to 12 or of the bonus world, along a <see cref="ShortSong"/>.</summary>
/// <param name="File">Path below the levels folder, without extension, such as "2/sub1". The song has the same name.</param>
/// <param name="Title">The title in the level's settings.</param>
/// <param name="Song">The song. Each of its lines needs a verse.</param>
public sealed record WorldLevel(string File, string Title, ShortSong Song)
{
    private const double CameraBeats = 4;

    public required Verse[] Verses { get; init; }
    public required (string Strong, string Weak, string Between) HitSounds { get; init; }
    public PaperPicture[] Pictures { get; init; } = [];
    /// <summary>Adds scenery to the level. Some levels leave that to scripts of the game.</summary>
    public Action<Stage>? Scene { get; init; }

    // The shape of the path.

    /// <summary>
    /// How strongly the path prefers its general direction, usually to the right. With higher values, it follows the rise and
    /// fall of the tune less.
    /// </summary>
    public double HeadingWeight { get; init; } = 3;
    /// <inheritdoc cref="Road.HeightWeight"/>
    public double HeightWeight { get; init; }
    /// <inheritdoc cref="Road.TargetHeight"/>
    public double TargetHeight { get; init; }
    /// <inheritdoc cref="Road.AvoidedTileCount"/>
    public int AvoidedTileCount { get; init; } = 48;
    /// <inheritdoc cref="Road.TileSize"/>
    public (double Length, double Width)? TileSize { get; init; }
    /// <inheritdoc cref="Road.HasHoldLandingAnimation"/>
    public bool HasHoldLandingAnimation { get; init; }

    // The look.

    /// <summary>How tiles appear and disappear, and how many beats before and after the planets.</summary>
    public (string Animation, double Beats) AppearAnimation { get; init; } = ("Extend", 7);
    public (string Animation, double Beats) DisappearAnimation { get; init; } = ("Retract", 5);
    public string TrackStyle { get; init; } = "Standard";
    /// <inheritdoc cref="LevelBuilder.HasIconOutlines"/>
    public bool HasIconOutlines { get; init; }
    /// <summary>Whether to hide the soft light and the orbits of the usual background. Its stars stay visible.</summary>
    public bool IsIndoors { get; init; }
    /// <summary>Colour of the soft light in the usual background.</summary>
    public string BackgroundLightColor { get; init; } = "00000000";
    /// <inheritdoc cref="LevelBuilder.CameraOffsetY"/>
    public double CameraOffsetY { get; init; }
    /// <inheritdoc cref="LevelBuilder.MovesCamera"/>
    public bool MovesCamera { get; init; } = true;

    /// <summary>The level's own pictures, two common shapes, and the signs that the path needs.</summary>
    public IEnumerable<PaperPicture> AllPictures =>
    [
        .. Pictures, CommonPictures.Disc, CommonPictures.Beam,
        .. Song.Tunes.Any(static tune => tune.PathNotes.Any(static note => note.Taps > 1)) ? TapSign.Pictures : [],
        .. Verses.Any(static verse => verse.Field != null) ? FieldGuide.Pictures : [],
    ];

    public LevelDraft Make()
    {
        LevelBuilder level = CreateBuilder();
        Phrase[] tunes = [.. Song.Tunes.Select((tune, i) => Verses[i].ToPathSteps(tune, isLastLine: i == Verses.Length - 1))];
        if (Song.IsSwung) tunes = Array.ConvertAll(tunes, static tune => tune.Swung());
        int[] tiles = BuildPath(level, tunes);
        level.GrowFirstTiles(tiles[0], tunes[0]);
        LevelStyle style = Verses[0].Style!;
        for (int i = 0; i < tunes.Length; i++)
        {
            Verse verse = Verses[i];
            int first = tiles[i], next = i + 1 < tiles.Length ? tiles[i + 1] : level.Road.NextTile;
            if (verse.HasCheckpoint) level.Draft.Add(first, "Checkpoint");
            verse.BoatRide?.WriteEvents(level.Draft, first, tunes[i], AppearAnimation, DisappearAnimation);
            if (verse.ForgivesMisses) level.ForgiveMisses(first, next);
            if (i > 0 && verse.Style is { } other) level.AddPart(style = other, first, next);
            else if (next > first + 1) level.MoveCamera(first, next, style.Zoom, style.CameraTurnDeg, CameraBeats, level.Road.RestBeatsBefore(first));
            if (verse.Field is { } field)
            {
                field.WriteEvents(level.Draft, next - 1, style.PathColor);
                ShowPathAfterField(level.Draft, next, tunes[i].PathNotes.Last().Beats);
            }
            level.SetHitSounds(first, tunes[i], verse.HitSounds ?? HitSounds, Song.Lines[i].BarBeats, verse.HitVolume);
        }
        BuildScenery(level, tunes, tiles);
        return level.Draft;
    }

    private LevelBuilder CreateBuilder()
    {
        var level = new LevelBuilder(Title, File.Split('/')[1] + ".ogg", Song.Tempo, BackgroundLightColor, Verses[0].Style!)
        {
            Road = new Road
            {
                Tempo = Song.Tempo, HeadingWeight = HeadingWeight, HeightWeight = HeightWeight, TargetHeight = TargetHeight,
                AvoidedTileCount = AvoidedTileCount, HasHoldLandingAnimation = HasHoldLandingAnimation,
                TileSize = TileSize,
            },
            TrackStyle = TrackStyle, CameraOffsetY = CameraOffsetY, MovesCamera = MovesCamera, HasIconOutlines = HasIconOutlines,
        };
        level.Draft.Settings["countdownTicks"] = (int)Song.CountInBeats;
        if (IsIndoors) level.Draft.Settings["showDefaultBGTile"] = false;
        level.AnimateTiles(AppearAnimation.Animation, AppearAnimation.Beats, DisappearAnimation.Animation, DisappearAnimation.Beats);
        return level;
    }

    /// <returns>The first tile of each line.</returns>
    private int[] BuildPath(LevelBuilder level, Phrase[] tunes)
    {
        int[] tiles = [.. tunes.Select((tune, i) => AddLine(level.Road, tune, Verses[i]))];
        for (int i = 0; i < tiles.Length; i++)
        {
            if (Verses[i].IsCircle) level.Road.BendIntoCircle(tiles[i], tiles[i + 1] - 1);
            if (Verses[i].LineBreak is { } lineBreak) level.Road.BeginLine(tiles[i], tiles[i - 1], lineBreak);
        }
        level.Road.WriteTo(level.Draft);
        return tiles;
    }

    private void BuildScenery(LevelBuilder level, Phrase[] tunes, int[] tiles)
    {
        Stage stage = level.CreateStage(tunes.Select((tune, line) => (tiles[line], tune, Song.Lines[line].BarBeats)));
        TapSign.AddTo(stage);
        Scene?.Invoke(stage);
        for (int i = 0; i < Verses.Length; i++)
            if (Verses[i].Field is { } field) FieldGuide.AddTo(stage, i, field);
    }

    private static int AddLine(Road road, Phrase tune, Verse verse)
    {
        if (verse.IsMirror) road.Mirror();
        road.SetHeading(verse.HeadingDeg);
        road.ResumeHeading();
        road.SetPlanetCount(verse.Planets);
        road.SetHoldTurns(verse.HoldHalfTurns, verse.HoldLengthScale);
        road.SetTolerance(verse.ToleranceBeats);
        int first = road.AddTune(tune, verse.Twirls, verse.Pace, verse.SlopesWithTune), tile = first;
        verse.Field?.AddTo(road);
        verse.BoatRide?.ApplyTo(road, first);
        if (verse.OrbitRadius is not { } radiusAt) return first;
        foreach (Note note in tune.PathNotes)
        {
            road.SetRadius(tile + note.Tiles - 1, radiusAt(note.Beat));
            tile += note.Tiles;
        }
        return first;
    }

    /// <summary>Shows the first tiles after an open field from its start, so that players see where the path continues.</summary>
    private void ShowPathAfterField(LevelDraft draft, int tile, double fieldBeats)
    {
        const int tilesShown = 3;
        const double beatsAheadPerFieldBeat = 1.6;
        foreach ((int from, double beats) in new[] { (tile, beatsAheadPerFieldBeat * fieldBeats), (tile + tilesShown, AppearAnimation.Beats) })
            draft.Add(from, "AnimateTrack", ("trackAnimation", AppearAnimation.Animation), ("beatsAhead", beats),
                ("trackDisappearAnimation", DisappearAnimation.Animation),
                ("beatsBehind", DisappearAnimation.Beats));
    }
}
