namespace Tessaroon;

/// <summary>
/// A sheet with one or more blots. The pen turns them into pictures, the sheet is turned, the pen makes other pictures of them,
/// and the sheet is pulled away, except for the last one.
/// </summary>
public sealed class InkSheet
{
    /// <summary>The number of sorting orders that each sheet uses. Later sheets lie under earlier ones.</summary>
    private const int OrdersPerSheet = 30;
    private const double PullBeats = 1.6, TurnedLeadBeats = 0.3;
    private const float PositionY = 2, PullTurnDeg = 14;
    private static readonly Vector2 size = new(21, 14.4f), shadowOffset = new(0.12f, -0.16f);
    /// <summary>
    /// Sheets whose blots reach further out than this are lifted while they turn, so that no blot comes under the path.
    /// </summary>
    private const float MaxRadiusWithoutLift = 2.3f;
    private static readonly Vector3 pullOffset = new(-24, 5, 0);

    private readonly Transform sheet, sheetShadow;
    private readonly Vector3 restPosition;
    private readonly double startBeat;
    private readonly float turnDeg, liftHeight;
    private readonly bool isLast;
    private readonly InkBlot[] blots;

    /// <param name="desk">Parent of the sheet.</param>
    /// <param name="index">Number of the sheet, from 0.</param>
    /// <param name="blots">The pictures on the sheet, with positions and sizes.</param>
    public InkSheet(Transform desk, int index, int sheetCount, (InkPicture Picture, Vector2 Position, float Scale)[] blots)
    {
        (startBeat, isLast) = (2 * index * InkScore.LineBeats, index == sheetCount - 1);
        sheet = WorldParts.Holder(desk, $"Sheet {index + 1}", new Vector2(0, PositionY)).Transform;
        restPosition = sheet.LocalPosition;
        turnDeg = blots[0].Picture.TurnDeg;
        liftHeight = MathF.Max(0, blots.Max(static blot => MathF.Abs(blot.Position.X) + 3 * blot.Scale) - MaxRadiusWithoutLift);
        int order = 1 + OrdersPerSheet * (sheetCount - 1 - index);
        sheetShadow = AddLayer("Shadow", shadowOffset, order, InkPicture.Ink.WithAlpha(0.16f));
        AddLayer("Paper", Vector2.Zero, order + 1, InkPicture.Paper);
        double[] uprightBeats = InkScore.StrokeBeatsIn(2 * index), turnedBeats = InkScore.StrokeBeatsIn(2 * index + 1);
        this.blots = [.. blots.Select((blot, i) => new InkBlot(blot.Picture, sheet, (blot.Position, blot.Scale), order + 2, startBeat,
            BeatsOf(uprightBeats, i, startBeat), BeatsOf(turnedBeats, i, startBeat + InkScore.LineBeats)))];

        double[] BeatsOf(double[] beats, int blot, double line) =>
            blots.Length == 1 ? [line + beats[0], line + beats[1]] : [line + beats[blot], line + beats[blot] + InkScore.StrokeIntervalBeats];
    }

    public IEnumerable<PenStroke> Strokes => blots.SelectMany(static blot => blot.Strokes);

    public void Show(double beat)
    {
        double turnedBeat = startBeat + InkScore.LineBeats, endBeat = turnedBeat + InkScore.LineBeats;
        sheet.Object.SetActive((startBeat == 0 || beat > startBeat - InkScore.SheetTurnBeats) && (isLast || beat < endBeat));
        if (!sheet.Object.IsActive) return;
        float turnProgress = Motion.SmoothStep(beat, turnedBeat - InkScore.SheetTurnBeats, turnedBeat - TurnedLeadBeats);
        float pullProgress = isLast ? 0 : MathF.Pow((float)Math.Clamp((beat - endBeat + PullBeats) / PullBeats, 0, 1), 2.2f);
        sheet.LocalPosition = restPosition + pullProgress * pullOffset + new Vector3(0, liftHeight * MathF.Sin(turnProgress * MathF.PI), 0);
        float rotationDeg = -turnDeg * turnProgress + PullTurnDeg * pullProgress;
        sheet.LocalEulerDeg = new Vector3(0, 0, rotationDeg);
        // The shadow falls in the same direction however the sheet is turned.
        sheetShadow.LocalPosition = Vector3.Transform(new Vector3(shadowOffset, 0), Rotations.AboutZDeg(-rotationDeg));
        foreach (InkBlot blot in blots) blot.Show(beat, turnProgress);
    }

    private Transform AddLayer(string name, Vector2 position, int order, Color color)
    {
        SpriteRenderer paper = WorldParts.Fill(WorldParts.Holder(sheet, name, position), size);
        paper.SortingLayerName = "Bg";
        paper.SortingOrder = order;
        paper.Color = color;
        return paper.Transform;
    }
}
