namespace Tessaroon;

/// <summary>
/// A house with forty windows. At first three people are still up. Then the lit windows write how far the path turns, two beats
/// ahead; a number with three digits is too wide and scrolls through. At the end all windows are lit and go out floor by floor,
/// until only those of the three are lit again. With reduced effects or low quality, only these three are lit.
/// </summary>
public sealed class HouseFront : StoryPiece
{
    public const float LightsOutBeat = 80, LightsOnBeat = 112, LastChordBeat = 152;
    private const float ScrollStartBeat = 77, ScrollEndBeat = 109, ColumnsPerBeat = 3, LeadBeats = 2, HoldBeats = 1;
    private const int ScrollingNumber = 135;
    private const float ColumnWidth = 2.2f, FloorHeight = 1.1f, WindowHeight = 0.9f;
    /// <summary>
    /// More columns than the eight that 16:9 screens show, since wider screens show more, and scrolling windows come in from
    /// outside the view.
    /// </summary>
    private const int ColumnCount = 14, FloorCount = 5, FirstVisibleColumn = -3, ScrollStartColumn = 5;
    private const float BounceScale = 0.92f, ShapeScale = 0.6f, DefaultAspect = 16f / 9;
    /// <summary>For each line of the song, one turn out of this many is written. 0 where the windows scroll.</summary>
    private static readonly int[] turnsPerNumberByLine = [2, 2, 2, 1, 1, 0, 0, 1, 1, 1];
    private static readonly (int Column, int Floor, string Frame)[] people = [(-2, 1, "reader"), (1, 3, "plant"), (3, 0, "cat")];

    /// <param name="Floor">Counted from the top.</param>
    private readonly record struct Pane(Transform Transform, SpriteRenderer Renderer, SpriteRenderer ShapeRenderer, int Floor)
    {
        /// <summary>Counted from the middle of the house. It changes while the windows scroll.</summary>
        public int Column => (int)MathF.Round(Transform.LocalPosition.X / ColumnWidth);
    }

    [Part] private SceneObject windows = null!, still = null!;
    [Part] private Transform house = null!;

    private readonly List<Pane> panes = [];
    private readonly Dictionary<(int Column, int Floor), Sprite> peopleByWindow = [];
    private scrOptionsWindows scroller = null!;
    private Sprite dark = null!, lit = null!, ring = null!;
    private WindowNumber? number;
    /// <summary>In columns: where the number begins, and how far the windows have scrolled to the left.</summary>
    private int numberColumn;
    private float scrolledColumns;
    private bool isScrolling;
    /// <summary>How many floors, from the top, are dark again at the end; -1 before that.</summary>
    private int darkFloorCount = -1;

    public List<SpriteRenderer> Windows { get; } = [];

    private int WholeScrolledColumns => (int)MathF.Round(scrolledColumns);

    public override void SetUp()
    {
        dark = Find("dark");
        lit = Find("lit");
        ring = Find("ring");
        foreach ((int column, int floor, string frame) in people) peopleByWindow[(column, floor)] = Find(frame);
        // At low quality, the windows that can scroll are switched off, so use fixed ones.
        SceneObject front = lowQual ? still : windows;
        for (int floor = 0; floor < FloorCount; floor++)
            for (int column = 1 - ColumnCount / 2; column <= ColumnCount / 2; column++) panes.Add(AddPane(front.Transform, column, floor));
        scroller = new scrOptionsWindows { windowSpeed = 0, bounceHeight = IsMotionReduced ? 1 : BounceScale, bounceWidth = BounceScale };
        windows.Add(scroller);
        Windows.AddRange(panes.Select(static pane => pane.Renderer));
    }

    public bool IsLit(SpriteRenderer window) => window.Sprite != Content.LatestVersionOf(dark);

    public override void RegisterActions()
    {
        if (IsMotionReduced) return;
        ScheduleNumbers();
        mb(ScrollStartBeat, StartScrolling, ScrollEndBeat);
        mb(ScrollEndBeat, StopScrolling, -1);
        for (int floor = 0; floor <= FloorCount; floor++)
        {
            int darkCount = floor;
            mb(LastChordBeat + (floor == 0 ? 0 : 1 + floor), () => SetDarkFloors(darkCount), 999);
        }
    }

