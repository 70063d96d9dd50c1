namespace Tessaroon;

/// <summary>Leads each stroke over the paper, and waits at the right with the next paint on it.</summary>
public sealed class Brush(Paper paper) : StoryPiece
{
    private const double WayBeats = 1;
    private const float Bob = 0.12f;
    private static readonly Vector3 touch = new(0.5f, 0.1f, 0);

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
        brush.LocalPosition = place;
        tip.Color = PaintColors.Pans[PaintBoxScore.PanAt(songBeat + WayBeats / 2)];
    }
}
