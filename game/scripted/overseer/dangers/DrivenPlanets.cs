namespace Tessaroon;

/// <summary>
/// Calculates how close a beam may follow the planets. It never touches planets whose next press can still count. If planets
/// stop, it catches them before the missed beat itself ends the run.
/// </summary>
internal sealed class DrivenPlanets
{
    private const int SamplesPerBeat = 8;
    /// <summary>Presses that are later than this many beats don't count, even with the most lenient judgement.</summary>
    private const double LatestBeats = 0.55;
    private const double JumpBeats = 0.25;
    /// <summary>Distance between the middles of beam and planet; at half of it they would touch.</summary>
    private const float Clear = 0.8f;

    private readonly double firstBeat;
    /// <summary>For each sample, the rearmost position that any planet has from then on.</summary>
    private readonly float[] rears;

    /// <param name="ahead">Direction away from the beam.</param>
    public DrivenPlanets(StoryLevel level, float fromBeat, float toBeat, Vector3 ahead)
    {
        firstBeat = fromBeat - 1;
        rears = new float[(int)((toBeat + 2 - firstBeat) * SamplesPerBeat)];
        float rear = float.MaxValue;
        for (int i = rears.Length - 1; i >= 0; i--)
            rears[i] = rear = MathF.Min(rear, RearOf(level, firstBeat + (double)i / SamplesPerBeat, ahead));
    }

    /// <summary>Position of the beam on a beat, measured in the direction in which it moves.</summary>
    public float PlaceOfBeam(double beat) => Rear(beat) - Clear;

    /// <summary>0 while the planets go on; rises to 1 when the beam reaches planets that have stopped.</summary>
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

    /// <summary>The rearmost position of planets on a beat, including late ones whose next press can still count.</summary>
    private static float RearOf(StoryLevel level, double beat, Vector3 ahead)
    {
        int here = level.TileAt(beat);
        float rear = RearOn(level, here, beat, ahead);
        for (int late = here - 1; late > 0 && beat - level.BeatOf(QuorBase.lm.listFloors[late + 1]) < LatestBeats; late--)
            rear = MathF.Min(rear, RearOn(level, late, beat, ahead));
        return rear;
    }

    /// <summary>The rearmost position of planets on one tile. If a press is late, they keep turning past the next tile.</summary>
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
