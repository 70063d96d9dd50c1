namespace Tessaroon.Studio;

/// <summary>
/// Builds one of our own levels: first the path, then its parts one by one, each with its style and its hit sounds.
/// </summary>
public sealed class LevelBuilder
{
    /// <summary>The fraction of the camera's movement that distant planets follow.</summary>
    private const double DistantPlanetParallax = 0.93;
    private const double CameraLeadTiles = 1.5;
    /// <summary>
    /// The camera keeps up with planets that pass up to this many tiles in a full turn. On wide orbits and in large rings they
    /// pass more, so it looks further ahead.
    /// </summary>
    private const double MinTilesPerTurnForExtraLead = 2.9;
    private const double DistantPlanetOpacity = 9, GlowOpacity = 14, FlashOpacity = 5;

    private string currentSound = "";

    public LevelBuilder(string title, string songFile, TempoMap tempo, string backgroundLightColor, LevelStyle firstStyle)
    {
        Road = new Road { Tempo = tempo };
        foreach ((string name, object value) in new (string, object)[]
        {
            ("artist", "Tessaroon"), ("song", title), ("author", "Tessaroon"),
            ("separateCountdownTime", false),
            ("songFilename", songFile), ("bpm", tempo.BpmAt(0)), ("offset", 0), ("hitsoundVolume", 100), ("countdownTicks", 4),
            ("trackColor", firstStyle.PathColor), ("backgroundColor", firstStyle.SkyColor),
            ("defaultBGTileColor", backgroundLightColor), ("zoom", firstStyle.Zoom),
        }) Draft.Settings[name] = value;
    }

    public LevelDraft Draft { get; } = new();
    public Road Road { get; init; }
    /// <summary>The usual style of the tiles.</summary>
    public string TrackStyle
    {
        get;
        init => Draft.Settings["trackStyle"] = field = value;
    } = "Standard";

    /// <summary>Whether icons have a light outline, which they need on a dark path.</summary>
    public bool HasIconOutlines { init => Draft.Settings["floorIconOutlines"] = value; }

    /// <summary>
    /// How far the centre of the view is above the path, in tiles, for levels whose pictures are above it. Negative if they are
    /// below.
    /// </summary>
    public double CameraOffsetY
    {
        get;
        init => Draft.Settings["position"] = new[] { 0, field = value };
    }

    /// <summary>Whether the level moves the camera. If not, a script of the game does.</summary>
    public bool MovesCamera { get; init; } = true;

    /// <summary>The number of tiles ahead that determine where the camera looks. Use fewer for paths that turn often.</summary>
    public int LookAheadTiles { get; init; } = 10_000;
    /// <summary>How far the camera looks ahead on a climb or fall, in tiles. The view is wider than it is high.</summary>
    public double VerticalCameraLeadTiles { get; init; } = CameraLeadTiles;

    /// <summary>Sets how tiles appear and disappear, and how many beats before and after the planets they do.</summary>
    public void AnimateTiles(string appearAnimation, double beatsAhead, string disappearAnimation, double beatsBehind)
    {
        Draft.Settings["trackAnimation"] = appearAnimation;
        Draft.Settings["beatsAhead"] = beatsAhead;
        Draft.Settings["trackDisappearAnimation"] = disappearAnimation;
        Draft.Settings["beatsBehind"] = beatsBehind;
    }

