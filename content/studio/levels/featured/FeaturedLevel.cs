namespace Tessaroon.Studio;

/// <summary>A short level of the level browser, along a <see cref="ShortSong"/>. Its folder is named after its number.</summary>
public sealed record FeaturedLevel(int Id, string Title, ShortSong Song)
{
    private const double ViewBeats = 4, LookBeats = 2, AheadUpwards = 2.6;
    private const int HorizonTiles = 6;

    public required string Description { get; init; }
    /// <summary>One look for each line of the song; null to keep the previous one.</summary>
    public required Look?[] Looks { get; init; }
    public required string Light { get; init; }
    /// <summary>The sounds of the player's steps on strong beats, on weak beats and between them.</summary>
    public required (string Strong, string Weak, string Between) Steps { get; init; }
    /// <summary>The line in which the band is nearly silent. The player's steps are softer there as well.</summary>
    public required int QuietLine { get; init; }
    public required string IconColor { get; init; }
    /// <summary>The lines of the icon as an SVG path, on a canvas of 39 units.</summary>
    public required string Icon { get; init; }
    /// <summary>The picture that the whole path forms, see <see cref="Outline"/>.</summary>
    public required string Shape { get; init; }
    /// <inheritdoc cref="Road.Paces"/>
    public double[] Paces { get; init; } = [1];
    /// <summary>Pictures for the sky, and the method that adds and moves them.</summary>
    public required PaperPicture[] Pictures { get; init; }
    public required Action<Stage> Scene { get; init; }
    /// <summary>Whether the level also uses "glow", the picture of a spot of light.</summary>
    public bool HasGlow { get; init; }
    public bool Twirls { get; init; } = true;
    /// <summary>The animations with which tiles appear and disappear.</summary>
    public string Coming { get; init; } = "Extend";
    public string Going { get; init; } = "Retract";
    public string TrackStyle { get; init; } = "Standard";
    /// <summary>The level's badges, with their names in `content/badges.svg`.</summary>
    public string[] Badges { get; init; } = [];
    /// <summary>
    /// Goal of the speed trial, as a multiple of the usual speed. It should be within reach of practised players.
    /// </summary>
    public double SpeedTrialAim { get; init; } = 1.2;

    public LevelSheet Make()
    {
        Look look = Looks[0]!;
        var level = new Scenery(Title, "song.ogg", Song.Tempo, Light, look)
        {
            Road = new Road { Tempo = Song.Tempo, Outline = new Outline(Shape), Paces = Paces }, TrackStyle = TrackStyle, HorizonTiles = HorizonTiles,
            AheadUpwards = AheadUpwards,
        };
        foreach ((string name, object value) in new (string, object)[]
        {
            ("levelDesc", Description), ("previewImage", "portal.png"), ("previewIcon", "icon.png"),
            ("previewIconColor", IconColor), ("levelTags", string.Join(", ", ["Tessaroon", .. Badges])), ("speedTrialAim", SpeedTrialAim),
        }) level.Sheet.Settings[name] = value;
        level.AnimateTiles(Coming, 6, Going, 4);
        Phrase[] tunes = Song.Tunes;
        int[] tiles = Array.ConvertAll(tunes, tune => level.Road.Follow(tune, Twirls, Gait.Plain));
        level.Road.Lay(level.Sheet);
        level.GrowFirstTiles(tiles[0], tunes[0]);
        for (int i = 0; i < tunes.Length; i++)
        {
            int next = i + 1 < tiles.Length ? tiles[i + 1] : level.Road.NextTile;
            if (i > 0 && Looks[i] is { } other) level.Part(look = other, tiles[i], next);
            else if (i > 0) level.View(tiles[i], next, look.Zoom, look.TurnDeg, ViewBeats, level.Road.RestBefore(tiles[i]));
            level.Drum(tiles[i], tunes[i], Steps, volume: i == QuietLine ? 70 : 100);
        }
        var stage = new Stage(level.Sheet, [.. tunes.SelectMany((tune, line) =>
            tune.Notes.Select((note, i) => new Stage.Step(tiles[line] + i, line, note)))]);
        foreach (Stage.Step bar in stage.Bars.Where(bar => bar.Note.Beat > 0 && bar != stage.Steps[^1])) level.LookOn(bar.Tile, LookBeats);
        Scene(stage);
        return level.Sheet;
    }
}
