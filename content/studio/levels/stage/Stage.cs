using System.Numerics;
using System.Text.Json.Nodes;
using Tessaroon.Engine;

namespace Tessaroon.Studio;

/// <summary>
/// What stands around the road of a short level, and happens there while the road is walked; the level's scene writes it. What hangs in the
/// view is measured by the screen, which is twenty units high and has its middle at 0, 0, what stands beside the road in tiles.
/// </summary>
public sealed class Stage(LevelSheet sheet, IReadOnlyList<Stage.Step> steps)
{
    public const float UnitsPerTile = 1.5f;

    /// <summary>Of the song.</summary>
    public TempoMap Tempo { get; init; } = 100;

    /// <summary>While a level writes what comes again: the step with which it begins, and the tag by which the game repeats it.</summary>
    private (Step Step, string Tag)? round;
    private int rounds;
    /// <summary>The same where each round is written by itself.</summary>
    private double laterBeats;

    // Things that are written down in a list, and move by their names.
    private readonly Dictionary<string, Thing> things = [];

    // What stands and hangs around the road. Each thing has a tag, by which it is changed later; several may share one.
    private const int Behind = 100;
    /// <summary>So wide is a picture while the view shows 100 percent.</summary>
    private const double UnitsAtFullZoom = 10.24;
    /// <summary>In percent of a picture: a little broader than a road.</summary>
    private const double MarkSize = 20;

    public IReadOnlyList<Step> Steps => steps;

    /// <summary>Those of a song's lines, one after the other, each from its first tile on.</summary>
    public static IEnumerable<Step> StepsOf(Road road, IEnumerable<(int Tile, Phrase Tune, double BarBeats)> lines)
    {
        double begin = 0;
        foreach ((int line, (int tile, Phrase tune, double barBeats)) in lines.Index())
        {
            int next = tile;
            foreach (Note note in tune.Steps)
            {
                yield return new Step(next, line, note) { BarBeats = barBeats, Pace = road.PaceOf(next), SongBeat = begin + note.Beat };
                next += note.Tiles;
            }
            begin += tune.Beats;
        }
    }

    /// <summary>Where somebody knocks.</summary>
    public IEnumerable<Step> Doors => steps.Where(static step => step.Note.Taps > 1);
    public IEnumerable<Step> Bars => steps.Where(static step => step.IsOn(step.BarBeats));

    /// <summary>From here on the planets circle the other way.</summary>
    public IEnumerable<Step> Twirls => steps.Where(step => sheet.Has(step.Tile, "Twirl"));

    /// <summary>Each held tone with the step on which the key is let go.</summary>
    public IEnumerable<(Step Held, Step Released)> Holds => steps.Zip(steps.Skip(1)).Where(static pair => pair.First.Note.Press == Press.Hold);

    /// <summary>Where a tile lies, in tiles from the first one. Holds count as single steps.</summary>
    public Vector2 PlaceOf(int tile) => sheet.Directions.Take(tile).Select(static deg => deg * Math.PI / 180)
        .Aggregate(Vector2.Zero, static (place, way) => place + new Vector2((float)Math.Cos(way), (float)Math.Sin(way)));

    /// <summary>
    /// The last step up to a beat of the song, and how long after it that is, as changes there count it; below 0 while the song is counted in.
    /// </summary>
    public (Step Before, double AfterBeats) At(double songBeat)
    {
        Step before = steps.LastOrDefault(step => step.SongBeat <= songBeat + 0.01, steps[0]);
        double afterBeats = songBeat - before.SongBeat;
        return (before, (before == steps[0] ? afterBeats : Math.Max(0, afterBeats)) * before.Pace);
    }

    public int TileOf(int line) => steps.First(step => step.Line == line).Tile;

    /// <summary>How long a line lasts, for what begins on its first tile.</summary>
    public double BeatsOf(int line)
    {
        Step first = steps.First(step => step.Line == line), last = steps.Last(step => step.Line == line);
        return first.Pace * (last.Note.Beat + last.Note.Beats);
    }

