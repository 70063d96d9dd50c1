namespace Tessaroon;

/// <summary>When all is played the pen signs the last sheet: with the road as the planets have walked it.</summary>
public sealed class Signature(InkSheets sheets) : StoryPiece
{
    private const double WaitBeats = 0.5, SignBeats = 5;
    /// <summary>In units of the view: how wide it is, where it stands, and how much of a step up or down is left of the road, leaning as letters do.</summary>
    private const float HalfWidth = 6.4f, Height = -0.55f, Steepness = 0.26f, Slant = 0.35f, LineWidth = 0.065f;
    private const int Order = 190, Pieces = 4;

    private PenStroke stroke;

    public override void SetUp()
    {
        if (IsCalm) return;
        Vector3[] road = [.. lm.listFloors.Select(static tile => tile.startPos)];
        double last = level.BeatOf(lm.listFloors[^1]) + WaitBeats;
        // Between the tiles there are no corners.
        Vector3[] letters = [.. road.Zip(road.Skip(1), (from, to) => Write((from + to) / 2 - road[0], road[^1].X - road[0].X))];
        stroke = new PenStroke(new DrawnLine(level.scenery.Transform, PenLine.Curve(letters, Pieces), LineWidth, InkPicture.Ink, Order), last, last + SignBeats);
        sheets.Strokes.Add(stroke);
    }

    /// <summary>That is the look back at the road.</summary>
    public override void Start() => controller.looksBackWhenWon = IsCalm;

    public override void Update()
    {
        if (!IsCalm) stroke.Show(songBeat, 1);
    }

    private Vector3 Write(Vector3 place, float length)
    {
        float up = Steepness * place.Y;
        return new Vector3(HalfWidth * sheets.Narrow * (2 * place.X / length - 1) + Slant * up, Height + up, 0);
    }
}
