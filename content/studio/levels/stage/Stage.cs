using System.Numerics;
using System.Text.Json.Nodes;
using Tessaroon.Engine;

namespace Tessaroon.Studio;

/// <summary>
/// The scenery around the path of a short level, and what happens to it during a run. The level's scene adds it. Positions in the
/// view are in units of the screen, which is 20 units high and has 0, 0 in its centre. Positions beside the path are in tiles.
/// </summary>
public sealed class Stage(LevelDraft draft, IReadOnlyList<Stage.Step> steps)
{
    public const float UnitsPerTile = 1.5f;

    /// <summary>The song's tempo. Only needed if it changes.</summary>
    public TempoMap Tempo { get; init; } = 100;

    /// <summary>
    /// Set while <see cref="Repeat"/> records a round for the game to repeat: its first step, and the tag of its events.
    /// </summary>
    private (Step Step, string Tag)? recordedRound;
    private int recordedRoundCount;
    /// <summary>The offset of the current round in beats, where <see cref="Repeat"/> writes each round separately.</summary>
    private double currentRoundOffsetBeats;

    // Actors from lists, which are moved by their names.
    private readonly Dictionary<string, Actor> actors = [];

    // Pictures and objects around the path. Each has a tag, by which it can be changed later. Several may share a tag.
    private const int BackgroundDepth = 100;
    /// <summary>Width of a square picture in units of the view, at a zoom of 100 percent.</summary>
    private const double PictureWidthAtFullZoom = 10.24;
    /// <summary>Size of pictures on tiles in percent: a little wider than the path.</summary>
    private const double TilePictureSize = 20;

    public IReadOnlyList<Step> Steps => steps;

    /// <summary>The steps of a song's lines, in order. Each line is given with its first tile.</summary>
    public static IEnumerable<Step> StepsOf(Road road, IEnumerable<(int Tile, Phrase Tune, double BarBeats)> lines)
    {
        double lineStart = 0;
        foreach ((int line, (int tile, Phrase tune, double barBeats)) in lines.Index())
        {
            int next = tile;
            foreach (Note note in tune.PathNotes)
            {
                yield return new Step(next, line, note) { BarBeats = barBeats, Pace = road.PaceOf(next), SongBeat = lineStart + note.Beat };
                next += note.Tiles;
            }
            lineStart += tune.Beats;
        }
    }

    /// <summary>Steps on which the player taps several times, as if knocking on a door.</summary>
    public IEnumerable<Step> MultitapSteps => steps.Where(static step => step.Note.Taps > 1);
    public IEnumerable<Step> BarStarts => steps.Where(static step => step.IsOnEvery(step.BarBeats));

    /// <summary>Steps on which the planets change their direction.</summary>
    public IEnumerable<Step> TwirlSteps => steps.Where(step => draft.Has(step.Tile, "Twirl"));

    /// <summary>Each hold, with the step on which the key is released.</summary>
    public IEnumerable<(Step Held, Step Released)> Holds => steps.Zip(steps.Skip(1)).Where(static pair => pair.First.Note.Press == Press.Hold);

    /// <summary>The position of a tile, in tiles from the first one, as if all steps were one tile long, even holds.</summary>
    public Vector2 PositionOf(int tile) => draft.Directions.Take(tile).Select(static deg => deg * Math.PI / 180)
        .Aggregate(Vector2.Zero, static (position, angle) => position + new Vector2((float)Math.Cos(angle), (float)Math.Sin(angle)));

    /// <summary>
    /// The last step up to a beat of the song, and the time from there to the beat, in beats at the speed of that step. The time
    /// is negative during the count-in.
    /// </summary>
    public (Step Before, double DelayBeats) StepAt(double songBeat)
    {
        Step before = steps.LastOrDefault(step => step.SongBeat <= songBeat + 0.01, steps[0]);
        double delayBeats = songBeat - before.SongBeat;
        return (before, (before == steps[0] ? delayBeats : Math.Max(0, delayBeats)) * before.Pace);
    }

    public int FirstTileOf(int line) => steps.First(step => step.Line == line).Tile;

    /// <summary>The length of a line in beats, without a rest at its end, at the speed of its first tile.</summary>
    public double LineBeats(int line)
    {
        Step first = steps.First(step => step.Line == line), last = steps.Last(step => step.Line == line);
        return first.Pace * (last.Note.Beat + last.Note.Beats);
    }

