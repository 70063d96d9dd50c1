using System.Numerics;

namespace Tessaroon.Studio;

/// <summary>
/// What happens in the sky of a short level while its road is walked. Its pictures stay on the screen, which is twenty units
/// high and has its middle at 0, 0, and never come before the road.
/// </summary>
public sealed class Stage(LevelSheet sheet, IReadOnlyList<Stage.Step> steps)
{
    private const int Behind = 100;
    private const double UnitsPerOffset = 1.5;
    /// <summary>In percent of a picture: a little broader than a road.</summary>
    private const double MarkSize = 20;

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

    public IReadOnlyList<Step> Steps => steps;

    /// <summary>Where somebody knocks.</summary>
    public IEnumerable<Step> Doors => steps.Where(static step => step.Note.Taps > 1);
    public IEnumerable<Step> Bars => steps.Where(static step => step.IsOn(step.BarBeats));

    /// <summary>Each held tone with the step on which the key is let go.</summary>
    public IEnumerable<(Step Held, Step Released)> Holds => steps.Zip(steps.Skip(1)).Where(static pair => pair.First.Note.Press == Press.Hold);

    /// <summary>Where a tile lies, in tiles from the first one. Holds count as single steps.</summary>
    public Vector2 PlaceOf(int tile) => sheet.Directions.Take(tile).Select(static deg => deg * Math.PI / 180)
        .Aggregate(Vector2.Zero, static (place, way) => place + new Vector2((float)Math.Cos(way), (float)Math.Sin(way)));

    public int TileOf(int line) => steps.First(step => step.Line == line).Tile;

    /// <summary>How long a line lasts, for what begins on its first tile.</summary>
    public double BeatsOf(int line)
    {
        Step first = steps.First(step => step.Line == line), last = steps.Last(step => step.Line == line);
        return first.Pace * (last.Note.Beat + last.Note.Beats);
    }

    /// <summary>So many beats apart through the whole song, also where no note is: the tile before each, and how long after it.</summary>
    public IEnumerable<(int Tile, double AfterBeats)> Every(double beats) =>
        Pulses(beats).Select(static pulse => (pulse.Before.Tile, pulse.AfterBeats));

    /// <summary>The same with the beat of the line and the step before, for what differs from line to line.</summary>
    public IEnumerable<(Step Before, double Beat, double AfterBeats)> Pulses(double beats)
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

