namespace Tessaroon.Studio;

/// <summary>
/// Builds one of our own levels: first the path, then its parts one by one, each with its look and its drum sounds.
/// </summary>
public sealed class Scenery
{
    /// <summary>The share of the camera's movement that distant planets follow.</summary>
    private const double FarShare = 0.93;
    private const double AheadTiles = 1.5;
    /// <summary>
    /// The camera keeps up with planets that pass up to this many tiles in a full turn. On wide orbits and in large rings they
    /// pass more, so it looks further ahead.
    /// </summary>
    private const double KeptTiles = 2.9;
    private const double PlanetOpacity = 9, GlowOpacity = 14, LightOpacity = 5;

    private string drum = "";

    public Scenery(string title, string song, TempoMap tempo, string light, Look first)
    {
        Road = new Road { Tempo = tempo };
        foreach ((string name, object value) in new (string, object)[]
        {
            ("artist", "Tessaroon"), ("song", title), ("author", "Tessaroon"),
            ("separateCountdownTime", false),
            ("songFilename", song), ("bpm", tempo.BpmAt(0)), ("offset", 0), ("hitsoundVolume", 100), ("countdownTicks", 4),
            ("trackColor", first.Road), ("backgroundColor", first.Sky), ("defaultBGTileColor", light), ("zoom", first.Zoom),
        }) Sheet.Settings[name] = value;
    }

    public LevelSheet Sheet { get; } = new();
    public Road Road { get; init; }
    /// <summary>The usual style of the tiles.</summary>
    public string TrackStyle
    {
        get;
        init => Sheet.Settings["trackStyle"] = field = value;
    } = "Standard";

    /// <summary>Whether icons have a light outline, which they need on a dark path.</summary>
    public bool HasIconOutlines { init => Sheet.Settings["floorIconOutlines"] = value; }

    /// <summary>
    /// How far the centre of the view is above the path, in tiles, for levels whose pictures are above it. Negative if they are
    /// below.
    /// </summary>
    public double ViewAbove
    {
        get;
        init => Sheet.Settings["position"] = new[] { 0, field = value };
    }

    /// <summary>Whether the level moves the camera. If not, a script of the game does.</summary>
    public bool HasView { get; init; } = true;

    /// <summary>The number of tiles ahead that determine where the camera looks. Use fewer for paths that turn often.</summary>
    public int HorizonTiles { get; init; } = 10_000;
    /// <summary>How far the camera looks ahead on a climb or fall, in tiles. The view is wider than it is high.</summary>
    public double AheadUpwards { get; init; } = AheadTiles;

    /// <summary>Sets how tiles appear and disappear, and how many beats before and after the planets they do.</summary>
    public void AnimateTiles(string coming, double beatsAhead, string going, double beatsBehind)
    {
        Sheet.Settings["trackAnimation"] = coming;
        Sheet.Settings["beatsAhead"] = beatsAhead;
        Sheet.Settings["trackDisappearAnimation"] = going;
        Sheet.Settings["beatsBehind"] = beatsBehind;
    }

    /// <summary>
    /// Lets the first tiles grow instead of rising or dropping. Tiles that rise or drop are in place some beats early, and move
    /// for as many beats before that, so the first ones wouldn't be in place when the planets start.
    /// </summary>
    public void GrowFirstTiles(int first, Phrase tune)
    {
        Dictionary<string, object> settings = Sheet.Settings;
        if (settings["trackAnimation"] is not ("Rise" or "Drop")) return;
        double beats = 2 * (double)settings["beatsAhead"] - (int)settings["countdownTicks"];
        int tile = first;
        foreach (Note note in tune.Steps)
        {
            // Include a tile that would start to move exactly when the countdown begins: it would appear alone while the level
            // waits for the first press.
            if (note.Beat > beats + 1e-3) break;
            tile += note.Tiles;
        }
        // The event counts beats at the speed of its tile.
        double pace = Road.PaceOf(tile);
        Sheet.Add(tile, "AnimateTrack",
            ("trackAnimation", settings["trackAnimation"]), ("beatsAhead", pace * (double)settings["beatsAhead"]),
            ("trackDisappearAnimation", settings["trackDisappearAnimation"]), ("beatsBehind", pace * (double)settings["beatsBehind"]));
        settings["trackAnimation"] = "Grow";
    }

    /// <summary>
    /// Lays the path of a level with grades. On the last tile of each section but the final one, there is room for the grade
    /// above it, and a checkpoint for the next section.
    /// </summary>
    public void LayRoad(LevelScore score)
    {
        foreach ((_, int last) in score.Sections[..^1]) Road.LeaveRoomAbove(last);
        Road.Lay(Sheet);
        foreach ((_, int last) in score.Sections[..^1]) Sheet.Add(last, "Checkpoint");
    }

    /// <summary>
    /// Begins a new part of the song, from one tile up to the first tile of the next part. Path and sky change with its first
    /// note. If there is a rest before it, the view already changes then, so that the new path is visible when it begins.
    /// </summary>
    public void Part(Look look, int from, int to)
    {
        (double x, double y) = Road.Way(from, to);
        Sheet.Add(from, "ColorTrack", ("trackColor", look.Road), ("trackStyle", TrackStyle));
        Sheet.Add(from, "CustomBackground", ("color", look.Sky));
        Sheet.Add(from, "Flash", ("duration", look.Beats), ("plane", "Background"), ("startColor", look.Tint),
            ("startOpacity", LightOpacity),
            ("endColor", look.Tint), ("endOpacity", 0), ("ease", "OutQuad"));
        View(from, to, look.Zoom, look.TurnDeg, look.Beats, Math.Max(look.EarlyBeats, Road.RestBefore(from)));
        if (look.Planet != "") Hang(look, from, to, x / 2, y / 2);
    }

