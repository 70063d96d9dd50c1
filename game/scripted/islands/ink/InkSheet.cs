namespace Tessaroon;

/// <summary>
/// A sheet with one or more blots. The pen turns them into pictures, the sheet is turned, the pen makes other pictures of them,
/// and the sheet is pulled away, except for the last one.
/// </summary>
public sealed class InkSheet
{
    /// <summary>The number of sorting orders that each sheet uses. Later sheets lie under earlier ones.</summary>
    private const int OrdersPerSheet = 30;
    private const double PullBeats = 1.6, TurnedEarly = 0.3;
    private const float Height = 2, PulledDeg = 14;
    private static readonly Vector2 size = new(21, 14.4f), shadow = new(0.12f, -0.16f);
    /// <summary>
    /// Sheets whose blots reach further out than this are lifted while they turn, so that no blot comes under the path.
    /// </summary>
    private const float HighFrom = 2.3f;
    private static readonly Vector3 pulled = new(-24, 5, 0);

    private readonly Transform sheet, below;
    private readonly Vector3 place;
    private readonly double from;
    private readonly float turnDeg, lift;
    private readonly bool isLast;
    private readonly InkBlot[] blots;

    /// <param name="desk">Parent of the sheet.</param>
    /// <param name="number">Number of the sheet, from 0.</param>
    /// <param name="sheets">Number of all sheets.</param>
    /// <param name="blots">The pictures on the sheet, with positions and sizes.</param>
    public InkSheet(Transform desk, int number, int sheets, (InkPicture Picture, Vector2 At, float Scale)[] blots)
    {
        (from, isLast) = (2 * number * InkScore.LineBeats, number == sheets - 1);
        sheet = WorldParts.Holder(desk, $"Sheet {number + 1}", new Vector2(0, Height)).Transform;
        place = sheet.LocalPosition;
        turnDeg = blots[0].Picture.TurnDeg;
        lift = MathF.Max(0, blots.Max(static blot => MathF.Abs(blot.At.X) + 3 * blot.Scale) - HighFrom);
        int order = 1 + OrdersPerSheet * (sheets - 1 - number);
        below = Lay("Shadow", shadow, order, InkPicture.Ink.WithAlpha(0.16f));
        Lay("Paper", Vector2.Zero, order + 1, InkPicture.Paper);
        double[] lies = InkScore.StrokesIn(2 * number), turned = InkScore.StrokesIn(2 * number + 1);
        this.blots = [.. blots.Select((blot, i) => new InkBlot(blot.Picture, sheet, (blot.At, blot.Scale), order + 2, from,
            BeatsOf(lies, i, from), BeatsOf(turned, i, from + InkScore.LineBeats)))];

        double[] BeatsOf(double[] beats, int blot, double line) =>
            blots.Length == 1 ? [line + beats[0], line + beats[1]] : [line + beats[blot], line + beats[blot] + InkScore.StrokeBeats];
    }

    public IEnumerable<PenStroke> Strokes => blots.SelectMany(static blot => blot.Strokes);

    public void Show(double beat)
    {
        double turns = from + InkScore.LineBeats, ends = turns + InkScore.LineBeats;
        sheet.Object.SetActive((from == 0 || beat > from - InkScore.TurnBeats) && (isLast || beat < ends));
        if (!sheet.Object.IsActive) return;
        float turned = Motion.Share(beat, turns - InkScore.TurnBeats, turns - TurnedEarly);
        float pull = isLast ? 0 : MathF.Pow((float)Math.Clamp((beat - ends + PullBeats) / PullBeats, 0, 1), 2.2f);
        sheet.LocalPosition = place + pull * pulled + new Vector3(0, lift * MathF.Sin(turned * MathF.PI), 0);
        float leansDeg = -turnDeg * turned + PulledDeg * pull;
        sheet.LocalEulerDeg = new Vector3(0, 0, leansDeg);
        // The shadow falls in the same direction however the sheet is turned.
        below.LocalPosition = Vector3.Transform(new Vector3(shadow, 0), Rotations.AboutZDeg(-leansDeg));
        foreach (InkBlot blot in blots) blot.Show(beat, turned);
    }

    private Transform Lay(string name, Vector2 at, int order, Color color)
    {
        SpriteRenderer paper = WorldParts.Fill(WorldParts.Holder(sheet, name, at), size);
        (paper.SortingLayerName, paper.SortingOrder, paper.Color) = ("Bg", order, color);
        return paper.Transform;
    }
}
