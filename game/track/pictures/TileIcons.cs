namespace Tessaroon;

/// <summary>
/// The icons on tiles, each in one colour and line width. The path is 46 units wide. Icons that turn with their tile point up
/// (twirls) or right (holds).
/// </summary>
public static class TileIcons
{
    internal const float CellUnits = 48;
    private const float PathWidthUnits = 46, OutlineMargin = 2.5f;
    internal static readonly float CellWorldSize = CellUnits / PathWidthUnits * 2 * scrFloor.LongDimensions.Y;
    private static readonly SpriteSheet sheet = new("tile icons", CellUnits, CellWorldSize);

    private static readonly Color coral = Color.Hex("FF5C56"), blue = Color.Hex("2E8FE6"), violet = Color.Hex("8A5CFF"),
        rose = Color.Hex("E8458C");
    private static readonly Color green = Color.Hex("2FAE82"), amber = Color.Hex("E39A12"), grey = Color.Hex("8D87A0");

    public static readonly Sprite Portal = MakeIcon(violet, new LineDrawing().Circle(default, 12).Dot(default, 5));

    public static readonly Sprite Faster = MakeIcon(coral, Chevrons(2, 1)), MuchFaster = MakeIcon(coral, Chevrons(3, 1));
    public static readonly Sprite Slower = MakeIcon(blue, Chevrons(2, -1)), MuchSlower = MakeIcon(blue, Chevrons(3, -1));
    public static readonly Sprite FasterGrey = MakeIcon(grey, Chevrons(2, 1)), SlowerGrey = MakeIcon(grey, Chevrons(2, -1));
    public static readonly Sprite SameSpeed = MakeIcon(grey, Lines((-7, 4, 7, 4), (-7, -4, 7, -4)));
    public static readonly Sprite FasterOutline = MakeOutline(Chevrons(2, 1)), MuchFasterOutline = MakeOutline(Chevrons(3, 1));
    public static readonly Sprite SlowerOutline = MakeOutline(Chevrons(2, -1)), MuchSlowerOutline = MakeOutline(Chevrons(3, -1));
    public static readonly Sprite SameSpeedOutline = MakeOutline(Lines((-7, 4, 7, 4), (-7, -4, 7, -4)));

    /// <summary>Still icon, frame B with outline, frame A with outline; then the same for strong changes of speed.</summary>
    public static readonly Sprite[] FasterFrames = MakeFrames(coral, 1), SlowerFrames = MakeFrames(blue, -1);

    public static readonly Sprite ShortTwirl = MakeIcon(rose, Twirl()), LongTwirl = MakeIcon(violet, Twirl()),
        TwirlOutline = MakeOutline(Twirl());

    public static readonly Sprite Checkpoint = MakeIcon(green, Flag(isFilled: false)),
        CheckpointLit = MakeIcon(green, Flag(isFilled: true));
    public static readonly Sprite CheckpointOutline = MakeOutline(Flag(isFilled: true));

    public static readonly Sprite HoldShort = MakeIcon(amber, Hold(isLong: false)), HoldLong = MakeIcon(amber, Hold(isLong: true));
    public static readonly Sprite HoldShortOutline = MakeOutline(Hold(isLong: false)), HoldLongOutline = MakeOutline(Hold(isLong: true));
    public static readonly Sprite ReleaseShort = MakeIcon(amber, Release(isLong: false)),
        ReleaseLong = MakeIcon(amber, Release(isLong: true));
    public static readonly Sprite ReleaseShortOutline = MakeOutline(Release(isLong: false)),
        ReleaseLongOutline = MakeOutline(Release(isLong: true));

    public static readonly Sprite TwoPlanets = MakeIcon(blue, Planets(2)), MorePlanets = MakeIcon(blue, Planets(3)),
        FewerPlanets = MakeIcon(blue, Planets(2, isOneLess: true));
    public static readonly Sprite TwoPlanetsOutline = MakeOutline(Planets(2)), MorePlanetsOutline = MakeOutline(Planets(3));
    public static readonly Sprite FewerPlanetsOutline = MakeOutline(Planets(2, isOneLess: true));

