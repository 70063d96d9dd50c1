namespace Tessaroon.Studio;

/// <summary>A short level of the level browser, along a <see cref="ShortSong"/>. Its folder is named after its number.</summary>
public sealed record FeaturedLevel(int Id, string Title, ShortSong Song)
{
    private const double CameraBeats = 4, MoveAheadBeats = 2, VerticalCameraLeadTiles = 2.6;
    private const int LookAheadTiles = 6;

    public required string Description { get; init; }
    /// <summary>One style for each line of the song; null to keep the previous one.</summary>
    public required LevelStyle?[] Styles { get; init; }
    public required string BackgroundLightColor { get; init; }
    /// <summary>The sounds of the player's steps on strong beats, on weak beats and between them.</summary>
    public required (string Strong, string Weak, string Between) HitSounds { get; init; }
    /// <summary>The line in which the band is nearly silent. The player's steps are softer there as well.</summary>
    public required int QuietLine { get; init; }
    public required string IconColor { get; init; }
    /// <summary>The lines of the icon as an SVG path, on a canvas of 39 units.</summary>
    public required string Icon { get; init; }
    /// <summary>The picture that the whole path forms, see <see cref="Outline"/>.</summary>
    public required string PathOutline { get; init; }
    /// <inheritdoc cref="Road.OutlinePaces"/>
    public double[] OutlinePaces { get; init; } = [1];
    /// <summary>Pictures for the sky, and the method that adds and moves them.</summary>
    public required PaperPicture[] Pictures { get; init; }
    public required Action<Stage> Scene { get; init; }
    /// <summary>Whether the level also uses "glow", the picture of a spot of light.</summary>
    public bool HasGlow { get; init; }
    public bool Twirls { get; init; } = true;
    /// <summary>The animations with which tiles appear and disappear.</summary>
    public string AppearAnimation { get; init; } = "Extend";
    public string DisappearAnimation { get; init; } = "Retract";
    public string TrackStyle { get; init; } = "Standard";
    /// <summary>The level's badges, with their names in `content/badges.svg`.</summary>
    public string[] Badges { get; init; } = [];
    /// <summary>
    /// Goal of the speed trial, as a multiple of the usual speed. It should be within reach of practised players.
    /// </summary>
    public double SpeedTrialAim { get; init; } = 1.2;

    public LevelDraft Make()
    {
        LevelStyle style = Styles[0]!;
        var level = new LevelBuilder(Title, "song.ogg", Song.Tempo, BackgroundLightColor, style)
        {
            Road = new Road { Tempo = Song.Tempo, Outline = new Outline(PathOutline), OutlinePaces = OutlinePaces }, TrackStyle = TrackStyle,
            LookAheadTiles = LookAheadTiles,
            VerticalCameraLeadTiles = VerticalCameraLeadTiles,
        };
        foreach ((string name, object value) in new (string, object)[]
        {
            ("levelDesc", Description), ("previewImage", "portal.png"), ("previewIcon", "icon.png"),
            ("previewIconColor", IconColor), ("levelTags", string.Join(", ", ["Tessaroon", .. Badges])), ("speedTrialAim", SpeedTrialAim),
        }) level.Draft.Settings[name] = value;
        level.AnimateTiles(AppearAnimation, 6, DisappearAnimation, 4);
        Phrase[] tunes = Song.Tunes;
        int[] tiles = Array.ConvertAll(tunes, tune => level.Road.AddTune(tune, Twirls, Gait.Plain));
        level.Road.WriteTo(level.Draft);
        level.GrowFirstTiles(tiles[0], tunes[0]);
        for (int i = 0; i < tunes.Length; i++)
        {
            int next = i + 1 < tiles.Length ? tiles[i + 1] : level.Road.NextTile;
            if (i > 0 && Styles[i] is { } other) level.AddPart(style = other, tiles[i], next);
            else if (i > 0) level.MoveCamera(tiles[i], next, style.Zoom, style.CameraTurnDeg, CameraBeats, level.Road.RestBeatsBefore(tiles[i]));
            level.SetHitSounds(tiles[i], tunes[i], HitSounds, volume: i == QuietLine ? 70 : 100);
        }
        var stage = new Stage(level.Draft, [.. tunes.SelectMany((tune, line) =>
            tune.Notes.Select((note, i) => new Stage.Step(tiles[line] + i, line, note)))]);
        // The next line's move may begin with the last note, and would abruptly complete a running one.
        foreach (Stage.Step bar in stage.BarStarts.Where(bar =>
            bar.Note.Beat > 0 && bar.Note.Beat + MoveAheadBeats <= tunes[bar.Line].Notes[^1].Beat))
            level.MoveCameraAhead(bar.Tile, MoveAheadBeats);
        Scene(stage);
        return level.Draft;
    }
}
