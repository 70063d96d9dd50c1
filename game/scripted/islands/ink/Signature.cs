namespace Tessaroon;

/// <summary>
/// After the last tile the pen signs the last sheet, except with reduced effects or low quality. The signature has the shape of
/// the path.
/// </summary>
public sealed class Signature(InkSheets sheets) : StoryPiece
{
    private const double WaitBeats = 0.5, SignBeats = 5;
    /// <summary>In units of the screen. Steepness flattens the path's ups and downs, and Slant makes them lean.</summary>
    private const float HalfWidth = 6.4f, Height = -0.55f, Steepness = 0.34f, Slant = 0.45f, LineWidth = 0.065f;
    private const int Order = 190, TimesRounded = 3;

    private PenStroke stroke;

    public override void SetUp()
    {
        if (IsCalm) return;
        Vector3[] road = [.. lm.listFloors.Select(static tile => tile.startPos)];
        float length = road[^1].X - road[0].X;
        Vector3[] letters = [.. road.Select(tile => Write(tile - road[0], length))];
        for (int i = 0; i < TimesRounded; i++) letters = Rounded(letters);
        double last = level.BeatOf(lm.listFloors[^1]) + WaitBeats;
        stroke = new PenStroke(new DrawnLine(level.scenery.Transform, letters, LineWidth, InkPicture.Ink, Order), last, last + SignBeats);
        sheets.Strokes.Add(stroke);
    }

    /// <summary>The signature replaces the look back at the path that usually follows a win.</summary>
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

    /// <summary>Cuts off each corner, which turns it into two flatter ones.</summary>
    private static Vector3[] Rounded(Vector3[] way) =>
        [.. way.Zip(way.Skip(1)).SelectMany(static leg => new[] { Vector3.Lerp(leg.First, leg.Second, 0.25f), Vector3.Lerp(leg.First, leg.Second, 0.75f) })];
}