    /// <summary>Gates on the map: to a world, the level played last, the level browser, the editor and the calibration.</summary>
    public static readonly Sprite EnterWorld =
        MakeIcon(green, new LineDrawing { LineRadius = 2.5f }.Line(new(-9, -4.5f), new(0, 5), new(9, -4.5f)));
    /// <summary>Gate to a world that hangs below the path.</summary>
    public static readonly Sprite EnterWorldBelow =
        MakeIcon(green, new LineDrawing { LineRadius = 2.5f }.Line(new(-9, 4.5f), new(0, -5), new(9, 4.5f)));
    public static readonly Sprite Continue = MakeIcon(green, new LineDrawing().Area(new(-6, 10), new(10, 0), new(-6, -10)));
    public static readonly Sprite LevelBrowser =
        MakeIcon(violet, Lines((-9, 9, -9, -7), (-3, 9, -3, -7), (3, 9, 8, -7), (-12, -11, 12, -11)));
    public static readonly Sprite Editor =
        MakeIcon(amber, new LineDrawing().Line(new(-11, -11), new(-9, -3), new(6, 12), new(12, 6), new(-3, -9), new(-11, -11)));
    public static readonly Sprite Calibration =
        MakeIcon(blue, new LineDrawing().Arc(new(0, -2), 11, 0, 180).Line(new(-11, -2), new(-11, -9))
        .Line(new(11, -2), new(11, -9)).Line(new(-7.5f, -3), new(-7.5f, -9)).Line(new(7.5f, -3), new(7.5f, -9)));

    public static readonly Sprite JesterCap = MakeIcon(rose,
        new LineDrawing().Line(new(-8, -9), new(8, -9), new(11, 5), new(4, 0), new(0, 9), new(-4, 0), new(-11, 5), new(-8, -9)));

    /// <summary>
    /// Gates in the story's hubs: the way out (also of islands), the puzzle drawer, and a replay of the story's last world with
    /// its dialogue.
    /// </summary>
    public static readonly Sprite Exit = MakeIcon(blue,
        new LineDrawing().Line(new(1, 11), new(-10, 11), new(-10, -11), new(1, -11)).Line(new(-3, 0), new(12, 0))
            .Line(new(7, 5.5f), new(12.5f, 0), new(7, -5.5f)));
    public static readonly Sprite PuzzleDrawer =
        MakeIcon(amber, Lines((-12, 9, 12, 9), (12, 9, 12, -9), (12, -9, -12, -9), (-12, -9, -12, 9), (-4, 0, 4, 0)));
    public static readonly Sprite Dialogue = MakeIcon(rose, new LineDrawing().Line(
        new(-11, 9), new(11, 9), new(11, -5), new(1, -5), new(-6, -11), new(-6, -5), new(-11, -5), new(-11, 9)));

    /// <summary>For the changing rooms: planets with and without a face, and the lift between the rooms.</summary>
    public static readonly Sprite Face = MakeIcon(violet, MouthlessFace().Arc(new(0, 1), 6, 200, 340)), NoFace = MakeIcon(grey, MouthlessFace());
    public static readonly Sprite Lift = MakeIcon(violet, new LineDrawing().Line(new(-8, 4), new(0, 12), new(8, 4))
        .Line(new(-8, -4), new(0, -12), new(8, -4)));

    /// <summary>An event of the level, shown in the editor only.</summary>
    public static readonly Sprite Event = MakeIcon(grey, Spark()), EventOutline = MakeOutline(Spark());
    public static readonly Sprite Decoration =
        MakeIcon(grey, new LineDrawing().Line(new(-9, -9), new(9, -9), new(9, 9), new(-9, 9), new(-9, -9)).Dot(new(3, 3), 2.5f));

    public static void PaintInBackground() => sheet.PaintInBackground();

