/*
 * Draws the islands' icons from lines, arcs, dots and filled areas when the class is initialised,
 * and keeps them as sprites of one shared sheet. Level icons go through `DrawLevelIcon`, which
 * adds each drawing in its own colour and again in white; the others are added once. Static fields
 * are initialised from top to bottom, so the sheet and the named colours must stay above the icons
 * that use them.
 */
namespace Tessaroon;

/// <summary>
/// The icons on the tiles of islands: one for each level, and others for locks and entrances. They are drawn like
/// <see cref="TileIcons"/>.
/// </summary>
internal static class IslandIcons
{
    /// <summary>
    /// Takes its cell sizes from `TileIcons`, so that both sets of icons share one scale. Drawings
    /// are centred on (0, 0), with y pointing up, and their points stay within 13 units of it on
    /// either axis.
    /// </summary>
    private static readonly SpriteSheet sheet = new("island icons", TileIcons.CellUnits, TileIcons.CellWorldSize);

    /// <summary>The colour of the light on the tiles that lead to the islands and back.</summary>
    public static readonly Color Violet = Color.Hex("8A5CFF");
    private static readonly Color grey = Color.Hex("6E6886");

    /// <summary>A horn, two crossed wires, a tree, a rose.</summary>
    public static readonly LevelIcon Fanfare = DrawLevelIcon("E0561F",
        new LineDrawing().Area(new(2, 3), new(12, 10), new(12, -10), new(2, -3)).Line(new(2, 0), new(-12, 0)).Line(new(-6, 0),
            new(-6, 6)).Line(new(-1, 0), new(-1, 6)));
    /// <summary>
    /// The first wire runs unbroken through the centre. The second stops at (-2, -3.5) and resumes
    /// at (2, 3.5) on the same slope, and this gap makes it seem to pass behind the first.
    /// </summary>
    public static readonly LevelIcon Wires = DrawLevelIcon("2C6B46",
        new LineDrawing().Line(new(-12, 7), new(-4, 7), new(4, -7), new(12, -7)).Line(new(-12, -7), new(-4, -7), new(-2, -3.5f))
            .Line(new(2, 3.5f), new(4, 7), new(12, 7)));
    public static readonly LevelIcon Tree = DrawLevelIcon("84360F",
        new LineDrawing().Circle(new(0, 4), 8.5f).Line(new(0, 2), new(0, -12)).Line(new(0, -3), new(4, 1)));
    public static readonly LevelIcon Rose = DrawLevelIcon("C92A5C",
        new LineDrawing().Circle(new(0, 5), 7).Arc(new(0, 5), 3, -60, 200).Line(new(0, -2), new(0, -12))
            .Line(new(0, -9), new(6, -5)));

    /// <summary>A brush, an eye, a window, a torch, a box with its lid open.</summary>
    public static readonly LevelIcon Brush = DrawLevelIcon("2B3FB4",
        new LineDrawing().Line(new(11, 11), new(0, 0)).Area(new(-1, 2), new(2, -1), new(-4, -10), new(-11, -11), new(-9, -4)));
    /// <summary>
    /// A `Line` is closed by repeating its first point, here (-13, 0), whereas the points of an
    /// `Area` are listed without a repeat.
    /// </summary>
    public static readonly LevelIcon Eye = DrawLevelIcon("1F7A5C",
        new LineDrawing().Line(new(-13, 0), new(-5, 7), new(5, 7), new(13, 0), new(5, -7), new(-5, -7), new(-13, 0))
            .Dot(default, 4));
    public static readonly LevelIcon Window = DrawLevelIcon("A33D33",
        new LineDrawing().Line(new(-9, 11), new(9, 11), new(9, -11), new(-9, -11), new(-9, 11)).Line(new(0, 11), new(0, -11))
            .Line(new(-9, 0), new(9, 0)));
    public static readonly LevelIcon Torch = DrawLevelIcon("1D7A66",
        new LineDrawing().Line(new(-3, -4), new(0, -13), new(3, -4)).Line(new(-6, -4), new(6, -4))
            .Area(new(-5, 3), new(-1, 13), new(1, 8), new(4, 9), new(5, 3), new(0, 0)));
    /// <summary>
    /// The lid is a single line from the top left corner, (-9, 1), and the dot floats above the
    /// opening: its lowest point is 8 - 3 = 5, the box's edge is at 1.
    /// </summary>
    public static readonly LevelIcon Box = DrawLevelIcon("2A62C8",
        new LineDrawing().Line(new(-9, 1), new(9, 1), new(9, -11), new(-9, -11), new(-9, 1)).Line(new(-9, 1), new(-12, 10))
            .Dot(new(3, 8), 3));

