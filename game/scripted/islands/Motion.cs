namespace Tessaroon;

/// <summary>
/// Curves for things that move with the song. They keep no state, so a start in the middle shows the same positions as a run from
/// the beginning.
/// </summary>
internal static class Motion
{
    private const double Settled = 0.5;

    /// <summary>Rises from 0 to 1 between two beats, with a gentle start and end.</summary>
    public static float Share(double beat, double from, double to)
    {
        float share = (float)Math.Clamp((beat - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }

    /// <summary>Rises by 1 on each beat: quickly at first, and complete after half a beat.</summary>
    public static float Steps(double beat)
    {
        double whole = Math.Floor(beat), left = 1 - Math.Min(1, (beat - whole) / Settled);
        return (float)(whole + 1 - left * left);
    }

    /// <summary>Jumps to 1 on the beat and is back at 0 half a beat later.</summary>
    public static float Settling(double beat, double everyBeats = 1)
    {
        double left = 1 - Math.Min(1, (beat - everyBeats * Math.Floor(beat / everyBeats)) / Settled);
        return (float)(left * left);
    }

    /// <summary>Wraps a position into a range around 0: what leaves it on one side comes back in on the other.</summary>
    public static float Wrap(float place, float length) => place - length * MathF.Floor(place / length + 0.5f);
}
