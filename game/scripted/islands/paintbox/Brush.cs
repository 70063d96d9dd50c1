namespace Tessaroon;

/// <summary>
/// The brush paints each stroke, and waits at the right with the current pan's colour on it. At the end, while the camera looks
/// back at the path, the brush moves from right to left, as if it painted the path.
/// </summary>
public sealed class Brush(Paper paper) : StoryPiece
{
    private const double WayBeats = 1;
    private const float Bob = 0.12f;
    private static readonly Vector3 touch = new(0.5f, 0.1f, 0);
    /// <summary>Where the path begins in the final view: X as a share of half its width, Y in units, from the middle.</summary>
    private const float BeginOfRoad = -0.88f, HeightOfRoad = -0.95f;
    private static readonly Vector3 hairs = new(1.69f, 1.29f, 0);
    private static readonly Color road = Color.Hex("fff3e2");

    [Part] private Transform brush = null!;
    [Part] private SpriteRenderer tip = null!;

    private Vector3 rest;

    public override void SetUp() => rest = brush.LocalPosition;

    public override void Update()
    {
        Vector3 place = rest + new Vector3(0, Bob * MathF.Sin((float)songBeat * MathF.PI / 2), 0);
        foreach (Paper.Stroke stroke in paper.Strokes)
        {
            float near = Motion.Share(songBeat, stroke.From - WayBeats, stroke.From) * (1 - Motion.Share(songBeat, stroke.To, stroke.To + WayBeats));
            if (near > 0) place = Vector3.Lerp(place, paper.PlaceOf(stroke.Band, stroke.ReachAt(songBeat)) + touch, near);
        }
        float drawn = Motion.Share(songBeat, PaintBoxScore.LastBeat, PaintBoxScore.LastBeat + 4);
        brush.LocalPosition = Vector3.Lerp(place, new Vector3(5 * Window.Aspect * BeginOfRoad, HeightOfRoad, 0) + hairs, drawn);
        tip.Color = Color.Mix(PaintColors.Pans[PaintBoxScore.PanAt(songBeat + WayBeats / 2)], road, MathF.Min(1, 4 * drawn));
    }
}