    /// <summary>
    /// Lets the first tiles grow instead of rising or dropping. Tiles that rise or drop are in place some beats early, and move
    /// for as many beats before that, so the first ones wouldn't be in place when the planets start.
    /// </summary>
    public void GrowFirstTiles(int first, Phrase tune)
    {
        Dictionary<string, object> settings = Draft.Settings;
        if (settings["trackAnimation"] is not ("Rise" or "Drop")) return;
        double beats = 2 * (double)settings["beatsAhead"] - (int)settings["countdownTicks"];
        int tile = first;
        foreach (Note note in tune.PathNotes)
        {
            // Include a tile that would start to move exactly when the countdown begins: it would appear alone while the level
            // waits for the first press.
            if (note.Beat > beats + 1e-3) break;
            tile += note.Tiles;
        }
        // The event counts beats at the speed of its tile.
        double pace = Road.PaceOf(tile);
        Draft.Add(tile, "AnimateTrack",
            ("trackAnimation", settings["trackAnimation"]), ("beatsAhead", pace * (double)settings["beatsAhead"]),
            ("trackDisappearAnimation", settings["trackDisappearAnimation"]), ("beatsBehind", pace * (double)settings["beatsBehind"]));
        settings["trackAnimation"] = "Grow";
    }

    /// <summary>
    /// Builds the path of a level with grades. On the last tile of each section but the final one, there is room for the grade
    /// above it, and a checkpoint for the next section.
    /// </summary>
    public void BuildPath(LevelScore score)
    {
        foreach ((_, int last) in score.Sections[..^1]) Road.ReserveSpaceAbove(last);
        Road.WriteTo(Draft);
        foreach ((_, int last) in score.Sections[..^1]) Draft.Add(last, "Checkpoint");
    }

    /// <summary>
    /// Begins a new part of the song, from one tile up to the first tile of the next part. Path and sky change with its first
    /// note. If there is a rest before it, the view already changes then, so that the new path is visible when it begins.
    /// </summary>
    public void AddPart(LevelStyle style, int from, int to)
    {
        (double x, double y) = Road.OffsetBetween(from, to);
        Draft.Add(from, "ColorTrack", ("trackColor", style.PathColor), ("trackStyle", TrackStyle));
        Draft.Add(from, "CustomBackground", ("color", style.SkyColor));
        Draft.Add(from, "Flash", ("duration", style.TransitionBeats), ("plane", "Background"), ("startColor", style.Tint),
            ("startOpacity", FlashOpacity),
            ("endColor", style.Tint), ("endOpacity", 0), ("ease", "OutQuad"));
        MoveCamera(from, to, style.Zoom, style.CameraTurnDeg, style.TransitionBeats, Math.Max(style.CameraLeadBeats, Road.RestBeatsBefore(from)));
        if (style.DistantPlanet != "") AddDistantPlanet(style, from, to, x / 2, y / 2);
    }

    /// <summary>
    /// Makes the camera look a little ahead, in the direction from one tile to another. If the path between them ends where it
    /// began, the camera stays in its centre.
    /// </summary>
    public void MoveCamera(int from, int to, double zoom, double turnDeg, double beats, double leadBeats = 0)
    {
        if (!MovesCamera) return;
        (double x, double y) = Road.OffsetBetween(from, to);
        bool isLoop = to > from + 2 && x * x + y * y < 0.01;
        (double X, double Y) cameraPosition = isLoop ? Road.Centre(from, to) : CameraOffset(from, to);
        Draft.Add(from, "MoveCamera", ("duration", beats), ("relativeTo", isLoop ? "Tile" : "Player"),
            ("position", new[] { cameraPosition.X, cameraPosition.Y }),
            ("rotation", turnDeg), ("zoom", zoom), ("angleOffset", -180 * leadBeats), ("ease", "InOutSine"));
    }

    /// <summary>Makes the camera look in the path's new direction within a part.</summary>
    public void MoveCameraAhead(int tile, double beats)
    {
        (double x, double y) = CameraOffset(tile, Road.NextTile - 1);
        Draft.Add(tile, "MoveCamera", ("duration", beats), ("relativeTo", "Player"), ("position", new[] { x, y }), ("ease", "InOutSine"));
    }

