namespace Tessaroon;

/// <summary>
/// The part of the path that has to be visible on each beat, as a band that moves and tilts slowly. <see cref="Mirrors"/> are
/// placed around it, so that they don't cover the next tiles, except near the path's highest point.
/// </summary>
internal sealed class RoadBand
{
    /// <summary>How many beats of the path have to be visible ahead of the planets, and behind them.</summary>
    private const int Ahead = 7, Back = 2;
    /// <summary>How many beats before and after each one are averaged, to smooth the band's position, slope and height.</summary>
    private const int CalmWay = 6, CalmSlope = 10, CalmHeight = 3;
    /// <summary>
    /// In units of the world: room around the tiles for the planets, and above it for the judgement of a press.
    /// </summary>
    private const float Room = 1, WordRoom = 1.1f;
    private const float SteepestDeg = 34;

    private readonly Vector2[] middles;
    private readonly float[] slopesDeg, above, below;

    /// <param name="places">Position of the path on each beat.</param>
    /// <param name="roofDeg">How steeply the mirrors above the path fall to both sides.</param>
    public RoadBand(Vector2[] places, float roofDeg)
    {
        int[] beats = [.. Enumerable.Range(0, places.Length)];
        float roof = MathF.Tan(roofDeg * Rotations.DegToRad);
        float[] x = Calmed([.. places.Select(static place => place.X)], CalmWay), y = Calmed([.. places.Select(static place => place.Y)], CalmWay);
        middles = [.. beats.Select(beat => new Vector2(x[beat], y[beat]))];
        slopesDeg = Calmed([.. beats.Select(beat => SlopeDeg(Near(middles, beat + Ahead) - Near(middles, beat - Ahead)))], CalmSlope);
        above = Calmed(Highest(beat => Seen(beat).Max(way => way.Y + MathF.Abs(way.X) * roof) + WordRoom), CalmHeight);
        below = Calmed(Highest(beat => Seen(beat).Max(static way => -way.Y)), CalmHeight);

        // For each beat, take the greatest height that any neighbouring beat needs, so that the average of these heights isn't
        // too low for any of them.
        float[] Highest(Func<int, float> reach)
        {
            float[] single = [.. beats.Select(beat => reach(beat) + Room)];
            return [.. beats.Select(beat => Around(beat, CalmHeight, CalmHeight).Max(at => Near(single, at)))];
        }

        IEnumerable<Vector2> Seen(int beat) =>
            Around(beat, Back, Ahead).Select(at => Rotated(Near(places, at) - middles[beat], -slopesDeg[beat]));
    }

    /// <summary>
    /// The middle and slope of the band on a beat, and how much room it needs above and below its middle, perpendicular to the
    /// slope, in units of the world.
    /// </summary>
    public (Vector2 Middle, float SlopeDeg, float Above, float Below) At(double beat)
    {
        double inside = Math.Clamp(beat, 0, middles.Length - 1.001);
        int before = (int)inside;
        float share = (float)(inside - before);
        return (Vector2.Lerp(middles[before], middles[before + 1], share), Between(slopesDeg), Between(above), Between(below));

        float Between(float[] values) => values[before] + (values[before + 1] - values[before]) * share;
    }

    private static float SlopeDeg(Vector2 way) => Math.Clamp(MathF.Atan2(way.Y, way.X) * Rotations.RadToDeg, -SteepestDeg, SteepestDeg);

    private static Vector2 Rotated(Vector2 way, float deg)
    {
        (float sin, float cos) = MathF.SinCos(deg * Rotations.DegToRad);
        return new Vector2(way.X * cos - way.Y * sin, way.X * sin + way.Y * cos);
    }

    private static IEnumerable<int> Around(int beat, int before, int after) => Enumerable.Range(beat - before, before + after + 1);

    /// <summary>The value on a beat. Beats before the path have its first value, beats after it the last one.</summary>
    private static T Near<T>(T[] values, int beat) => values[Math.Clamp(beat, 0, values.Length - 1)];

    private static float[] Calmed(float[] values, int beats) =>
        [.. values.Select((_, beat) => Around(beat, beats, beats).Average(at => Near(values, at)))];
}