    /// <summary>
    /// Makes the camera look a little ahead, in the direction from one tile to another. If the path between them ends where it
    /// began, the camera stays in its centre.
    /// </summary>
    public void View(int from, int to, double zoom, double turnDeg, double beats, double earlyBeats = 0)
    {
        if (!HasView) return;
        (double x, double y) = Road.Way(from, to);
        bool isRound = to > from + 2 && x * x + y * y < 0.01;
        (double X, double Y) place = isRound ? Road.Middle(from, to) : Ahead(from, to);
        Sheet.Add(from, "MoveCamera", ("duration", beats), ("relativeTo", isRound ? "Tile" : "Player"),
            ("position", new[] { place.X, place.Y }),
            ("rotation", turnDeg), ("zoom", zoom), ("angleOffset", -180 * earlyBeats), ("ease", "InOutSine"));
    }

    /// <summary>Makes the camera look in the path's new direction within a part.</summary>
    public void LookOn(int tile, double beats)
    {
        (double x, double y) = Ahead(tile, Road.NextTile - 1);
        Sheet.Add(tile, "MoveCamera", ("duration", beats), ("relativeTo", "Player"), ("position", new[] { x, y }), ("ease", "InOutSine"));
    }

    private (double X, double Y) Ahead(int from, int to)
    {
        to = Math.Min(to, from + HorizonTiles);
        (double x, double y) = Road.Way(from, to);
        double length = Math.Max(1, Math.Sqrt(x * x + y * y));
        double haste = 1 + 0.8 * Math.Max(0, 2 * length / Road.HalfTurns(from, to) - KeptTiles);
        return (AheadTiles * haste * x / length, AheadUpwards * haste * y / length + ViewAbove);
    }

    /// <summary>Forgives misses from one tile up to another, because something new is tried there.</summary>
    public void Forgive(int from, int to)
    {
        foreach ((int tile, bool isSafe) in new[] { (from, true), (to, false) })
            Sheet.Add(tile, "AutoPlayTiles", ("enabled", false), ("showStatusText", false), ("safetyTiles", isSafe));
    }

    /// <summary>Creates the stage for what happens around the lines of a song. Each line is given with its first tile.</summary>
    public Stage SetStage(IEnumerable<(int Tile, Phrase Tune, double BarBeats)> lines) =>
        new(Sheet, [.. Stage.StepsOf(Road, lines)]) { Tempo = Road.Tempo };

    /// <summary>The same for lines in bars of four beats.</summary>
    public Stage SetStage(params (int Tile, Phrase Tune)[] lines) => SetStage(lines.Select(static line => (line.Tile, line.Tune, 4.0)));

    /// <summary>Sets the sound of each step, so that the player is the drummer.</summary>
    public void Drum(int tile, Phrase tune, Func<Note, string> drumFor, int volume = 100)
    {
        foreach (Note note in tune.Steps)
        {
            string next = drumFor(note);
            if (next + volume != drum)
                Sheet.Add(tile, "SetHitsound", ("gameSound", "Hitsound"), ("hitsound", next), ("hitsoundVolume", volume));
            drum = next + volume;
            tile += note.Tiles;
        }
    }

    /// <summary>The same with three drums: for strong beats, for weak beats and for notes between the beats.</summary>
    public void Drum(int tile, Phrase tune, (string Strong, string Weak, string Between) steps, double barBeats = 4, int volume = 100) =>
        Drum(tile, tune, note => note.Beat % 1 is > 0.02 and < 0.98 ? steps.Between : IsStrong(note.Beat, barBeats) ? steps.Strong : steps.Weak, volume);

    private static bool IsStrong(double noteBeat, double barBeats)
    {
        int beat = (int)Math.Round(noteBeat % barBeats);
        return barBeats == 4 ? beat % 2 == 0 : beat == 0 || beat == barBeats || barBeats == 7 && beat == 4;
    }

    private void Hang(Look look, int from, int to, double middleX, double middleY)
    {
        string tag = $"far{from}";
        double far = Stage.UnitsPerTile * (1 - FarShare), size = look.PlanetSize;
        Sheet.Decorate(from, ("decorationImage", look.Planet + ".png"), ("tag", tag), ("relativeTo", "Tile"),
            ("position", new[] { middleX + look.PlanetAt.X / far, middleY + look.PlanetAt.Y / far }),
            ("parallax", new[] { 100 * FarShare, 100 * FarShare }), ("scale", new[] { size, size }), ("depth", 100),
            ("color", look.Tint), ("opacity", 0));
        Fade(from, look.Planet == "glow" ? GlowOpacity : PlanetOpacity);
        if (to < Road.NextTile) Fade(to, 0);

        void Fade(int tile, double opacity) =>
            Sheet.Add(tile, "MoveDecorations", ("tag", tag), ("duration", 4), ("opacity", opacity), ("ease", "InOutSine"));
    }
}
