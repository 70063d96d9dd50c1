namespace Tessaroon.Studio;

// What stands and hangs around the road. Each thing has a tag, by which it is changed later; several may share one.
public sealed partial class Stage
{
    private const int Behind = 100;
    /// <summary>So wide is a picture while the view shows 100 percent.</summary>
    private const double UnitsAtFullZoom = 10.24;
    /// <summary>In percent of a picture: a little broader than a road.</summary>
    private const double MarkSize = 20;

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
}