    /// <summary>
    /// Regular beats through the whole song, even where there is no note, except in a rest at the end of a line. For each,
    /// returns the last step up to it, the beat within its line, and the time since that step, in beats at its speed.
    /// </summary>
    public IEnumerable<(Step Before, double Beat, double DelayBeats)> RegularBeats(double intervalBeats)
    {
        foreach (IGrouping<int, Step> line in steps.GroupBy(static step => step.Line))
        {
            double end = line.Last().Note.Beat + line.Last().Note.Beats;
            for (double beat = 0; beat < end; beat += intervalBeats)
            {
                Step before = line.Last(step => step.Note.Beat <= beat + 0.01);
                yield return (before, beat, Math.Max(0, beat - before.Note.Beat) * before.Pace);
            }
        }
    }

    /// <summary>
    /// Repeats movements of actors at regular intervals, between two beats of the song. The game repeats a single recorded round,
    /// which keeps levels small. If the tempo changes in between, each round is written separately instead.
    /// </summary>
    /// <param name="from">The beat on which the first round begins.</param>
    /// <param name="until">Rounds that would end after this beat are left out.</param>
    /// <param name="intervalBeats">Beats from one round to the next.</param>
    /// <param name="firstRound">Moves actors on the beats of the first round.</param>
    /// <returns>The beat on which the last round ends.</returns>
    public double Repeat(double from, double until, double intervalBeats, Action firstRound)
    {
        const double tolerance = 0.01;
        int count = (int)Math.Floor((until - from + tolerance) / intervalBeats);
        double end = from + Math.Max(0, count) * intervalBeats;
        if (Tempo.Changes.Any(change => change.Beat > from && change.Beat < end))
        {
            for (int i = 0; i < count; i++, currentRoundOffsetBeats += intervalBeats) firstRound();
            currentRoundOffsetBeats = 0;
        }
        else if (count > 0)
        {
            Step first = StepAt(from).Before;
            recordedRound = (first, $"round{++recordedRoundCount}");
            firstRound();
            draft.Add(first.Tile, "RepeatEvents", ("tag", recordedRound.Value.Tag), ("repetitions", count - 1),
                ("interval", intervalBeats * first.Pace));
            recordedRound = null;
        }
        return end;
    }

    // Changes of pictures during a run. They begin a number of beats after the planets reach a tile, or before it if the number
    // is negative. A duration of 0 is immediate.

    public void Fade(int tile, string tag, double beats, double opacity, double delayBeats = 0) =>
        ChangeDecoration(tile, tag, beats, "InOutSine", ("opacity", opacity), delayBeats);

    public void Tint(int tile, string tag, double beats, string color, double delayBeats = 0) =>
        ChangeDecoration(tile, tag, beats, "InOutSine", ("color", color), delayBeats);

    public void SetPicture(int tile, string tag, string picture, double delayBeats = 0) =>
        ChangeDecoration(tile, tag, 0, "Linear", ("decorationImage", picture + ".png"), delayBeats);

    /// <summary>Moves something in the view to an offset from its original position, in units of the view.</summary>
    public void Move(int tile, string tag, double beats, double x, double y, string ease = "InOutSine", double delayBeats = 0) =>
        MoveInTiles(tile, tag, beats, x / UnitsPerTile, y / UnitsPerTile, ease, delayBeats);

    /// <summary>Moves something beside a tile to an offset from its original position, in tiles.</summary>
    public void MoveInTiles(int tile, string tag, double beats, double x, double y, string ease = "InOutSine", double delayBeats = 0) =>
        ChangeDecoration(tile, tag, beats, ease, ("positionOffset", new[] { x, y }), delayBeats);

    /// <summary>Moves something in an arc to an offset from its original position, in tiles.</summary>
    public void Leap(int tile, string tag, double beats, Vector2 from, Vector2 to, double height, double delayBeats = 0)
    {
        double top = Math.Max(from.Y, to.Y) + height;
        ChangeDecoration(tile, tag, beats, "Linear", ("positionOffset", new double?[] { to.X, null }), delayBeats);
        ChangeDecoration(tile, tag, beats / 2, "OutQuad", ("positionOffset", new double?[] { null, top }), delayBeats);
        ChangeDecoration(tile, tag, beats / 2, "InQuad", ("positionOffset", new double?[] { null, to.Y }), delayBeats + beats / 2);
    }

    public void Turn(int tile, string tag, double beats, double toDeg, string ease = "OutBack", double delayBeats = 0) =>
        ChangeDecoration(tile, tag, beats, ease, ("rotationOffset", toDeg), delayBeats);

