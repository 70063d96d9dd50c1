namespace Tessaroon;

/// <summary>
/// The icons on the islands' tiles, drawn like all <see cref="TileIcons"/>: one for each level, and those of the ways.
/// </summary>
internal static class IslandIcons
{
    private static readonly PictureSheet sheet = new("island icons", TileIcons.CellUnits, TileIcons.WorldSize);

    /// <summary>The colour of the ways to the islands.</summary>
    public static readonly Color Violet = Color.Hex("8A5CFF");
    private static readonly Color grey = Color.Hex("6E6886");

    /// <summary>A horn, two crossed wires, a tree, a rose.</summary>
    public static readonly LevelIcon Fanfare = DrawLevel("E0561F",
        new LineDrawing().Area(new(2, 3), new(12, 10), new(12, -10), new(2, -3)).Line(new(2, 0), new(-12, 0)).Line(new(-6, 0),
            new(-6, 6)).Line(new(-1, 0), new(-1, 6)));
    public static readonly LevelIcon Wires = DrawLevel("2C6B46",
        new LineDrawing().Line(new(-12, 7), new(-4, 7), new(4, -7), new(12, -7)).Line(new(-12, -7), new(-4, -7), new(-2, -3.5f))
            .Line(new(2, 3.5f), new(4, 7), new(12, 7)));
    public static readonly LevelIcon Tree = DrawLevel("84360F",
        new LineDrawing().Circle(new(0, 4), 8.5f).Line(new(0, 2), new(0, -12)).Line(new(0, -3), new(4, 1)));
    public static readonly LevelIcon Rose = DrawLevel("C92A5C",
        new LineDrawing().Circle(new(0, 5), 7).Arc(new(0, 5), 3, -60, 200).Line(new(0, -2), new(0, -12))
            .Line(new(0, -9), new(6, -5)));

    /// <summary>A brush, an eye, a window, a torch, a box with its lid open.</summary>
    public static readonly LevelIcon Brush = DrawLevel("2B3FB4",
        new LineDrawing().Line(new(11, 11), new(0, 0)).Area(new(-1, 2), new(2, -1), new(-4, -10), new(-11, -11), new(-9, -4)));
    public static readonly LevelIcon Eye = DrawLevel("1F7A5C",
        new LineDrawing().Line(new(-13, 0), new(-5, 7), new(5, 7), new(13, 0), new(5, -7), new(-5, -7), new(-13, 0))
            .Dot(default, 4));
    public static readonly LevelIcon Window = DrawLevel("A33D33",
        new LineDrawing().Line(new(-9, 11), new(9, 11), new(9, -11), new(-9, -11), new(-9, 11)).Line(new(0, 11), new(0, -11))
            .Line(new(-9, 0), new(9, 0)));
    public static readonly LevelIcon Torch = DrawLevel("1D7A66",
        new LineDrawing().Line(new(-3, -4), new(0, -13), new(3, -4)).Line(new(-6, -4), new(6, -4))
            .Area(new(-5, 3), new(-1, 13), new(1, 8), new(4, 9), new(5, 3), new(0, 0)));
    public static readonly LevelIcon Box = DrawLevel("2A62C8",
        new LineDrawing().Line(new(-9, 1), new(9, 1), new(9, -11), new(-9, -11), new(-9, 1)).Line(new(-9, 1), new(-12, 10))
            .Dot(new(3, 8), 3));

    /// <summary>Not open yet; a portal that leads nowhere at present.</summary>
    public static readonly Sprite Lock = sheet.Add(
        new LineDrawing().Area(new(-7, 1), new(7, 1), new(7, -9), new(-7, -9)).Arc(new(0, 2), 5.5f, 0, 180), grey);
    public static readonly Sprite Asleep = sheet.Add(new LineDrawing().Circle(default, 12), grey.WithAlpha(0.6f));

    /// <summary>To the islands, by what is special there: balloons, a crown, stairs.</summary>
    public static readonly Sprite Balloon = sheet.Add(
        new LineDrawing().Circle(new(0, 4), 8).Line(new(0, -4), new(-2.5f, -8), new(1, -12)), Violet);
    public static readonly Sprite Crown = Draw("D08A12",
        new LineDrawing().Line(new(-10, -9), new(10, -9), new(12, 8), new(5, 0), new(0, 10), new(-5, 0), new(-12, 8),
            new(-10, -9)));
    public static readonly Sprite Stairs = Draw("1D7A66",
        new LineDrawing().Line(new(-12, 9), new(-5, 9), new(-5, 3), new(1, 3), new(1, -3), new(7, -3), new(7, -9), new(13, -9)));

    private static Sprite Draw(string color, LineDrawing drawing) => sheet.Add(drawing, Color.Hex(color));
    private static LevelIcon DrawLevel(string color, LineDrawing drawing) =>
        new(Draw(color, drawing), sheet.Add(drawing, Color.White));
}