    /// <summary>
    /// So many beats apart through the whole song, also where no note is: the step before each, the beat of its line, and how long after the
    /// step that is.
    /// </summary>
    public IEnumerable<(Step Before, double Beat, double AfterBeats)> Every(double beats)
    {
        foreach (IGrouping<int, Step> line in steps.GroupBy(static step => step.Line))
        {
            double end = line.Last().Note.Beat + line.Last().Note.Beats;
            for (double beat = 0; beat < end; beat += beats)
            {
                Step before = line.Last(step => step.Note.Beat <= beat + 0.01);
                yield return (before, beat, Math.Max(0, beat - before.Note.Beat) * before.Pace);
            }
        }
    }

    /// <summary>
    /// What things do comes again every so many beats, from one beat of the song up to another. The game repeats it by itself, which keeps
    /// levels small; only where the tempo changes on the way each round is written down.
    /// </summary>
    /// <param name="from">The first round's beat.</param>
    /// <param name="until">Rounds that would reach beyond are left out.</param>
    /// <param name="everyBeats">From round to round.</param>
    /// <param name="firstRound">Has things go by the beats of the first round.</param>
    /// <returns>The beat on which the last round ends.</returns>
    public double Repeat(double from, double until, double everyBeats, Action firstRound)
    {
        const double early = 0.01;
        int count = (int)Math.Floor((until - from + early) / everyBeats);
        double end = from + Math.Max(0, count) * everyBeats;
        if (Tempo.Changes.Any(change => change.Beat > from && change.Beat < end))
        {
            for (int i = 0; i < count; i++, laterBeats += everyBeats) firstRound();
            laterBeats = 0;
        }
        else if (count > 0)
        {
            Step first = At(from).Before;
            round = (first, $"round{++rounds}");
            firstRound();
            sheet.Add(first.Tile, "RepeatEvents", ("tag", round.Value.Tag), ("repetitions", count - 1), ("interval", everyBeats * first.Pace));
            round = null;
        }
        return end;
    }

    // What happens to things while the road is walked. It begins so many beats after a tile, below 0 before it, and lasts
    // as many as it says; 0 is at once.

    public void Fade(int tile, string tag, double beats, double opacity, double afterBeats = 0) =>
        Change(tile, tag, beats, "InOutSine", ("opacity", opacity), afterBeats);

    /// <summary>Its paper takes another colour.</summary>
    public void Tint(int tile, string tag, double beats, string color, double afterBeats = 0) =>
        Change(tile, tag, beats, "InOutSine", ("color", color), afterBeats);

    /// <summary>Another picture in its place.</summary>
    public void Show(int tile, string tag, string picture, double afterBeats = 0) =>
        Change(tile, tag, 0, "Linear", ("decorationImage", picture + ".png"), afterBeats);

    /// <summary>What hangs in the view goes to a place that is so far from where it was hung.</summary>
    public void Move(int tile, string tag, double beats, double x, double y, string ease = "InOutSine", double afterBeats = 0) =>
        Float(tile, tag, beats, x / UnitsPerTile, y / UnitsPerTile, ease, afterBeats);

    /// <summary>What stands beside a tile goes so many tiles from where it was put.</summary>
    public void Float(int tile, string tag, double beats, double x, double y, string ease = "InOutSine", double afterBeats = 0) =>
        Change(tile, tag, beats, ease, ("positionOffset", new[] { x, y }), afterBeats);

    /// <summary>In a bow to a place that is so many tiles from where it was put.</summary>
    public void Leap(int tile, string tag, double beats, Vector2 from, Vector2 to, double height, double afterBeats = 0)
    {
        double top = Math.Max(from.Y, to.Y) + height;
        Change(tile, tag, beats, "Linear", ("positionOffset", new double?[] { to.X, null }), afterBeats);
        Change(tile, tag, beats / 2, "OutQuad", ("positionOffset", new double?[] { null, top }), afterBeats);
        Change(tile, tag, beats / 2, "InQuad", ("positionOffset", new double?[] { null, to.Y }), afterBeats + beats / 2);
    }