    public override void Update()
    {
        // After a start from a checkpoint, the windows wait for the song.
        scroller.windowSpeed = isScrolling && conductor.hasSongStarted ? -ColumnsPerBeat * ColumnWidth * level.currentBPM / 60 : 0;
        scrolledColumns -= scroller.windowSpeed * Time.Delta * conductor.song.Pitch / ColumnWidth;
        foreach (Pane pane in panes) pane.Renderer.Sprite = SpriteOf(pane);
        // Two digits need eight columns, so the house is smaller on narrow screens.
        house.LocalScale = new Vector3(MathF.Min(1, Window.Aspect / DefaultAspect));
    }

    private void ScheduleNumbers()
    {
        float freeFromBeat = 0;
        int count = 0;
        foreach (scrFloor tile in lm.listFloors)
        {
            double beat = Math.Round(tile.entryBeat);
            int line = (int)(beat / 16), degrees = TurnDeg(tile);
            bool isTurn = Math.Abs(tile.entryBeat - beat) < 0.01 && beat > 0 && degrees != 180 && beat < LastChordBeat;
            if (!isTurn || turnsPerNumberByLine[line] == 0 || count++ % turnsPerNumberByLine[line] != 0) continue;
            float from = (float)beat - LeadBeats, to = (float)beat + HoldBeats;
            if (from > freeFromBeat && freeFromBeat > 0) mb(freeFromBeat, HideNumber, from);
            mb(from, () => ShowNumber(degrees), to);
            freeFromBeat = to;
        }
        mb(freeFromBeat, HideNumber, LastChordBeat);
    }

    /// <summary>Puts out this many upper floors and lights the others. No shapes blink any more where people sleep.</summary>
    private void SetDarkFloors(int floors)
    {
        darkFloorCount = floors;
        foreach (Pane pane in panes) pane.ShapeRenderer.Enabled = pane.Floor >= floors;
    }

    private static int TurnDeg(scrFloor tile) => (int)MathF.Round(float.RadiansToDegrees((float)tile.angleLength));

    private void ShowNumber(int degrees) => (number, numberColumn) = (new WindowNumber(degrees), FirstVisibleColumn + WholeScrolledColumns);

    private void HideNumber()
    {
        if (!isScrolling) number = null;
    }

    /// <summary>Scrolls the number through the windows. Starts in the middle show it where it would be by then.</summary>
    private void StartScrolling()
    {
        number = new WindowNumber(ScrollingNumber);
        numberColumn = ScrollStartColumn + WholeScrolledColumns - (int)((songBeat - ScrollStartBeat) * ColumnsPerBeat);
        isScrolling = true;
    }

    private void StopScrolling()
    {
        isScrolling = false;
        number = null;
        foreach (Pane pane in panes) pane.Transform.LocalPosition = pane.Transform.LocalPosition with { X = ColumnWidth * pane.Column };
        scrolledColumns = MathF.Round(scrolledColumns);
    }

    private Sprite SpriteOf(Pane pane)
    {
        if (darkFloorCount is >= 0 and < FloorCount) return pane.Floor >= darkFloorCount ? lit : dark;
        if (number == null) return peopleByWindow.GetValueOrDefault((pane.Column, pane.Floor), dark);
        int column = (int)MathF.Round(pane.Transform.LocalPosition.X / ColumnWidth + scrolledColumns) - numberColumn;
        if (isScrolling) column = column < 0 ? -1 : column % number.Width;
        return number.IsDegreeSign(column, pane.Floor) ? ring : number.IsLit(column, pane.Floor) ? lit : dark;
    }

    private Pane AddPane(Transform parent, int column, int floor)
    {
        SpriteRenderer picture = WorldParts.Picture(parent, "Window", dark, 2, "Bg");
        picture.Transform.LocalPosition = new Vector3(ColumnWidth * column, FloorHeight * (FloorCount / 2 - floor), 0);
        picture.Transform.LocalScale = new Vector3(1, WindowHeight, 1);
        SpriteRenderer shape = WorldParts.Picture(picture.Transform, "Shape", null, 3, "Bg");
        (shape.Color, shape.Transform.LocalScale) = (Color.Clear, new Vector3(ShapeScale));
        return new Pane(picture.Transform, picture, shape, floor);
    }

    private static Sprite Find(string frame) => Content.LoadDrawing("figures/windows")!.Find(frame)!;
}
