namespace Tessaroon;

/// <summary>The pen comes when there is something to draw, and leaves afterwards.</summary>
public sealed class Pen(InkSheets sheets) : StoryPiece
{
    private const double WayBeats = 1;

    [Part] private Transform pen = null!;

    private Vector3 rest;

    public override void SetUp() => rest = pen.LocalPosition;

    public override void Update()
    {
        Vector3 place = rest;
        double beat = sheets.Beat, isFree = double.NegativeInfinity;
        foreach (PenStroke stroke in sheets.Strokes)
        {
            // The pen finishes each line before it moves on to the next one.
            double sets = Math.Max(isFree, stroke.From - WayBeats);
            isFree = stroke.To;
            if (sets > beat) break;
            if (stroke.To + WayBeats < beat) continue;
            float near = beat >= stroke.From ? 1 - Motion.Share(beat, stroke.To, stroke.To + WayBeats) : Motion.Share(beat, sets, stroke.From);
            place = Vector3.Lerp(place, level.scenery.Transform.ToLocal(stroke.Line.Tip), near);
        }
        pen.LocalPosition = place with { Z = 0 };
    }
}