    public void ScaleTo(int tile, string tag, double beats, double size, double delayBeats = 0) =>
        ChangeDecoration(tile, tag, beats, "OutBack", ("scale", new[] { size, size }), delayBeats);

    public void StretchTo(int tile, string tag, double beats, double width, double height, double delayBeats = 0) =>
        ChangeDecoration(tile, tag, beats, "InOutSine", ("scale", new[] { width, height }), delayBeats);

    /// <summary>Shows a ripple on water: after some beats, it grows from nothing to its size and fades out.</summary>
    /// <param name="heightRatio">Height relative to the width: low for a view across the water, 1 for a view from above.</param>
    public void Ripple(int tile, string tag, double delayBeats, double size, double opacity, double heightRatio = 0.28)
    {
        const double beats = 3;
        ChangeDecoration(tile, tag, 0, "Linear", ("scale", new[] { 0.0, 0.0 }), delayBeats);
        Fade(tile, tag, 0, opacity, delayBeats);
        ChangeDecoration(tile, tag, beats, "OutCubic", ("scale", new[] { size, size * heightRatio }), delayBeats + 0.01);
        Fade(tile, tag, beats, 0, delayBeats + 0.01);
    }

    public void SetRainRate(int tile, string tag, int dropsPerSecond) =>
        draft.Add(tile, "SetParticle", ("tag", tag), ("duration", 4), ("emissionRate", dropsPerSecond));

    /// <summary>Tilts the view, and with it the path.</summary>
    public void TiltCamera(int tile, double beats, double deg) =>
        draft.Add(tile, "MoveCamera", ("duration", beats), ("rotation", deg), ("ease", "InOutSine"));

    /// <summary>
    /// Hides a stretch of the path until the planets land on an earlier tile. Then it flickers into view, or simply appears with
    /// reduced effects.
    /// </summary>
    /// <param name="triggerTile">The tile on which they land.</param>
    /// <param name="firstTile">The first tile of the stretch.</param>
    /// <param name="lastTile">The last tile of the stretch.</param>
    /// <param name="color">The colour of the path.</param>
    public void RevealPath(int triggerTile, int firstTile, int lastTile, string color)
    {
        draft.Add(firstTile, "AnimateTrack", ("trackAnimation", "None"));
        draft.Add(triggerTile, "AddComponent", ("component", "ffxLightBridge"),
            ("properties", $"\"tilesAhead\": {firstTile - triggerTile}, \"tileRange\": {lastTile - firstTile}, \"brightness\": 0, \"color\": \"{color}\""));
    }

    /// <summary>
    /// Fades a blizzard over the whole picture, including the path. At an opacity of 1, it hides most of it. At low visual
    /// quality there is haze instead, and with reduced effects neither.
    /// </summary>
    public void FadeBlizzard(double songBeat, double beats, double fromOpacity, double toOpacity)
    {
        const double hazeOpacity = 0.4;
        Step step = StepAt(songBeat).Before;
        Add("ffxTweenBlizzardPlus", $"\"hifiEffect\": true, \"durationBeats\": {beats * step.Pace}, \"startOpacity\": {fromOpacity}, \"endOpacity\": {toOpacity}");
        Add("ffxLowQualityBlizzard", $"\"crotchets\": {beats}, \"color\": \"ffffff{(int)(255 * hazeOpacity * toOpacity):x2}\"");

        void Add(string component, FormattableString properties) => draft.Add(step.Tile, "AddComponent",
            ("component", component), ("properties", FormattableString.Invariant(properties)), ("eventTag", StillPicture.AnimationTag));
    }

    /// <summary>Adds any event that the editor offers, with the names that level files use.</summary>
    public void AddEvent(int tile, string type, params (string Name, object Value)[] properties) => draft.Add(tile, type, properties);

    /// <summary>Adds an effect of the game that has no event of its own.</summary>
    public void AddComponent(int tile, string name, string properties) =>
        draft.Add(tile, "AddComponent", ("component", name), ("properties", properties));

    /// <summary>Adds a comment for people who open the level in the editor.</summary>
    public void AddComment(int tile, string comment) => draft.Add(tile, "EditorComment", ("comment", comment));

    /// <summary>Calls methods of the level's script.</summary>
    public void Call(int tile, params string[] methods)
    {
        foreach (string method in methods) draft.Add(tile, "CallMethod", ("method", method));
    }