    public void Turn(int tile, string tag, double beats, double toDeg, string ease = "OutBack", double afterBeats = 0) =>
        Change(tile, tag, beats, ease, ("rotationOffset", toDeg), afterBeats);

    public void Grow(int tile, string tag, double beats, double size, double afterBeats = 0) =>
        Change(tile, tag, beats, "OutBack", ("scale", new[] { size, size }), afterBeats);

    public void Squeeze(int tile, string tag, double beats, double width, double height, double afterBeats = 0) =>
        Change(tile, tag, beats, "InOutSine", ("scale", new[] { width, height }), afterBeats);

    /// <summary>A ring on water: after so many beats it opens from nothing to its size, and is gone.</summary>
    /// <param name="height">Its share of the width: little where one looks over the water, all from above.</param>
    public void Ripple(int tile, string tag, double afterBeats, double size, double opacity, double height = 0.28)
    {
        const double beats = 3;
        Change(tile, tag, 0, "Linear", ("scale", new[] { 0.0, 0.0 }), afterBeats);
        Fade(tile, tag, 0, opacity, afterBeats);
        Change(tile, tag, beats, "OutCubic", ("scale", new[] { size, size * height }), afterBeats + 0.01);
        Fade(tile, tag, beats, 0, afterBeats + 0.01);
    }

    public void RainHarder(int tile, string tag, int dropsPerSecond) =>
        sheet.Add(tile, "SetParticle", ("tag", tag), ("duration", 4), ("emissionRate", dropsPerSecond));

    /// <summary>The view leans to a side, and the road with it.</summary>
    public void Lean(int tile, double beats, double deg) =>
        sheet.Add(tile, "MoveCamera", ("duration", beats), ("rotation", deg), ("ease", "InOutSine"));

    /// <summary>A stretch of the road is not there until the planets land on a tile before it; then it flickers into view.</summary>
    /// <param name="tile">Where they land.</param>
    /// <param name="from">The first tile of the stretch.</param>
    /// <param name="until">The last one.</param>
    /// <param name="color">The road's.</param>
    public void LightUp(int tile, int from, int until, string color)
    {
        sheet.Add(from, "AnimateTrack", ("trackAnimation", "None"));
        sheet.Add(tile, "AddComponent", ("component", "ffxLightBridge"),
            ("properties", $"\"tilesAhead\": {from - tile}, \"tileRange\": {until - from}, \"brightness\": 0, \"color\": \"{color}\""));
    }

    /// <summary>Snow drives over the whole picture, road and all; 1 hides most of it. At low quality there is haze instead, with few effects neither.</summary>
    public void Blizzard(double songBeat, double beats, double from, double to)
    {
        const double haze = 0.4;
        Step step = At(songBeat).Before;
        Add("ffxTweenBlizzardPlus", $"\"hifiEffect\": true, \"durationBeats\": {beats * step.Pace}, \"startOpacity\": {from}, \"endOpacity\": {to}");
        Add("ffxLowQualityBlizzard", $"\"crotchets\": {beats}, \"color\": \"ffffff{(int)(255 * haze * to):x2}\"");

        void Add(string component, FormattableString properties) => sheet.Add(step.Tile, "AddComponent",
            ("component", component), ("properties", FormattableString.Invariant(properties)), ("eventTag", StillPicture.Moves));
    }

    /// <summary>Anything that makers find in the editor, by the names that level files have for it.</summary>
    public void Event(int tile, string type, params (string Name, object Value)[] properties) => sheet.Add(tile, type, properties);

    /// <summary>An effect of the game that has no event of its own.</summary>
    public void Component(int tile, string name, string properties) =>
        sheet.Add(tile, "AddComponent", ("component", name), ("properties", properties));

    /// <summary>For who opens the level in the editor.</summary>
    public void Note(int tile, string comment) => sheet.Add(tile, "EditorComment", ("comment", comment));

    /// <summary>Methods of the level's script.</summary>
    public void Call(int tile, params string[] methods)
    {
        foreach (string method in methods) sheet.Add(tile, "CallMethod", ("method", method));
    }

