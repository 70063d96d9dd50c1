namespace Tessaroon;

/// <summary>
/// Moves the camera along the lines, more slowly than the planets, so that it has a short way back to the next line. Its position
/// depends only on the beat and on the width of the window.
/// </summary>
public sealed class PageView(TypedPage page, Reading reading) : StoryPiece
{
    private const float Zoom = 1.45f, ReadZoom = 1.7f, UnderLine = 1.1f;
    /// <summary>
    /// From the middle of the view, as shares of half its width: the planets at both ends of a line, and the letter's edge when
    /// it is read.
    /// </summary>
    private const float Aside = 0.6f, EdgeAside = 0.96f;

    private readonly List<Line> lines = [];

    /// <summary>The beats and positions of a line's first and last letter.</summary>
    private readonly record struct Line(double From, double To, Vector2 Begin, Vector2 End);

    private static float ZoomAt(float closed) => Zoom + (ReadZoom - Zoom) * closed;

    /// <summary>Half the width of the view.</summary>
    private static float HalfWidth(float zoom) => zoom * scrCamera.DefaultCameraOrthoSize * Window.Aspect;

    public override void SetUp()
    {
        int tile = 1;
        foreach (string text in TypedLetter.Lines)
        {
            scrFloor first = lm.listFloors[tile], last = lm.listFloors[(tile += text.Count(TypedLetter.IsTyped)) - 1];
            // The very last letter is only typed after the rest has been read.
            if (last.nextfloor == null) last = last.prevfloor!;
            lines.Add(new Line(level.BeatOf(first), level.BeatOf(last), PageLetter.PlaceOf(first), PageLetter.PlaceOf(last)));
        }
    }

    public override void Start()
    {
        // The finished letter replaces the look back at the path.
        controller.looksBackWhenWon = false;
        Update();
    }

    public override void Update()
    {
        if (HasFailed) return;
        scrCamera camera = level.camy;
        if (camera.followMode) camera.SetToFreeMode();
        camera.zoomSize = ZoomAt(reading.Closed);
        camera.Transform.Parent!.Position = new Vector3(PlaceAt(songBeat), 0);
    }

    private Vector2 PlaceAt(double beat)
    {
        int line = lines.Count - 1;
        while (line > 0 && lines[line].From > beat) line--;
        Line here = lines[line];
        Vector2 place = Along(here, (float)Math.Clamp((beat - here.From) / (here.To - here.From), 0, 1));
        Vector2 read = page.ReadEdge + new Vector2(EdgeAside * HalfWidth(ReadZoom), 0);
        if (line == lines.Count - 1) return Vector2.Lerp(place, read, reading.Closed);
        double leaves = here.To + TypedLetter.BellBeats;
        return Vector2.Lerp(place, Along(lines[line + 1], 0), Motion.Share(beat, leaves, leaves + TypedLetter.CarriageBeats));
    }

    private Vector2 Along(Line line, float share)
    {
        float half = (line.End.X - line.Begin.X) / 2, reach = MathF.Max(0, half - Aside * HalfWidth(Zoom));
        return new Vector2(line.Begin.X + half + reach * (2 * share - 1), line.Begin.Y - UnderLine);
    }
}