    /// <summary>A skipping rope, a boat, a hand, a blot, a typewriter key, a mirror.</summary>
    public static readonly LevelIcon Rope = DrawLevelIcon("B0487A",
        new LineDrawing().Line(new(-11, -10), new(-11, -3)).Line(new(11, -10), new(11, -3)).Arc(new(0, -3), 11, 0, 180).Dot(new(0, -7), 3));
    public static readonly LevelIcon Boat = DrawLevelIcon("1D6C8C",
        new LineDrawing().Area(new(-12, -3), new(12, -3), new(7, -10), new(-7, -10)).Line(new(0, -3), new(0, 12))
            .Area(new(3, 1), new(10, 1), new(3, 10)));
    /// <summary>
    /// The four fingers start 4 units apart. With a radius of 1.8 a line is 3.6 wide, which leaves
    /// a gap of 0.4 between them at the palm; thicker lines would merge there.
    /// </summary>
    public static readonly LevelIcon Hand = DrawLevelIcon("5A4636",
        new LineDrawing { LineRadius = 1.8f }.Area(new(-6, 0), new(6, 0), new(6, -7), new(2, -12), new(-3, -12), new(-6, -7))
            .Line(new(-6, 0), new(-7, 8)).Line(new(-2, 0), new(-2, 12)).Line(new(2, 0), new(3, 11)).Line(new(6, 0), new(8, 7))
            .Line(new(-6, -7), new(-12, -1)));
    /// <summary>
    /// The splashes start at the middle of the large dot, so only what reaches beyond its radius of
    /// 7.5 shows. The one to (-10, 8) is about 12.2 long and sticks out by 4.7.
    /// </summary>
    public static readonly LevelIcon Blot = DrawLevelIcon("3A3F9E",
        new LineDrawing().Dot(new(0, 1), 7.5f).Line(new(0, 1), new(-10, 8)).Line(new(0, 1), new(9, 8)).Line(new(0, 1), new(-9, -6))
            .Line(new(0, 1), new(2, -10)).Dot(new(11, -7), 2.5f));
    /// <summary>
    /// The bar of the letter ends close to its legs: at y = -2 these are about 3.5 from the middle,
    /// and the bar reaches 3.
    /// </summary>
    public static readonly LevelIcon Key = DrawLevelIcon("8A4A1F",
        new LineDrawing().Circle(new(0, 0), 12).Line(new(-5, -6), new(0, 7), new(5, -6)).Line(new(-3, -2), new(3, -2)));
    public static readonly LevelIcon Mirror = DrawLevelIcon("6A4FB0",
        new LineDrawing().Circle(new(0, 4), 8.5f).Line(new(0, -5), new(0, -13)).Line(new(-3, 3), new(2, 8)));

    /// <summary>For locked tiles, and for a portal that currently leads nowhere.</summary>
    public static readonly Sprite Lock = sheet.Add(
        new LineDrawing().Area(new(-7, 1), new(7, 1), new(7, -9), new(-7, -9)).Arc(new(0, 2), 5.5f, 0, 180), grey);
    public static readonly Sprite InactivePortal = sheet.Add(new LineDrawing().Circle(default, 12), grey.WithAlpha(0.6f));

    /// <summary>For the entrances to the islands: a balloon, a crown and stairs.</summary>
    public static readonly Sprite Balloon = sheet.Add(
        new LineDrawing().Circle(new(0, 4), 8).Line(new(0, -4), new(-2.5f, -8), new(1, -12)), Violet);
    public static readonly Sprite Crown = Draw("D08A12",
        new LineDrawing().Line(new(-10, -9), new(10, -9), new(12, 8), new(5, 0), new(0, 10), new(-5, 0), new(-12, 8),
            new(-10, -9)));
    /// <summary>
    /// Each step goes down 6 units, from 9 to -9 in three drops, with the treads running to the
    /// right.
    /// </summary>
    public static readonly Sprite Stairs = Draw("1D7A66",
        new LineDrawing().Line(new(-12, 9), new(-5, 9), new(-5, 3), new(1, 3), new(1, -3), new(7, -3), new(7, -9), new(13, -9)));

    private static Sprite Draw(string color, LineDrawing drawing) => sheet.Add(drawing, Color.Hex(color));
    /// <summary>
    /// Both sprites come from the same `LineDrawing`, so a change to its shape affects the coloured
    /// and the white one alike. Each level icon therefore adds two sprites to the sheet.
    /// </summary>
    private static LevelIcon DrawLevelIcon(string color, LineDrawing drawing) =>
        new(Draw(color, drawing), sheet.Add(drawing, Color.White));
}
