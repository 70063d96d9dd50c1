namespace Tessaroon;

/// <summary>
/// After the last tile the pen signs the last sheet, except with reduced effects or low quality. The signature has the shape of
/// the path.
/// </summary>
public sealed class Signature(InkSheets sheets) : StoryPiece
{
    private const double WaitBeats = 0.5, SignBeats = 5;
    /// <summary>In units of the screen. Steepness flattens the path's ups and downs, and Slant makes them lean.</summary>
    private const float HalfWidth = 6.4f, PositionY = -0.55f, Steepness = 0.34f, Slant = 0.45f, LineWidth = 0.065f;
    private const int Order = 190, SmoothingPasses = 3;

    private PenStroke? stroke;

    public override void SetUp()
    {
        if (IsMotionReduced) return;
        Vector3[] path = [.. lm.listFloors.Select(static tile => tile.startPos)];
        float pathWidth = path[^1].X - path[0].X;
        Vector3[] points = [.. path.Select(tile => ToSignature(tile - path[0], pathWidth))];
        for (int i = 0; i < SmoothingPasses; i++) points = RoundCorners(points);
        double startBeat = level.BeatOf(lm.listFloors[^1]) + WaitBeats;
        stroke = new PenStroke(new DrawnLine(level.scenery.Transform, points, LineWidth, InkPicture.Ink, Order), startBeat, startBeat + SignBeats);
        sheets.Strokes.Add(stroke.Value);
    }

    /// <summary>The signature replaces the look back at the path that usually follows a win.</summary>
    public override void Start() => controller.canShowCompletedPath = IsMotionReduced;

    public override void Update() => stroke?.Show(songBeat, 1);

    private Vector3 ToSignature(Vector3 position, float pathWidth)
    {
        float offsetY = Steepness * position.Y;
        return new Vector3(HalfWidth * sheets.AspectScale * (2 * position.X / pathWidth - 1) + Slant * offsetY, PositionY + offsetY, 0);
    }

    /// <summary>Cuts off each corner, which turns it into two flatter ones.</summary>
    private static Vector3[] RoundCorners(Vector3[] points) =>
        [.. points.Zip(points.Skip(1)).SelectMany(static leg =>
            new[] { Vector3.Lerp(leg.First, leg.Second, 0.25f), Vector3.Lerp(leg.First, leg.Second, 0.75f) })];
}