    private static Sprite MakeIcon(Color color, LineDrawing drawing) => sheet.Add(drawing, color);
    private static Sprite MakeOutline(LineDrawing drawing) => sheet.Add(drawing, Color.White, OutlineMargin);

    /// <summary>Chevrons that point forwards, or backwards if the direction is -1.</summary>
    private static LineDrawing Chevrons(int count, int direction, float offsetX = 0)
    {
        var drawing = new LineDrawing();
        const float width = 7, height = 8, step = 9;
        float left = -(width + step * (count - 1)) / 2 + offsetX;
        for (int i = 0; i < count; i++, left += step)
            drawing.Line(new(direction * left, height), new(direction * (left + width), 0), new(direction * left, -height));
        return drawing;
    }

    private static Sprite[] MakeFrames(Color color, int direction)
    {
        var frames = new List<Sprite>();
        for (int count = 2; count <= 3; count++)
        {
            frames.Add(MakeIcon(grey, Chevrons(count, direction)));
            foreach (float offsetX in new[] { -1.5f, 2.5f })
            {
                frames.Add(MakeIcon(color, Chevrons(count, direction, offsetX)));
                frames.Add(MakeOutline(Chevrons(count, direction, offsetX)));
            }
        }
        return frames.ToArray();
    }

    /// <summary>An arrow that turns clockwise over the top.</summary>
    private static LineDrawing Twirl() =>
        new LineDrawing().Arc(default, 9, 215, -20).Line(new(2.5f, 0), new(8.6f, -4.5f), new(13.6f, 1.5f));

    private static LineDrawing Flag(bool isFilled)
    {
        var flag = new LineDrawing().Line(new(-6, -11), new(-6, 11));
        return isFilled ? flag.Area(new(-6, 11), new(8, 5), new(-6, -1)) : flag.Line(new(-6, 11), new(8, 5), new(-6, -1));
    }

    /// <summary>
    /// A dot with an arrow, for holds. A ring instead of the dot means that the planet first makes extra turns.
    /// </summary>
    private static LineDrawing Hold(bool isLong)
    {
        var arrow = new LineDrawing().Line(new(5, 7), new(12, 0), new(5, -7));
        return isLong
            ? arrow.Circle(new(-7.5f, 0), 5.5f).Line(new(-2, 0), new(12, 0))
            : arrow.Dot(new(-9, 0), 4.5f).Line(new(-9, 0), new(12, 0));
    }

    private static LineDrawing Release(bool isLong)
    {
        var ring = new LineDrawing().Circle(default, 9);
        return isLong ? ring.Dot(default, 4) : ring;
    }

    /// <summary>One dot for each planet of the ring, and a minus for the one that leaves.</summary>
    private static LineDrawing Planets(int planets, bool isOneLess = false)
    {
        var ring = new LineDrawing();
        int positionCount = isOneLess ? planets + 1 : planets;
        for (int i = 0; i < positionCount; i++)
        {
            Vector2 position = Utils.Add(default, positionCount == 2 ? i * MathF.PI : MathF.PI / 2 + i * 2 * MathF.PI / 3, 8.5f);
            if (isOneLess && i == 0) ring.Line(position - new Vector2(4.5f, 0), position + new Vector2(4.5f, 0));
            else ring.Dot(position, 5);
        }
        return ring;
    }

    private static LineDrawing MouthlessFace() =>
        new LineDrawing().Circle(default, 12).Dot(new(-4.5f, 3), 2.2f).Dot(new(4.5f, 3), 2.2f);

    private static LineDrawing Spark() => Lines((0, 10, 0, -10), (-10, 0, 10, 0), (-5, 5, 5, -5), (-5, -5, 5, 5));

    private static LineDrawing Lines(params ReadOnlySpan<(float X0, float Y0, float X1, float Y1)> lines)
    {
        var drawing = new LineDrawing();
        foreach ((float x0, float y0, float x1, float y1) in lines) drawing.Line(new(x0, y0), new(x1, y1));
        return drawing;
    }
}
