namespace Tessaroon;

/// <summary>
/// When the planets reach each tile, and how far they turn on it. Judgement, sounds and effects all go by these
/// numbers, so their precision is part of them: what is written in single precision below decides which turns count as full.
/// </summary>
public sealed partial class scrLevelMaker
{
    private const double Epsilon = 1e-6;

    /// <summary>The highest tempo of any tile.</summary>
    public float highestBPM;

    /// <summary>Times and beats of all tiles; asked after the level's core events stand in them.</summary>
    public void CalculateFloorEntryTimes()
    {
        highestBPM = 0;
        if (listFloors.Count < 2) return;
        double bpm = conductor.bpm, crotchet = conductor.crotchetAtStart, pitch = conductor.song.Pitch;
        scrFloor first = listFloors[0];
        first.entryTime = 0;
        double time = crotchet * (conductor.adjustedCountdownTicks - 1)
            + scrMisc.GetTimeBetweenAngles(first.entryangle, first.exitangle, first.speed, bpm, !first.isCCW);
        SetEntry(listFloors[1], time, pitch);
        for (int i = 1; i < listFloors.Count - 1; i++)
        {
            scrFloor floor = listFloors[i];
            floor.prevfloor = listFloors[i - 1];
            time += SecondsOn(floor, bpm, crotchet);
            SetEntry(listFloors[i + 1], time, pitch);
            highestBPM = MathF.Max(highestBPM, floor.speed * (float)bpm);
        }
        CountBeats();
    }

    /// <summary>Makes the countdown a part of the first tile's turn.</summary>
    public void CalculateFloorAngleLengths()
    {
        scrFloor first = listFloors[0];
        first.entryangle = 1.5 * Math.PI;
        first.angleLength = (conductor.adjustedCountdownTicks - 1) * scrMisc.Pi
            + scrMisc.GetAngleMoved(first.entryangle, first.exitangle, !first.isCCW);
    }

    /// <summary>How far the planet turns on a tile, holds included.</summary>
    public double CalculateSingleFloorAngleLength(scrFloor cf)
    {
        if (cf.seqID > 0) cf.prevfloor = listFloors[cf.seqID - 1];
        (double from, double to) = Sweep(cf);
        double angle = scrMisc.GetAngleMoved(from, to, !cf.isCCW);
        double seconds = scrMisc.GetTimeBetweenAngles(from, to, cf.speed, conductor.bpm, !cf.isCCW);
        if (IsFullTurn(cf, angle, seconds, conductor.crotchetAtStart)) angle = cf.midSpin ? 0 : scrMisc.TwoPi;
        if (cf.holdLength >= 0) angle += 2 * cf.holdLength * scrMisc.Pi;
        return cf.angleLength = angle;
    }

    /// <summary>
    /// By the time, as levels were always timed, and by the angle: at a very slow tempo its rounding takes noticeable time.
    /// Times and angles ask the same question, or a planet would need another time for a tile than the song gives it.
    /// </summary>
    private static bool IsFullTurn(scrFloor floor, double angle, double seconds, double crotchet) =>
        angle is <= Epsilon or >= scrMisc.TwoPi - Epsilon
        || seconds <= Epsilon || seconds >= (float)crotchet * 2 / floor.speed - (float)Epsilon;

    private static void SetEntry(scrFloor floor, double time, double pitch)
    {
        floor.entryTime = time;
        floor.entryTimePitchAdj = time / pitch;
    }

    private static double SecondsOn(scrFloor floor, double bpm, double crotchet)
    {
        (double from, double to) = Sweep(floor);
        double beat = 60 / bpm / floor.speed;
        double seconds = scrMisc.GetTimeBetweenAngles(from, to, floor.speed, bpm, !floor.isCCW);
        bool isFullTurn = IsFullTurn(floor, scrMisc.GetAngleMoved(from, to, !floor.isCCW), seconds, crotchet);
        if (isFullTurn) seconds = floor.midSpin ? 0 : 2 * beat;
        if (floor.holdLength > 0) seconds += 2 * floor.holdLength * beat;
        seconds += floor.extraBeats * beat;
        // The beat that a pause adds for a full turn is the turn itself.
        if (isFullTurn && floor.extraBeats > 0) seconds -= beat;
        return seconds;
    }

    /// <summary>The angles between which the planet travels: a ring of more than two meets its next tile earlier.</summary>
    private static (double From, double To) Sweep(scrFloor floor)
    {
        double less = scrMisc.GetInverseAnglePerBeatMultiplanet(floor.numPlanets);
        double correction = floor.midSpin ? 0 : less;
        if (floor.prevfloor is { midSpin: true } && floor.numPlanets > 2) correction -= less + scrMisc.TwoPi;
        if (floor.isCCW) correction = -correction;
        return (floor.entryangle + correction, floor.exitangle + (floor.midSpin ? correction : 0));
    }

    private void CountBeats()
    {
        listFloors[0].entryBeat = -1;
        if (listFloors.Count < 3) return;
        double beat = 0;
        for (int i = 1; i < listFloors.Count; i++)
        {
            scrFloor floor = listFloors[i];
            floor.entryBeat = beat;
            if (i < listFloors.Count - 1) beat += CalculateSingleFloorAngleLength(floor) / Math.PI + floor.extraBeats;
        }
    }
}
