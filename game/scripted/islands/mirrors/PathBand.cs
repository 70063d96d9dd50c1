namespace Tessaroon;

/// <summary>
/// The part of the path that has to be visible on each beat, as a band that moves and tilts slowly. <see cref="Mirrors"/> are
/// placed around it, so that they don't cover the next tiles, except near the path's highest point.
/// </summary>
internal sealed class PathBand
{
    /// <summary>How many beats of the path have to be visible ahead of the planets, and behind them.</summary>
    private const int BeatsAhead = 7, BeatsBehind = 2;
    /// <summary>How many beats before and after each one are averaged, to smooth the band's position, slope and height.</summary>
    private const int PositionSmoothingBeats = 6, SlopeSmoothingBeats = 10, HeightSmoothingBeats = 3;
    /// <summary>
    /// In units of the world: room around the tiles for the planets, and above it for the judgement of a press.
    /// </summary>
    private const float PlanetMargin = 1, JudgementMargin = 1.1f;
    private const float MaxSlopeDeg = 34;

    private readonly Vector2[] centres;
    private readonly float[] slopesDeg, heightsAbove, heightsBelow;

    /// <param name="positions">Position of the path on each beat.</param>
    /// <param name="mirrorSlopeDeg">How steeply the mirrors above the path fall to both sides.</param>
    public PathBand(Vector2[] positions, float mirrorSlopeDeg)
    {
        int[] beats = [.. Enumerable.Range(0, positions.Length)];
        float mirrorSlope = MathF.Tan(mirrorSlopeDeg * Rotations.DegToRad);
        float[] x = Smooth([.. positions.Select(static position => position.X)], PositionSmoothingBeats),
            y = Smooth([.. positions.Select(static position => position.Y)], PositionSmoothingBeats);
        centres = [.. beats.Select(beat => new Vector2(x[beat], y[beat]))];
        slopesDeg = Smooth([.. beats.Select(beat => SlopeDeg(ValueAt(centres, beat + BeatsAhead) - ValueAt(centres, beat - BeatsAhead)))],
            SlopeSmoothingBeats);
        heightsAbove = Smooth(MaxNearby(beat => VisibleOffsets(beat).Max(offset => offset.Y + MathF.Abs(offset.X) * mirrorSlope) + JudgementMargin),
            HeightSmoothingBeats);
        heightsBelow = Smooth(MaxNearby(beat => VisibleOffsets(beat).Max(static offset => -offset.Y)), HeightSmoothingBeats);

        // For each beat, take the greatest height that any neighbouring beat needs, so that the average of these heights isn't
        // too low for any of them.
        float[] MaxNearby(Func<int, float> getHeight)
        {
            float[] single = [.. beats.Select(beat => getHeight(beat) + PlanetMargin)];
            return [.. beats.Select(beat => BeatsAround(beat, HeightSmoothingBeats, HeightSmoothingBeats)
                .Max(neighbour => ValueAt(single, neighbour)))];
        }

        IEnumerable<Vector2> VisibleOffsets(int beat) =>
            BeatsAround(beat, BeatsBehind, BeatsAhead).Select(neighbour => Rotated(ValueAt(positions, neighbour) - centres[beat], -slopesDeg[beat]));
    }

    /// <summary>
    /// The middle and slope of the band on a beat, and how much room it needs above and below its middle, perpendicular to the
    /// slope, in units of the world.
    /// </summary>
    public (Vector2 Centre, float SlopeDeg, float Above, float Below) At(double beat)
    {
        double clampedBeat = Math.Clamp(beat, 0, centres.Length - 1.001);
        int index = (int)clampedBeat;
        float fraction = (float)(clampedBeat - index);
        return (Vector2.Lerp(centres[index], centres[index + 1], fraction), Interpolate(slopesDeg), Interpolate(heightsAbove),
            Interpolate(heightsBelow));

        float Interpolate(float[] values) => values[index] + (values[index + 1] - values[index]) * fraction;
    }

    private static float SlopeDeg(Vector2 offset) => Math.Clamp(MathF.Atan2(offset.Y, offset.X) * Rotations.RadToDeg, -MaxSlopeDeg, MaxSlopeDeg);

    private static Vector2 Rotated(Vector2 offset, float deg)
    {
        (float sin, float cos) = MathF.SinCos(deg * Rotations.DegToRad);
        return new Vector2(offset.X * cos - offset.Y * sin, offset.X * sin + offset.Y * cos);
    }

    private static IEnumerable<int> BeatsAround(int beat, int before, int after) => Enumerable.Range(beat - before, before + after + 1);

    /// <summary>The value on a beat. Beats before the path have its first value, beats after it the last one.</summary>
    private static T ValueAt<T>(T[] values, int beat) => values[Math.Clamp(beat, 0, values.Length - 1)];

    private static float[] Smooth(float[] values, int beats) =>
        [.. values.Select((_, beat) => BeatsAround(beat, beats, beats).Average(neighbour => ValueAt(values, neighbour)))];
}