    private void ChangeDecoration(int tile, string tag, double beats, string ease, (string Name, object Value) change, double delayBeats = 0) =>
        draft.Add(tile, "MoveDecorations", ("tag", tag), ("duration", beats), change, ("angleOffset", 180 * delayBeats), ("ease", ease));

    /// <summary>An actor from a list, by its name.</summary>
    public Actor this[string name] =>
        actors.TryGetValue(name, out Actor? actor) ? actor : throw new FormatException($"Nothing on this stage is called \"{name}\"");

    /// <summary>All actors of a list that are numbered like "glint-0", "glint-1" and so on.</summary>
    public IEnumerable<Actor> All(string name) => actors.Values.Where(actor => actor.Name.StartsWith(name + "-", StringComparison.Ordinal));

    /// <summary>The first beat of each line.</summary>
    public IEnumerable<double> VerseStartBeats => steps.DistinctBy(static step => step.Line).Select(static step => step.SongBeat);

    /// <summary>
    /// Adds all actors of a list in the folder "stills". They are behind everything with the usual depth, except those that the
    /// list puts in front of the path.
    /// </summary>
    /// <param name="list">A name such as "2/sub1".</param>
    public void Add(string list)
    {
        string file = $"studio/stills/{list}.txt";
        try
        {
            Add(ActorList.Parse(Content.ReadText(file) ?? throw new FormatException("there is no such list")));
        }
        catch (FormatException exception)
        {
            throw new FormatException($"content/{file}: {exception.Message}", exception);
        }
    }

    public void Add(ActorList list)
    {
        int behind = BackgroundDepth + list.Entries.Count, before = 0;
        foreach (ActorList.Entry entry in list.Entries)
            actors.Add(entry.Name, new Actor(this, entry, list.StateBeats, entry.IsInFront ? --before : behind--));
    }

    internal JsonObject AddDecoration(params (string Name, object Value)[] properties) =>
        draft.AddDecoration(0, [("relativeTo", "CameraAspect"), ("lockScale", true), ("lockRotation", true), .. properties]);

    internal void ChangeDecoration(string tag, double beat, double beats, string ease, string eventTag,
        IEnumerable<(string Name, object Value)> change)
    {
        (Step step, double delayBeats) = recordedRound is { } first ? (first.Step, (beat - first.Step.SongBeat) * first.Step.Pace)
            : StepAt(beat + currentRoundOffsetBeats);
        draft.Add(step.Tile, "MoveDecorations", [("tag", tag), ("duration", ToStepBeats(step, beat + currentRoundOffsetBeats, beats)),
            ("angleOffset", 180 * delayBeats), ("ease", ease), ("eventTag", recordedRound is { } each ? $"{eventTag} {each.Tag}" : eventTag),
            .. change]);
    }

    /// <summary>
    /// Converts a duration from beats of the song to beats at the tempo of the step, which the game counts. The change then ends
    /// on its beat even if the song's tempo changes in between.
    /// </summary>
    private double ToStepBeats(Step step, double beat, double beats) => step.Pace
        * (Tempo.Changes.Count == 1 ? beats : Tempo.DurationSeconds(beat, beats) * Tempo.MeanBpm(step.SongBeat, step.Note.Beats) / 60);

    /// <summary>The zoom with which the level begins. Sizes in the view depend on it.</summary>
    internal double InitialZoom => (double)draft.Settings["zoom"];