    /// <param name="tag">By which it is moved.</param>
    /// <param name="picture">Its file, without the ending.</param>
    /// <param name="x">To the right of the middle; where it ends depends on the window.</param>
    /// <param name="y">Above the middle.</param>
    /// <param name="width">In percent of a picture that is half as high as the screen.</param>
    /// <param name="color">The paper's.</param>
    /// <param name="opacity">In percent. Over 12 a picture draws the eye off the road.</param>
    /// <param name="height">As the width, unless said.</param>
    /// <param name="depth">More is further behind.</param>
    /// <param name="isCut">Only what lies in the light is seen, see <see cref="Light"/>.</param>
    public void Hang(string tag, string picture, double x, double y, double width, string color, double opacity,
        double? height = null, int depth = Behind, bool isCut = false) =>
        sheet.Decorate(0, ("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "CameraAspect"),
            ("position", new[] { x, y }), ("scale", new[] { width, height ?? width }),
            ("lockScale", true), ("lockRotation", true), ("depth", depth), ("color", color), ("opacity", opacity),
            ("maskingType", isCut ? "VisibleInsideMask" : "None"));

    /// <summary>Not seen itself: of the things with one tag only what lies on this picture shows.</summary>
    public void Light(string tag, string picture, double width, string things) =>
        sheet.Decorate(0, ("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "CameraAspect"),
            ("scale", new[] { width, width }), ("lockScale", true), ("lockRotation", true), ("depth", Behind),
            ("maskingType", "Mask"), ("maskingTarget", things));

    /// <summary>Beside a tile, in tiles.</summary>
    public void Stand(int tile, string tag, string picture, double x, double y, double width, string color, double opacity,
        double turnDeg = 0, int depth = Behind) =>
        sheet.Decorate(tile, ("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "Tile"),
            ("position", new[] { x, y }), ("rotation", turnDeg), ("scale", new[] { width, width }),
            ("stickToFloor", false), ("parallax", new[] { 0, 0 }), ("depth", depth), ("color", color), ("opacity", opacity));

    /// <summary>What stands beside a tile goes so many tiles from where it was put.</summary>
    public void Float(int tile, string tag, double beats, double[] tiles, string ease) =>
        Change(tile, tag, beats, ease, ("positionOffset", tiles));

    /// <summary>On a tile, for its length and breadth, and along with it.</summary>
    public void Mark(int tile, string tag, string picture) =>
        sheet.Decorate(tile, ("decorationImage", picture + ".png"), ("tag", tag), ("relativeTo", "Tile"), ("stickToFloor", true),
            ("scale", new[] { MarkSize, MarkSize }), ("depth", -1));

    /// <summary>Another picture in its place.</summary>
    public void Show(int tile, string tag, string picture, double afterBeats = 0) =>
        Change(tile, tag, 0, "Linear", ("decorationImage", picture + ".png"), afterBeats);

    /// <summary>In a bow to a place that is so many tiles from where it was put.</summary>
    public void Leap(int tile, string tag, double beats, Vector2 from, Vector2 to, double height, double afterBeats = 0)
    {
        double top = Math.Max(from.Y, to.Y) + height;
        Change(tile, tag, beats, "Linear", ("positionOffset", new double?[] { to.X, null }), afterBeats);
        Change(tile, tag, beats / 2, "OutQuad", ("positionOffset", new double?[] { null, top }), afterBeats);
        Change(tile, tag, beats / 2, "InQuad", ("positionOffset", new double?[] { null, to.Y }), afterBeats + beats / 2);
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

    /// <summary>Methods of the level's script.</summary>
    public void Call(int tile, params string[] methods)
    {
        foreach (string method in methods) sheet.Add(tile, "CallMethod", ("method", method));
    }

    /// <param name="afterBeats">So long after the tile.</param>
    public void Fade(int tile, string tag, double beats, double opacity, double afterBeats = 0) =>
        Change(tile, tag, beats, "InOutSine", ("opacity", opacity), afterBeats);

    /// <summary>Its paper takes another colour.</summary>
    public void Tint(int tile, string tag, double beats, string color, double afterBeats = 0) =>
        Change(tile, tag, beats, "InOutSine", ("color", color), afterBeats);

    /// <summary>To a place that is so far from where it was hung.</summary>
    /// <param name="afterBeats">Below 0 it begins before the tile.</param>
    public void Move(int tile, string tag, double beats, double x, double y, string ease = "InOutSine", double afterBeats = 0) =>
        Change(tile, tag, beats, ease, ("positionOffset", new[] { x / UnitsPerOffset, y / UnitsPerOffset }), afterBeats);

    /// <param name="afterBeats">So long after the tile.</param>
    public void Turn(int tile, string tag, double beats, double toDeg, string ease = "OutBack", double afterBeats = 0) =>
        Change(tile, tag, beats, ease, ("rotationOffset", toDeg), afterBeats);

    public void Grow(int tile, string tag, double beats, double size, double afterBeats = 0) =>
        Change(tile, tag, beats, "OutBack", ("scale", new[] { size, size }), afterBeats);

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

    /// <param name="afterBeats">So long after the tile.</param>
    public void Squeeze(int tile, string tag, double beats, double width, double height, double afterBeats = 0) =>
        Change(tile, tag, beats, "InOutSine", ("scale", new[] { width, height }), afterBeats);

    /// <summary>The view leans to a side, and the road with it.</summary>
    public void Lean(int tile, double beats, double deg) =>
        sheet.Add(tile, "MoveCamera", ("duration", beats), ("rotation", deg), ("ease", "InOutSine"));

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

    public void RainHarder(int tile, string tag, int dropsPerSecond) =>
        sheet.Add(tile, "SetParticle", ("tag", tag), ("duration", 4), ("emissionRate", dropsPerSecond));

    private void Change(int tile, string tag, double beats, string ease, (string Name, object Value) change, double afterBeats = 0) =>
        sheet.Add(tile, "MoveDecorations", ("tag", tag), ("duration", beats), change, ("angleOffset", 180 * afterBeats), ("ease", ease));
}
