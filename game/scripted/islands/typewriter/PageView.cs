namespace Tessaroon;

/// <summary>
/// Moves the camera along the lines, more slowly than the planets, so that it has a short way back to the next line. Its position
/// depends only on the beat and on the width of the window.
/// </summary>
public sealed class PageView(TypedPage page, ReadingSchedule reading) : StoryPiece
{
    private const float Zoom = 1.45f, ReadZoom = 1.7f, CentreBelowLine = 1.1f;
    /// <summary>
    /// From the middle of the view, as fractions of half its width: the planets at both ends of a line, and the letter's edge
    /// when it is read.
    /// </summary>
    private const float LineEndViewFraction = 0.6f, SheetEdgeViewFraction = 0.96f;

    private readonly List<Line> lines = [];

    /// <summary>The beats and positions of a line's first and last letter.</summary>
    private readonly record struct Line(double StartBeat, double EndBeat, Vector2 StartPosition, Vector2 EndPosition);

    private static float ZoomAt(float mergeProgress) => Zoom + (ReadZoom - Zoom) * mergeProgress;

    private static float HalfWidth(float zoom) => zoom * scrCamera.DefaultCameraOrthoSize * Window.Aspect;

    public override void SetUp()
    {
        int tile = 1;
        foreach (string text in TypedMessage.Lines)
        {
            scrFloor first = lm.listFloors[tile], last = lm.listFloors[(tile += text.Count(TypedMessage.IsTyped)) - 1];
            // The very last letter is only typed after the rest has been read.
            if (last.nextfloor == null) last = last.prevfloor!;
            lines.Add(new Line(level.BeatOf(first), level.BeatOf(last), PageLetter.PositionOf(first), PageLetter.PositionOf(last)));
        }
    }

    public override void Start()
    {
        // The finished letter replaces the look back at the path.
        controller.canShowCompletedPath = false;
        Update();
    }

    public override void Update()
    {
        if (HasRunFailed) return;
        scrCamera camera = level.camy;
        if (camera.followMode) camera.SetToFreeMode();
        camera.zoomSize = ZoomAt(reading.MergeProgress);
        camera.Transform.Parent!.Position = new Vector3(PositionAt(songBeat), 0);
    }

    private Vector2 PositionAt(double beat)
    {
        int line = lines.Count - 1;
        while (line > 0 && lines[line].StartBeat > beat) line--;
        Line current = lines[line];
        Vector2 position = PositionOnLine(current, (float)Math.Clamp((beat - current.StartBeat) / (current.EndBeat - current.StartBeat), 0, 1));
        Vector2 readPosition = page.ReadLeftEdge + new Vector2(SheetEdgeViewFraction * HalfWidth(ReadZoom), 0);
        if (line == lines.Count - 1) return Vector2.Lerp(position, readPosition, reading.MergeProgress);
        double carriageReturnBeat = current.EndBeat + TypedMessage.BellDelayBeats;
        return Vector2.Lerp(position, PositionOnLine(lines[line + 1], 0),
            Motion.SmoothStep(beat, carriageReturnBeat, carriageReturnBeat + TypedMessage.CarriageReturnBeats));
    }

    private Vector2 PositionOnLine(Line line, float progress)
    {
        float halfLineWidth = (line.EndPosition.X - line.StartPosition.X) / 2,
            range = MathF.Max(0, halfLineWidth - LineEndViewFraction * HalfWidth(Zoom));
        return new Vector2(line.StartPosition.X + halfLineWidth + range * (2 * progress - 1), line.StartPosition.Y - CentreBelowLine);
    }
}
