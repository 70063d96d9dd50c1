namespace Tessaroon;

/// <summary>
/// A house with forty windows. At first three people are still up. Then the lit windows write how far the path turns, two beats
/// ahead; a number with three digits is too wide and scrolls through. At the end all windows are lit and go out floor by floor,
/// until only those of the three are lit again. With reduced effects or low quality, only these three are lit.
/// </summary>
public sealed class HouseFront : StoryPiece
{
    public const float LightsOut = 80, LightsOn = 112, LastChord = 152;
    private const float RunFrom = 77, RunTo = 109, ColumnsPerBeat = 3, AheadBeats = 2, StaysBeats = 1;
    private const int RunningNumber = 135;
    private const float ColumnWidth = 2.2f, FloorHeight = 1.1f, WindowHeight = 0.9f;
    /// <summary>
    /// More columns than the eight that 16:9 screens show, since wider screens show more, and scrolling windows come in from
    /// outside the view.
    /// </summary>
    private const int Columns = 14, Floors = 5, FirstInView = -3, BeyondView = 5;
    private const float SquashedTo = 0.92f, ShapeSize = 0.6f, UsualAspect = 16f / 9;
    /// <summary>For each line of the song, one turn out of this many is written. 0 where the windows scroll.</summary>
    private static readonly int[] everyTurn = [2, 2, 2, 1, 1, 0, 0, 1, 1, 1];
    private static readonly (int Column, int Floor, string Who)[] people = [(-2, 1, "reader"), (1, 3, "plant"), (3, 0, "cat")];

    /// <param name="Floor">Counted from the top.</param>
    private readonly record struct Pane(Transform Place, SpriteRenderer Picture, SpriteRenderer Shape, int Floor)
    {
        /// <summary>Counted from the middle of the house. It changes while the windows scroll.</summary>
        public int Column => (int)MathF.Round(Place.LocalPosition.X / ColumnWidth);
    }

    [Part] private SceneObject windows = null!, still = null!;
    [Part] private Transform house = null!;

    private readonly List<Pane> panes = [];
    private readonly Dictionary<(int Column, int Floor), Sprite> tenants = [];
    private scrOptionsWindows belt = null!;
    private Sprite dark = null!, lit = null!, ring = null!;
    private LitWord? word;
    /// <summary>In columns: where the number begins, and how far the windows have scrolled to the left.</summary>
    private int wordAt;
    private float run;
    private bool isRunning;
    /// <summary>How many floors, from the top, are dark again at the end; -1 before that.</summary>
    private int floorsOut = -1;

    public List<SpriteRenderer> Windows { get; } = [];

    private int Passed => (int)MathF.Round(run);

    public override void SetUp()
    {
        (dark, lit, ring) = (Find("dark"), Find("lit"), Find("ring"));
        foreach ((int column, int floor, string who) in people) tenants[(column, floor)] = Find(who);
        // At low quality, the windows that can scroll are switched off, so use fixed ones.
        SceneObject front = lowQual ? still : windows;
        for (int floor = 0; floor < Floors; floor++)
            for (int column = 1 - Columns / 2; column <= Columns / 2; column++) panes.Add(AddPane(front.Transform, column, floor));
        belt = new scrOptionsWindows { windowSpeed = 0, bounceHeight = IsCalm ? 1 : SquashedTo, bounceWidth = SquashedTo };
        windows.Add(belt);
        Windows.AddRange(panes.Select(static pane => pane.Picture));
    }

    public bool IsLit(SpriteRenderer window) => window.Sprite != dark;

    public override void WriteBeats()
    {
        if (IsCalm) return;
        WriteTurns();
        mb(RunFrom, Run, RunTo);
        mb(RunTo, Stop, -1);
        for (int floor = 0; floor <= Floors; floor++)
        {
            int gone = floor;
            mb(LastChord + (floor == 0 ? 0 : 1 + floor), () => PutOut(gone), 999);
        }
    }