    private void Change(int tile, string tag, double beats, string ease, (string Name, object Value) change, double afterBeats = 0) =>
        sheet.Add(tile, "MoveDecorations", ("tag", tag), ("duration", beats), change, ("angleOffset", 180 * afterBeats), ("ease", ease));

    /// <summary>What a list has hung up.</summary>
    public Thing this[string name] =>
        things.TryGetValue(name, out Thing? thing) ? thing : throw new FormatException($"Nothing on this stage is called \"{name}\"");

    /// <summary>Those that the list numbers: "glint-0", "glint-1" and so on.</summary>
    public IEnumerable<Thing> All(string name) => things.Values.Where(thing => thing.Name.StartsWith(name + "-", StringComparison.Ordinal));

    /// <summary>The first beat of each line.</summary>
    public IEnumerable<double> VerseBeats => steps.DistinctBy(static step => step.Line).Select(static step => step.SongBeat);

    /// <summary>Hangs up all that a list in the folder "stills" names, behind everything else that the stage has.</summary>
    /// <param name="list">As "2/sub1".</param>
    public void Hang(string list)
    {
        string file = $"studio/stills/{list}.txt";
        try
        {
            Hang(ThingList.Read(Content.ReadText(file) ?? throw new FormatException("there is no such list")));
        }
        catch (FormatException fault)
        {
            throw new FormatException($"content/{file}: {fault.Message}", fault);
        }
    }

    public void Hang(ThingList list)
    {
        int behind = Behind + list.Entries.Count, before = 0;
        foreach (ThingList.Entry entry in list.Entries)
            things.Add(entry.Name, new Thing(this, entry, list.Beats, entry.IsBefore ? --before : behind--));
    }

    internal JsonObject Decorate(params (string Name, object Value)[] properties) =>
        sheet.Decorate(0, [("relativeTo", "CameraAspect"), ("lockScale", true), ("lockRotation", true), .. properties]);

    internal void Change(string tag, double beat, double beats, string ease, string eventTag, IEnumerable<(string Name, object Value)> change)
    {
        (Step step, double afterBeats) = round is { } first ? (first.Step, (beat - first.Step.SongBeat) * first.Step.Pace) : At(beat + laterBeats);
        sheet.Add(step.Tile, "MoveDecorations", [("tag", tag), ("duration", LastsAt(step, beat + laterBeats, beats)),
            ("angleOffset", 180 * afterBeats), ("ease", ease), ("eventTag", round is { } each ? $"{eventTag} {each.Tag}" : eventTag), .. change]);
    }

    /// <summary>The game counts by the tempo of the step; where the song's own one breathes meanwhile it still ends on its beat.</summary>
    private double LastsAt(Step step, double beat, double beats) => step.Pace
        * (Tempo.Changes.Count == 1 ? beats : Tempo.Seconds(beat, beats) * Tempo.MeanBpm(step.SongBeat, step.Note.Beats) / 60);

    /// <summary>What hangs in the view is measured by the zoom with which the level begins.</summary>
    internal double Zoom => (double)sheet.Settings["zoom"];

