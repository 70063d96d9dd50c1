namespace Tessaroon;

/// <summary>
/// How things of the islands move to the song. All of it follows from the beat alone, so that a start anywhere finds them where a run
/// from the beginning does.
/// </summary>
internal static class Motion
{
    private const double Settled = 0.5;

    /// <summary>From 0 to 1 between two beats, gently at both ends.</summary>
    public static float Share(double beat, double from, double to)
    {
        float share = (float)Math.Clamp((beat - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }

    /// <summary>The beats that have passed; each moves at once and has settled after half a beat.</summary>
    public static float Steps(double beat)
    {
        double whole = Math.Floor(beat), left = 1 - Math.Min(1, (beat - whole) / Settled);
        return (float)(whole + 1 - left * left);
    }

    /// <summary>1 on the beat, at once, and back at 0 half a beat later.</summary>
    public static float Settling(double beat, double everyBeats = 1)
    {
        double left = 1 - Math.Min(1, (beat - everyBeats * Math.Floor(beat / everyBeats)) / Settled);
        return (float)(left * left);
    }

    /// <summary>What leaves a stretch around 0 on one side comes in again on the other.</summary>
    public static float Wrap(float place, float length) => place - length * MathF.Floor(place / length + 0.5f);
}
