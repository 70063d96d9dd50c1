namespace Tessaroon;

/// <summary>
/// Calculates how close a beam may follow the planets. It never touches planets whose next press can still count. If planets
/// stop, it catches them before the missed beat itself ends the run.
/// </summary>
internal sealed class ChasingBeamPath
{
    private const int SamplesPerBeat = 8;
    /// <summary>Presses that are later than this many beats don't count, even with the most lenient judgement.</summary>
    private const double MaxLateBeats = 0.55;
    private const double CatchUpBeats = 0.25;
    /// <summary>Distance between the middles of beam and planet; at half of it they would touch.</summary>
    private const float MinDistance = 0.8f;

    private readonly double firstBeat;
    /// <summary>For each sample, the rearmost position that any planet has from then on.</summary>
    private readonly float[] futureRearmostPositions;

    /// <param name="beamDirection">Direction away from the beam.</param>
    public ChasingBeamPath(StoryLevel level, float fromBeat, float toBeat, Vector3 beamDirection)
    {
        firstBeat = fromBeat - 1;
        futureRearmostPositions = new float[(int)((toBeat + 2 - firstBeat) * SamplesPerBeat)];
        float rear = float.MaxValue;
        for (int i = futureRearmostPositions.Length - 1; i >= 0; i--)
            futureRearmostPositions[i] = rear = MathF.Min(rear, RearmostPositionAt(level, firstBeat + (double)i / SamplesPerBeat, beamDirection));
    }

    /// <summary>Position of the beam on a beat, measured in the direction in which it moves.</summary>
    public float BeamPositionAt(double beat) => FutureRearmostPositionAt(beat) - MinDistance;

    /// <summary>0 while the planets go on; rises to 1 when the beam reaches planets that have stopped.</summary>
    public static float CatchUpProgress(StoryLevel level) =>
        QuorBase.controller.currFloor?.nextfloor.OrNull() is { } next
            ? (float)Math.Clamp((level.songBeat - level.BeatOf(next) - MaxLateBeats) / CatchUpBeats, 0, 1)
            : 0;

    private float FutureRearmostPositionAt(double beat)
    {
        double sample = Math.Clamp((beat - firstBeat) * SamplesPerBeat, 0, futureRearmostPositions.Length - 1.001);
        int i = (int)sample;
        return float.Lerp(futureRearmostPositions[i], futureRearmostPositions[i + 1], (float)(sample - i));
    }

    /// <summary>The rearmost position of planets on a beat, including late ones whose next press can still count.</summary>
    private static float RearmostPositionAt(StoryLevel level, double beat, Vector3 beamDirection)
    {
        int currentTile = level.TileAt(beat);
        float rear = RearmostPositionOnTile(level, currentTile, beat, beamDirection);
        for (int lateTile = currentTile - 1; lateTile > 0 && beat - level.BeatOf(QuorBase.lm.listFloors[lateTile + 1]) < MaxLateBeats; lateTile--)
            rear = MathF.Min(rear, RearmostPositionOnTile(level, lateTile, beat, beamDirection));
        return rear;
    }

    /// <summary>The rearmost position of planets on one tile. If a press is late, they keep turning past the next tile.</summary>
    private static float RearmostPositionOnTile(StoryLevel level, int tileIndex, double beat, Vector3 beamDirection)
    {
        scrFloor tile = QuorBase.lm.listFloors[tileIndex], next = tile.nextfloor.OrNull() ?? tile;
        (double entryBeat, double exitBeat) = (level.BeatOf(tile), level.BeatOf(next));
        double progress = exitBeat > entryBeat ? (beat - entryBeat) / (exitBeat - entryBeat) : 1;
        double angleRad = tile.entryangle + (tile.isCCW ? -progress : progress) * tile.angleLength;
        if (GCS.FOOL_SWIRL) angleRad = scrMisc.ReflectAngle(angleRad, scrPlanet.MirrorAxisAngle(tile, Math.Max(0, progress)));
        (double sin, double cos) = Math.SinCos(angleRad);
        Vector3 orbitOffset = QuorBase.controller.tileSize * new Vector3((float)sin, (float)cos, 0);
        return Vector3.Dot(tile.startPos, beamDirection) + MathF.Min(0, Vector3.Dot(orbitOffset, beamDirection));
    }
}
