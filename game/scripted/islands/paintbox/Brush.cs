namespace Tessaroon;

/// <summary>
/// The brush paints each stroke, and waits at the right with the current pan's colour on it. At the end, while the camera looks
/// back at the path, the brush moves from right to left, as if it painted the path.
/// </summary>
public sealed class Brush(Paper paper) : StoryPiece
{
    private const double MoveBeats = 1;
    private const float BobHeight = 0.12f;
    private static readonly Vector3 contactOffset = new(0.5f, 0.1f, 0);
    /// <summary>The path's start in the final view: X as a fraction of half its width, Y in units, from the middle.</summary>
    private const float FinalPathStartXFraction = -0.88f, FinalPathY = -0.95f;
    private static readonly Vector3 tipOffset = new(1.69f, 1.29f, 0);
    private static readonly Color pathColor = Color.Hex("fff3e2");

    [Part] private Transform brush = null!;
    [Part] private SpriteRenderer tip = null!;

    private Vector3 restPosition;

    public override void SetUp() => restPosition = brush.LocalPosition;

    public override void Update()
    {
        Vector3 position = restPosition + new Vector3(0, BobHeight * MathF.Sin((float)songBeat * MathF.PI / 2), 0);
        foreach (Paper.Stroke stroke in paper.Strokes)
        {
            float progress = Motion.SmoothStep(songBeat, stroke.StartBeat - MoveBeats, stroke.StartBeat)
                * (1 - Motion.SmoothStep(songBeat, stroke.EndBeat, stroke.EndBeat + MoveBeats));
            if (progress > 0) position = Vector3.Lerp(position, paper.EndPosition(stroke.Band, stroke.LengthAt(songBeat)) + contactOffset, progress);
        }
        float pathProgress = Motion.SmoothStep(songBeat, PaintBoxScore.LastBeat, PaintBoxScore.LastBeat + 4);
        brush.LocalPosition = Vector3.Lerp(position, new Vector3(5 * Window.Aspect * FinalPathStartXFraction, FinalPathY, 0) + tipOffset,
            pathProgress);
        tip.Color = Color.Mix(PaintColors.Pans[PaintBoxScore.PanAt(songBeat + MoveBeats / 2)], pathColor, MathF.Min(1, 4 * pathProgress));
    }
}
