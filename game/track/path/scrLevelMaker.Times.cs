namespace Tessaroon;

/// <summary>
/// Calculates when the planets reach each tile, and how far they turn on it. Judgement, sounds and effects depend on these
/// numbers, so their precision must not change: the single-precision values below decide which turns count as full.
/// </summary>
public sealed partial class scrLevelMaker
{
    private const double Epsilon = 1e-6;

    /// <summary>
    /// The highest tempo of the tiles between the first and the last. May be too high after an edit, until the level is played.
    /// </summary>
    public float highestBPM;

    /// <summary>Calculates times and beats of all tiles, after the level's core events were applied to them.</summary>
    public void CalculateFloorEntryTimes() => CalculateFloorEntryTimes(from: 0);

    /// <param name="from">The first tile on which the planet's turn may have changed; its entry time is still right.</param>
    internal void CalculateFloorEntryTimes(int from)
    {
        if (from == 0) highestBPM = 0;
        if (listFloors.Count < 2) return;
        double bpm = conductor.bpm, crotchet = conductor.crotchetAtStart, pitch = conductor.song.Pitch;
        if (from == 0) SetFirstEntryTimes(bpm, crotchet, pitch);
        from = Math.Max(1, from);
        double time = listFloors[from].entryTime, beat = listFloors[from].entryBeat;
        for (int i = from; i < listFloors.Count - 1; i++)
        {
            scrFloor floor = listFloors[i];
            floor.prevfloor = listFloors[i - 1];
            Turn turn = CalculateTurn(floor, bpm, crotchet);
            time += CalculateSeconds(floor, turn, 60 / bpm / floor.speed);
            beat += (floor.angleLength = CalculateAngleLength(floor, turn)) / Math.PI + floor.extraBeats;
            SetEntryTime(listFloors[i + 1], time, beat, pitch);
            highestBPM = MathF.Max(highestBPM, floor.speed * (float)bpm);
        }
    }

    /// <summary>Adds the countdown to the angle of the first tile.</summary>
    public void CalculateFloorAngleLengths()
    {
        scrFloor first = listFloors[0];
        first.entryangle = 1.5 * Math.PI;
        first.angleLength = (conductor.adjustedCountdownTicks - 1) * scrMisc.Pi
            + scrMisc.GetAngleMoved(first.entryangle, first.exitangle, !first.isCCW);
    }

    /// <summary>Calculates how far the planet turns on a tile, including holds.</summary>
    public double CalculateSingleFloorAngleLength(scrFloor cf)
    {
        if (cf.seqID > 0) cf.prevfloor = listFloors[cf.seqID - 1];
        return cf.angleLength = CalculateAngleLength(cf, CalculateTurn(cf, conductor.bpm, conductor.crotchetAtStart));
    }

    /// <summary>The turn from entry to exit, without holds and pauses.</summary>
    private readonly record struct Turn(double Angle, double Seconds, bool IsFull);

    private static Turn CalculateTurn(scrFloor floor, double bpm, double crotchet)
    {
        (double from, double to) = GetTurnLimits(floor);
        double angle = scrMisc.GetAngleMoved(from, to, !floor.isCCW);
        double seconds = scrMisc.GetTimeBetweenAngles(from, to, floor.speed, bpm, !floor.isCCW);
        return new Turn(angle, seconds, IsFullTurn(floor, angle, seconds, crotchet));
    }

    private static double CalculateAngleLength(scrFloor floor, Turn turn)
    {
        double angle = !turn.IsFull ? turn.Angle : floor.midSpin ? 0 : scrMisc.TwoPi;
        return floor.holdLength >= 0 ? angle + 2 * floor.holdLength * scrMisc.Pi : angle;
    }

    /// <summary>
    /// Whether the planet turns by 0 or 360 degrees, which counts as a full turn. Checks the time, as levels have always been
    /// timed, and the angle, because at very slow tempos its rounding error takes noticeable time. Times and angles must use the
    /// same check, or planets would take longer or shorter on a tile than the song.
    /// </summary>
    private static bool IsFullTurn(scrFloor floor, double angle, double seconds, double crotchet) =>
        angle is <= Epsilon or >= scrMisc.TwoPi - Epsilon
        || seconds <= Epsilon || seconds >= (float)crotchet * 2 / floor.speed - (float)Epsilon;

    private void SetFirstEntryTimes(double bpm, double crotchet, double pitch)
    {
        scrFloor first = listFloors[0];
        (first.entryTime, first.entryBeat) = (0, -1);
        double time = crotchet * (conductor.adjustedCountdownTicks - 1)
            + scrMisc.GetTimeBetweenAngles(first.entryangle, first.exitangle, first.speed, bpm, !first.isCCW);
        SetEntryTime(listFloors[1], time, beat: 0, pitch);
    }

    private static void SetEntryTime(scrFloor floor, double time, double beat, double pitch)
    {
        floor.entryTime = time;
        floor.entryTimePitchAdj = time / pitch;
        floor.entryBeat = beat;
    }

    private static double CalculateSeconds(scrFloor floor, Turn turn, double beatSeconds)
    {
        double seconds = !turn.IsFull ? turn.Seconds : floor.midSpin ? 0 : 2 * beatSeconds;
        if (floor.holdLength > 0) seconds += 2 * floor.holdLength * beatSeconds;
        seconds += floor.extraBeats * beatSeconds;
        // On tiles with a full turn and a pause or a free-roam field, extraBeats includes one beat of the turn itself.
        if (turn.IsFull && floor.extraBeats > 0) seconds -= beatSeconds;
        return seconds;
    }

    /// <summary>
    /// The angles between which the planet travels. Rings of more than two usually reach the next tile earlier.
    /// </summary>
    private static (double From, double To) GetTurnLimits(scrFloor floor)
    {
        double turnReduction = scrMisc.GetInverseAnglePerBeatMultiplanet(floor.numPlanets);
        double correction = floor.midSpin ? 0 : turnReduction;
        if (floor.prevfloor is { midSpin: true } && floor.numPlanets > 2) correction -= turnReduction + scrMisc.TwoPi;
        if (floor.isCCW) correction = -correction;
        return (floor.entryangle + correction, floor.exitangle + (floor.midSpin ? correction : 0));
    }
}
