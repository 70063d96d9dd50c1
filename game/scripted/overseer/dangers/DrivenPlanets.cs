namespace Tessaroon;

/// <summary>
/// How near a beam may come to planets that walk away from it: it never touches whose press still counts, and jumps at who stops
/// before the missed beat itself ends his run.
/// </summary>
internal sealed class DrivenPlanets
{
    private const int SamplesPerBeat = 8;
    /// <summary>The latest press that counts where players are forgiven most.</summary>
    private const double LatestBeats = 0.55;
    private const double JumpBeats = 0.25;
    /// <summary>Between the middles of beam and planet; at half of it they would touch.</summary>
    private const float Clear = 0.8f;

    private readonly double firstBeat;
    /// <summary>How far ahead all planets are from each moment on.</summary>
    private readonly float[] rears;

    /// <param name="ahead">Away from the beam.</param>
    public DrivenPlanets(StoryLevel level, float fromBeat, float toBeat, Vector3 ahead)
    {
        firstBeat = fromBeat - 1;
        rears = new float[(int)((toBeat + 2 - firstBeat) * SamplesPerBeat)];
        float rear = float.MaxValue;
        for (int i = rears.Length - 1; i >= 0; i--)
            rears[i] = rear = MathF.Min(rear, RearOf(level, firstBeat + (double)i / SamplesPerBeat, ahead));
    }

    /// <summary>Where the beam is on a beat, measured ahead.</summary>
    public float PlaceOfBeam(double beat) => Rear(beat) - Clear;

    /// <summary>0 while the planets go on, 1 when the beam has reached those that stopped.</summary>
    public static float ShareOfStop(StoryLevel level) =>
        QuorBase.controller.currFloor?.nextfloor.OrNull() is { } next
            ? (float)Math.Clamp((level.songBeat - level.BeatOf(next) - LatestBeats) / JumpBeats, 0, 1)
            : 0;

    private float Rear(double beat)
    {
        double sample = Math.Clamp((beat - firstBeat) * SamplesPerBeat, 0, rears.Length - 1.001);
        int i = (int)sample;
        return float.Lerp(rears[i], rears[i + 1], (float)(sample - i));
    }

    /// <summary>Of all planets of those whose next press still counts, the one that lags behind.</summary>
    private static float RearOf(StoryLevel level, double beat, Vector3 ahead)
    {
        int here = level.TileAt(beat);
        float rear = RearOn(level, here, beat, ahead);
        for (int late = here - 1; late > 0 && beat - level.BeatOf(QuorBase.lm.listFloors[late + 1]) < LatestBeats; late--)
            rear = MathF.Min(rear, RearOn(level, late, beat, ahead));
        return rear;
    }

    /// <summary>Who is late turns on past the next tile.</summary>
    private static float RearOn(StoryLevel level, int at, double beat, Vector3 ahead)
    {
        scrFloor tile = QuorBase.lm.listFloors[at], next = tile.nextfloor.OrNull() ?? tile;
        (double came, double leaves) = (level.BeatOf(tile), level.BeatOf(next));
        double share = leaves > came ? (beat - came) / (leaves - came) : 1;
        double direction = tile.entryangle + (tile.isCCW ? -share : share) * tile.angleLength;
        if (GCS.FOOL_SWIRL) direction = scrMisc.ReflectAngle(direction, scrPlanet.MirrorAxis(tile, Math.Max(0, share)));
        (double sin, double cos) = Math.SinCos(direction);
        Vector3 circling = QuorBase.controller.tileSize * new Vector3((float)sin, (float)cos, 0);
        return Vector3.Dot(tile.startPos, ahead) + MathF.Min(0, Vector3.Dot(circling, ahead));
    }
}