    public override void Update()
    {
        // After a start from a checkpoint, the windows wait for the song.
        belt.windowSpeed = isRunning && conductor.hasSongStarted ? -ColumnsPerBeat * ColumnWidth * level.currentBPM / 60 : 0;
        run -= belt.windowSpeed * Time.Delta * conductor.song.Pitch / ColumnWidth;
        foreach (Pane pane in panes) pane.Picture.Sprite = PictureOf(pane);
        // Two digits need eight columns, so the house is smaller on narrow screens.
        house.LocalScale = new Vector3(MathF.Min(1, Window.Aspect / UsualAspect));
    }

    private void WriteTurns()
    {
        float free = 0;
        int count = 0;
        foreach (scrFloor tile in lm.listFloors)
        {
            double beat = Math.Round(tile.entryBeat);
            int line = (int)(beat / 16), degrees = Degrees(tile);
            bool isTurn = Math.Abs(tile.entryBeat - beat) < 0.01 && beat > 0 && degrees != 180 && beat < LastChord;
            if (!isTurn || everyTurn[line] == 0 || count++ % everyTurn[line] != 0) continue;
            float from = (float)beat - AheadBeats, to = (float)beat + StaysBeats;
            if (from > free && free > 0) mb(free, Rest, from);
            mb(from, () => Write(degrees), to);
            free = to;
        }
        mb(free, Rest, LastChord);
    }

    /// <summary>Puts out this many upper floors and lights the others. No shapes blink any more where people sleep.</summary>
    private void PutOut(int floors)
    {
        floorsOut = floors;
        foreach (Pane pane in panes) pane.Shape.Enabled = pane.Floor >= floors;
    }

    private static int Degrees(scrFloor tile) => (int)MathF.Round(float.RadiansToDegrees((float)tile.angleLength));

    private void Write(int degrees) => (word, wordAt) = (new LitWord(degrees), FirstInView + Passed);

    private void Rest()
    {
        if (!isRunning) word = null;
    }

    /// <summary>Scrolls the number through the windows. Starts in the middle show it where it would be by then.</summary>
    private void Run()
    {
        word = new LitWord(RunningNumber);
        wordAt = BeyondView + Passed - (int)((songBeat - RunFrom) * ColumnsPerBeat);
        isRunning = true;
    }

    private void Stop()
    {
        isRunning = false;
        word = null;
        foreach (Pane pane in panes) pane.Place.LocalPosition = pane.Place.LocalPosition with { X = ColumnWidth * pane.Column };
        run = MathF.Round(run);
    }

    private Sprite PictureOf(Pane pane)
    {
        if (floorsOut is >= 0 and < Floors) return pane.Floor >= floorsOut ? lit : dark;
        if (word == null) return tenants.GetValueOrDefault((pane.Column, pane.Floor), dark);
        int at = (int)MathF.Round(pane.Place.LocalPosition.X / ColumnWidth + run) - wordAt;
        if (isRunning) at = at < 0 ? -1 : at % word.Width;
        return word.IsRing(at, pane.Floor) ? ring : word.IsLit(at, pane.Floor) ? lit : dark;
    }

    private Pane AddPane(Transform front, int column, int floor)
    {
        SpriteRenderer picture = WorldParts.Picture(front, "Window", dark, 2, "Bg");
        picture.Transform.LocalPosition = new Vector3(ColumnWidth * column, FloorHeight * (Floors / 2 - floor), 0);
        picture.Transform.LocalScale = new Vector3(1, WindowHeight, 1);
        SpriteRenderer shape = WorldParts.Picture(picture.Transform, "Shape", null, 3, "Bg");
        (shape.Color, shape.Transform.LocalScale) = (Color.Clear, new Vector3(ShapeSize));
        return new Pane(picture.Transform, picture, shape, floor);
    }

    private static Sprite Find(string frame) => Content.LoadDrawing("figures/windows")!.Find(frame)!;
}
