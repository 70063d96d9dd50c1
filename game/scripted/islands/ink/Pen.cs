namespace Tessaroon;

/// <summary>The pen comes when there is something to draw, and leaves afterwards.</summary>
public sealed class Pen(InkSheets sheets) : StoryPiece
{
    private const double MoveBeats = 1;

    [Part] private Transform pen = null!;

    private Vector3 restPosition;

    public override void SetUp() => restPosition = pen.LocalPosition;

    public override void Update()
    {
        Vector3 position = restPosition;
        double beat = sheets.Beat, freeFromBeat = double.NegativeInfinity;
        foreach (PenStroke stroke in sheets.Strokes)
        {
            // The pen finishes each line before it moves on to the next one.
            double moveStartBeat = Math.Max(freeFromBeat, stroke.StartBeat - MoveBeats);
            freeFromBeat = stroke.EndBeat;
            if (moveStartBeat > beat) break;
            if (stroke.EndBeat + MoveBeats < beat) continue;
            float progress = beat >= stroke.StartBeat ? 1 - Motion.SmoothStep(beat, stroke.EndBeat, stroke.EndBeat + MoveBeats)
                : Motion.SmoothStep(beat, moveStartBeat, stroke.StartBeat);
            position = Vector3.Lerp(position, level.scenery.Transform.ToLocal(stroke.Line.Tip), progress);
        }
        pen.LocalPosition = position with { Z = 0 };
    }
}