    /// <param name="tag">By which it is moved.</param>
    /// <param name="picture">Its file, without the ending.</param>
    /// <param name="x">To the right of the middle; where it ends depends on the window.</param>
    /// <param name="y">Above the middle.</param>
    /// <param name="width">In percent of a picture that is half as high as the screen.</param>
    /// <param name="color">The paper's.</param>
    /// <param name="opacity">In percent. Over 12 a picture draws the eye off the road.</param>
    /// <param name="height">As the width, unless said.</param>
    /// <param name="depth">More is further behind.</param>
    public void Hang(string tag, string picture, double x, double y, double width, string color, double opacity,
        double? height = null, int depth = Behind) =>
        sheet.Decorate(0, ("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "CameraAspect"),
            ("position", new[] { x, y }), ("scale", new[] { width, height ?? width }),
            ("lockScale", true), ("lockRotation", true), ("depth", depth), ("color", color), ("opacity", opacity));

    /// <summary>In percent of a picture, for it to be so many units wide in the view.</summary>
    public double SizeFor(double units) => units * Zoom / UnitsAtFullZoom;

    /// <summary>Turns about a pin in the view instead of its own middle, and grows away from there: a hand of a clock, a lamp on its cord.</summary>
    /// <param name="tag">By which it is moved.</param>
    /// <param name="picture">Its file, without the ending.</param>
    /// <param name="pin">Where the pin is, as <see cref="Hang"/> measures.</param>
    /// <param name="above">So far above the pin its middle lies as long as nothing turns it; below 0 it hangs.</param>
    /// <param name="turnDeg">To the left, from the start.</param>
    /// <param name="width">In percent of the picture.</param>
    /// <param name="color">The paper's.</param>
    /// <param name="opacity">In percent.</param>
    /// <param name="height">As the width, unless said.</param>
    /// <param name="depth">More is further behind.</param>
    public void Pin(string tag, string picture, (double X, double Y) pin, double above, double turnDeg, double width, string color, double opacity,
        double? height = null, int depth = Behind)
    {
        // The game counts the way from the pin in the picture's own size, and that by the view in which the level begins.
        double size = height ?? width, own = above * Zoom / (2 * size);
        sheet.Decorate(0, ("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "CameraAspect"),
            ("position", new[] { pin.X, pin.Y - own }), ("pivotOffset", new[] { 0, own }), ("rotation", turnDeg), ("scale", new[] { width, size }),
            ("lockScale", true), ("lockRotation", true), ("depth", depth), ("color", color), ("opacity", opacity));
    }

    /// <summary>Beside a tile, in tiles.</summary>
    public void Stand(int tile, string tag, string picture, double x, double y, double width, string color, double opacity,
        double turnDeg = 0, int depth = Behind) =>
        sheet.Decorate(tile, ("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "Tile"),
            ("position", new[] { x, y }), ("rotation", turnDeg), ("scale", new[] { width, width }),
            ("stickToFloor", false), ("parallax", new[] { 0, 0 }), ("depth", depth), ("color", color), ("opacity", opacity));

    /// <summary>On a tile, for its length and breadth, and along with it.</summary>
    public void Mark(int tile, string tag, string picture) =>
        sheet.Decorate(tile, ("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "Tile"), ("stickToFloor", true),
            ("scale", new[] { MarkSize, MarkSize }), ("depth", -1));

    /// <summary>This tile alone gets a colour, unless the road changes its own there.</summary>
    public void Paint(int tile, string color)
    {
        if (!sheet.Has(tile, "ColorTrack")) sheet.Add(tile, "ColorTrack", ("trackColor", color), ("trackStyle", "Standard"), ("justThisTile", true));
    }

    /// <summary>A ready-made thing of the game, so many tiles from a tile.</summary>
    /// <param name="parallax">How far it goes along with the camera, in percent.</param>
    /// <param name="keepsSize">On the screen, while the camera zooms.</param>
    public void Place(int tile, string tag, string kind, double x, double y, double size = 100, double parallax = 0, bool keepsSize = false) =>
        sheet.Decorate(tile, ("decorationImage", "prefab:" + kind), ("tag", tag), ("relativeTo", "Tile"), ("position", new[] { x, y }),
            ("scale", new[] { size, size }), ("parallax", new[] { parallax, parallax }), ("lockScale", keepsSize), ("depth", Behind));

    /// <summary>A picture over the whole road, but under what stands out of it. It is not seen until it is faded in.</summary>
    public void Cover(string tag, string picture, string color) =>
        sheet.Decorate(0, ("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "CameraAspect"), ("syncFloorDepth", true),
            ("scale", new[] { 600, 600 }), ("lockScale", true), ("lockRotation", true), ("depth", Behind), ("color", color), ("opacity", 0));

    /// <summary>
    /// Stands on a tile of an open field, so many tiles from the one that opens it, and wakes when the planets settle there: it shines in
    /// full, once for all.
    /// </summary>
    public void Lamp(int tile, string tag, int x, int y, string color)
    {
        const double asleep = 70, awake = 100, size = 40, reachPercent = 8;
        sheet.Decorate(tile, ("decorationImage", "glow.png"), ("tag", tag), ("relativeTo", "Tile"), ("position", new[] { x, y }),
            ("scale", new[] { size, size }), ("stickToFloor", false), ("parallax", new[] { 0, 0 }), ("depth", Behind), ("color", color),
            ("opacity", asleep), ("hitbox", "Event"), ("hitboxEventTag", tag), ("failHitboxScale", new[] { reachPercent, reachPercent }),
            ("hitboxTargetPlanet", "Center"));
        sheet.Add(tile, "MoveDecorations", ("tag", tag), ("duration", 1), ("scale", new[] { 2 * size, 2 * size }), ("opacity", awake),
            ("ease", "OutBack"), ("eventTag", tag));
    }

    /// <summary>Whatever stands around the road, by the names that level files have for it.</summary>
    public void Put(string type, int tile, params (string Name, object Value)[] properties) => sheet.Place(tile, type, properties);

    /// <summary>They fall from above when they are let go.</summary>
    public void Particles(string tag, string picture, string color, int eachSecond) =>
        sheet.Particles(("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "CameraAspect"), ("position", new[] { 0, 11 }),
            ("scale", new[] { 1800, 20 }), ("depth", 45), ("shapeType", "Rectangle"), ("color", color), ("emissionRate", new[] { eachSecond, eachSecond }),
            ("particleLifetime", new[] { 2.5, 3.5 }), ("particleSize", new[] { 20, 40 }), ("velocity", new[] { new[] { -1.5, -5.0 }, new[] { 1.5, -3.0 } }),
            ("sizeOverLifetime", new[] { 100, 70 }), ("startRotation", new[] { -90, 90 }));

    /// <summary>Motes that hang in the whole view and hardly move.</summary>
    public void Drift(string tag, string picture, string color, int motesPerSecond) =>
        sheet.Particles(("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "CameraAspect"), ("scale", new[] { 1900, 1000 }),
            ("depth", Behind), ("shapeType", "Rectangle"), ("color", color), ("emissionRate", new[] { motesPerSecond, motesPerSecond }),
            ("particleLifetime", new[] { 5, 9 }), ("particleSize", new[] { 8, 22 }),
            ("velocity", new[] { new[] { -0.5, 0.05 }, new[] { -0.1, 0.35 } }),
            ("sizeOverLifetime", new[] { 100, 30 }));

    /// <summary>From beyond the upper edge, a little aslant.</summary>
    public void Rain(string tag, string picture, string color, int dropsPerSecond) =>
        sheet.Particles(("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "CameraAspect"),
            ("position", new[] { 2, 12 }), ("scale", new[] { 1800, 20 }), ("depth", Behind), ("shapeType", "Rectangle"),
            ("color", color), ("emissionRate", new[] { dropsPerSecond, dropsPerSecond }),
            ("particleLifetime", new[] { 1.5, 1.5 }),
            ("particleSize", new[] { 80, 150 }), ("velocity", new[] { new[] { -1.2, -9.0 }, new[] { -1.0, -7.0 } }),
            ("sizeOverLifetime", new[] { 100, 100 }), ("startRotation", new[] { -7, -7 }));

    /// <summary>A tile and the note that it stands on, by the beats of its line.</summary>
    public readonly record struct Step(int Tile, int Line, Note Note)
    {
        public double BarBeats { get; init; } = 4;
        /// <summary>Changes that begin here count their beats at it: a beat of the song is so many of them.</summary>
        public double Pace { get; init; } = 1;
        /// <summary>How long the note lasts, as what begins here counts it.</summary>
        public double Lasts => Note.Beats * Pace;
        /// <summary>Since the first tile.</summary>
        public double SongBeat { get; init; }

        public bool IsOn(double everyBeats) => Math.Abs(Math.IEEERemainder(Note.Beat, everyBeats)) < 0.01;
    }
}