    private (double X, double Y) CameraOffset(int from, int to)
    {
        to = Math.Min(to, from + LookAheadTiles);
        (double x, double y) = Road.OffsetBetween(from, to);
        double length = Math.Max(1, Math.Sqrt(x * x + y * y));
        double leadFactor = 1 + 0.8 * Math.Max(0, 2 * length / Road.CountHalfTurns(from, to) - MinTilesPerTurnForExtraLead);
        return (Round(CameraLeadTiles * leadFactor * x / length), Round(VerticalCameraLeadTiles * leadFactor * y / length + CameraOffsetY));

        // Sines that should be 0 leave a tiny remainder, which differs between systems. Adding 0 turns -0 into 0.
        static double Round(double value) => Math.Round(value, 12) + 0.0;
    }

    /// <summary>Forgives misses from one tile up to another, because something new is tried there.</summary>
    public void ForgiveMisses(int from, int to)
    {
        foreach ((int tile, bool isSafe) in new[] { (from, true), (to, false) })
            Draft.Add(tile, "AutoPlayTiles", ("enabled", false), ("showStatusText", false), ("safetyTiles", isSafe));
    }

    /// <summary>Creates the stage for what happens around the lines of a song. Each line is given with its first tile.</summary>
    public Stage CreateStage(IEnumerable<(int Tile, Phrase Tune, double BarBeats)> lines) =>
        new(Draft, [.. Stage.StepsOf(Road, lines)]) { Tempo = Road.Tempo };

    /// <summary>The same for lines in bars of four beats.</summary>
    public Stage CreateStage(params (int Tile, Phrase Tune)[] lines) => CreateStage(lines.Select(static line => (line.Tile, line.Tune, 4.0)));

    /// <summary>Sets the sound of each step, so that the player is the drummer.</summary>
    public void SetHitSounds(int tile, Phrase tune, Func<Note, string> soundFor, int volume = 100)
    {
        foreach (Note note in tune.PathNotes)
        {
            string sound = soundFor(note);
            if (sound + volume != currentSound)
                Draft.Add(tile, "SetHitsound", ("gameSound", "Hitsound"), ("hitsound", sound), ("hitsoundVolume", volume));
            currentSound = sound + volume;
            tile += note.Tiles;
        }
    }

    /// <summary>The same with three sounds: for strong beats, for weak beats and for notes between the beats.</summary>
    public void SetHitSounds(int tile, Phrase tune, (string Strong, string Weak, string Between) sounds, double barBeats = 4, int volume = 100) =>
        SetHitSounds(tile, tune, note => note.Beat % 1 is > 0.02 and < 0.98 ? sounds.Between
            : IsStrongBeat(note.Beat, barBeats) ? sounds.Strong : sounds.Weak, volume);

    private static bool IsStrongBeat(double noteBeat, double barBeats)
    {
        int beat = (int)Math.Round(noteBeat % barBeats);
        return barBeats == 4 ? beat % 2 == 0 : beat == 0 || beat == barBeats || barBeats == 7 && beat == 4;
    }

    private void AddDistantPlanet(LevelStyle style, int from, int to, double middleX, double middleY)
    {
        string tag = $"far{from}";
        double unitsPerTile = Stage.UnitsPerTile * (1 - DistantPlanetParallax), size = style.DistantPlanetSize;
        Draft.AddDecoration(from, ("decorationImage", style.DistantPlanet + ".png"), ("tag", tag), ("relativeTo", "Tile"),
            ("position", new[] { middleX + style.DistantPlanetPosition.X / unitsPerTile, middleY + style.DistantPlanetPosition.Y / unitsPerTile }),
            ("parallax", new[] { 100 * DistantPlanetParallax, 100 * DistantPlanetParallax }), ("scale", new[] { size, size }), ("depth", 100),
            ("color", style.Tint), ("opacity", 0));
        Fade(from, style.DistantPlanet == "glow" ? GlowOpacity : DistantPlanetOpacity);
        if (to < Road.NextTile) Fade(to, 0);

        void Fade(int tile, double opacity) =>
            Draft.Add(tile, "MoveDecorations", ("tag", tag), ("duration", 4), ("opacity", opacity), ("ease", "InOutSine"));
    }
}