    /// <param name="tag">The tag by which the picture is changed.</param>
    /// <param name="picture">The name of its file, without extension.</param>
    /// <param name="x">Position to the right of the centre. The edge of the screen depends on the shape of the window.</param>
    /// <param name="y">Position above the centre.</param>
    /// <param name="width">In percent. At 100 percent size and zoom, a picture is half as high as the screen.</param>
    /// <param name="color">The colour of the paper.</param>
    /// <param name="opacity">In percent. Up to about 12, a picture doesn't distract from the path.</param>
    /// <param name="height">In percent; by default the same as the width.</param>
    /// <param name="depth">Higher values are further behind.</param>
    public void Add(string tag, string picture, double x, double y, double width, string color, double opacity,
        double? height = null, int depth = BackgroundDepth) =>
        draft.AddDecoration(0, ("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "CameraAspect"),
            ("position", new[] { x, y }), ("scale", new[] { width, height ?? width }),
            ("lockScale", true), ("lockRotation", true), ("depth", depth), ("color", color), ("opacity", opacity));

    /// <summary>The size in percent at which a square picture is this many units wide in the view.</summary>
    public double PercentFor(double units) => units * InitialZoom / PictureWidthAtFullZoom;

    /// <summary>
    /// Adds a picture that turns and grows around a pivot in the view instead of its own centre, like the hand of a clock or a
    /// lamp on its cord.
    /// </summary>
    /// <param name="tag">The tag by which the picture is changed.</param>
    /// <param name="picture">The name of its file, without extension.</param>
    /// <param name="pivot">Position of the pivot, as for <see cref="Add"/>.</param>
    /// <param name="pivotDistance">
    /// How far the picture's centre is above the pivot before it is turned; negative if it hangs down.
    /// </param>
    /// <param name="turnDeg">The initial rotation, counter-clockwise.</param>
    /// <param name="width">In percent, as for <see cref="Add"/>.</param>
    /// <param name="color">The colour of the paper.</param>
    /// <param name="opacity">In percent.</param>
    /// <param name="height">In percent; by default the same as the width.</param>
    /// <param name="depth">Higher values are further behind.</param>
    public void AddWithPivot(string tag, string picture, (double X, double Y) pivot, double pivotDistance, double turnDeg, double width, string color,
        double opacity, double? height = null, int depth = BackgroundDepth)
    {
        // The game scales the distance from the pivot with the picture, whose size depends on the zoom with which the level
        // begins.
        double size = height ?? width, pivotOffset = pivotDistance * InitialZoom / (2 * size);
        draft.AddDecoration(0, ("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "CameraAspect"),
            ("position", new[] { pivot.X, pivot.Y - pivotOffset }), ("pivotOffset", new[] { 0, pivotOffset }), ("rotation", turnDeg),
            ("scale", new[] { width, size }),
            ("lockScale", true), ("lockRotation", true), ("depth", depth), ("color", color), ("opacity", opacity));
    }

    /// <summary>Adds a picture beside a tile, at an offset in tiles.</summary>
    public void AddBesideTile(int tile, string tag, string picture, double x, double y, double width, string color, double opacity,
        double turnDeg = 0, int depth = BackgroundDepth) =>
        draft.AddDecoration(tile, ("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "Tile"),
            ("position", new[] { x, y }), ("rotation", turnDeg), ("scale", new[] { width, width }),
            ("stickToFloor", false), ("parallax", new[] { 0, 0 }), ("depth", depth), ("color", color), ("opacity", opacity));

    /// <summary>Adds a picture on a tile, which moves, turns and grows with the tile.</summary>
    public void AddOnTile(int tile, string tag, string picture) =>
        draft.AddDecoration(tile, ("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "Tile"), ("stickToFloor", true),
            ("scale", new[] { TilePictureSize, TilePictureSize }), ("depth", -1));

    /// <summary>Colours a single tile, unless the colour of the path changes there.</summary>
    public void ColorTile(int tile, string color)
    {
        if (!draft.Has(tile, "ColorTrack")) draft.Add(tile, "ColorTrack", ("trackColor", color), ("trackStyle", "Standard"), ("justThisTile", true));
    }

    /// <summary>Adds a ready-made object of the game, at an offset from a tile in tiles.</summary>
    /// <param name="parallax">How far it follows the camera, in percent.</param>
    /// <param name="keepsSize">Whether its size on the screen stays the same while the camera zooms.</param>
    public void AddPrefab(int tile, string tag, string prefab, double x, double y, double size = 100, double parallax = 0, bool keepsSize = false) =>
        draft.AddDecoration(tile, ("decorationImage", "prefab:" + prefab), ("tag", tag), ("relativeTo", "Tile"), ("position", new[] { x, y }),
            ("scale", new[] { size, size }), ("parallax", new[] { parallax, parallax }), ("lockScale", keepsSize), ("depth", BackgroundDepth));

    /// <summary>
    /// Covers the whole path, but not what is drawn in front of it, with a picture that is invisible until faded in.
    /// </summary>
    public void AddPathCover(string tag, string picture, string color) =>
        draft.AddDecoration(0, ("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "CameraAspect"), ("syncFloorDepth", true),
            ("scale", new[] { 600, 600 }), ("lockScale", true), ("lockRotation", true), ("depth", BackgroundDepth), ("color", color), ("opacity", 0));

    /// <summary>
    /// Adds a lamp on a tile of an open field, at an offset in tiles from the one that opens the field. It lights up fully when
    /// the planets land there, and stays lit.
    /// </summary>
    public void AddFieldLamp(int tile, string tag, int x, int y, string color)
    {
        const double dimOpacity = 70, litOpacity = 100, size = 40, hitboxPercent = 8;
        draft.AddDecoration(tile, ("decorationImage", "glow.png"), ("tag", tag), ("relativeTo", "Tile"), ("position", new[] { x, y }),
            ("scale", new[] { size, size }), ("stickToFloor", false), ("parallax", new[] { 0, 0 }), ("depth", BackgroundDepth), ("color", color),
            ("opacity", dimOpacity), ("hitbox", "Event"), ("hitboxEventTag", tag), ("failHitboxScale", new[] { hitboxPercent, hitboxPercent }),
            ("hitboxTargetPlanet", "Center"));
        draft.Add(tile, "MoveDecorations", ("tag", tag), ("duration", 1), ("scale", new[] { 2 * size, 2 * size }), ("opacity", litOpacity),
            ("ease", "OutBack"), ("eventTag", tag));
    }

    /// <summary>Adds a decoration of any type, with the names that level files use.</summary>
    public void AddDecoration(string type, int tile, params (string Name, object Value)[] properties) => draft.AddDecoration(tile, type, properties);

    /// <summary>Adds particles that fall from above. With a rate of 0, they only appear when an event emits them.</summary>
    public void AddFallingParticles(string tag, string picture, string color, int particlesPerSecond) =>
        draft.AddParticles(("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "CameraAspect"), ("position", new[] { 0, 11 }),
            ("scale", new[] { 1800, 20 }), ("depth", 45), ("shapeType", "Rectangle"), ("color", color),
            ("emissionRate", new[] { particlesPerSecond, particlesPerSecond }),
            ("particleLifetime", new[] { 2.5, 3.5 }), ("particleSize", new[] { 20, 40 }), ("velocity", new[] { new[] { -1.5, -5.0 }, new[] { 1.5, -3.0 } }),
            ("sizeOverLifetime", new[] { 100, 70 }), ("startRotation", new[] { -90, 90 }));

    /// <summary>Adds motes that float slowly through the whole view.</summary>
    public void AddFloatingParticles(string tag, string picture, string color, int motesPerSecond) =>
        draft.AddParticles(("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "CameraAspect"), ("scale", new[] { 1900, 1000 }),
            ("depth", BackgroundDepth), ("shapeType", "Rectangle"), ("color", color), ("emissionRate", new[] { motesPerSecond, motesPerSecond }),
            ("particleLifetime", new[] { 5, 9 }), ("particleSize", new[] { 8, 22 }),
            ("velocity", new[] { new[] { -0.5, 0.05 }, new[] { -0.1, 0.35 } }),
            ("sizeOverLifetime", new[] { 100, 30 }));

    /// <summary>Adds rain that falls from above the view, at a slight angle.</summary>
    public void AddRain(string tag, string picture, string color, int dropsPerSecond) =>
        draft.AddParticles(("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "CameraAspect"),
            ("position", new[] { 2, 12 }), ("scale", new[] { 1800, 20 }), ("depth", BackgroundDepth), ("shapeType", "Rectangle"),
            ("color", color), ("emissionRate", new[] { dropsPerSecond, dropsPerSecond }),
            ("particleLifetime", new[] { 1.5, 1.5 }),
            ("particleSize", new[] { 80, 150 }), ("velocity", new[] { new[] { -1.2, -9.0 }, new[] { -1.0, -7.0 } }),
            ("sizeOverLifetime", new[] { 100, 100 }), ("startRotation", new[] { -7, -7 }));

    /// <summary>
    /// A tile and its note, with the beats counted from the start of its line. Featured levels keep the default values of
    /// <see cref="BarBeats"/>, <see cref="Pace"/> and <see cref="SongBeat"/>.
    /// </summary>
    public readonly record struct Step(int Tile, int Line, Note Note)
    {
        public double BarBeats { get; init; } = 4;
        /// <summary>Speed of the planets on this tile. Changes that begin here count beats at this speed.</summary>
        public double Pace { get; init; } = 1;
        /// <summary>Length of the note, in beats at the speed of this tile.</summary>
        public double PacedBeats => Note.Beats * Pace;
        /// <summary>Beats since the first tile.</summary>
        public double SongBeat { get; init; }

        public bool IsOnEvery(double intervalBeats) => Math.Abs(Math.IEEERemainder(Note.Beat, intervalBeats)) < 0.01;
    }
}
