namespace Tessaroon;

/// <summary>
/// Curves for things that move with the song. They keep no state, so a start in the middle shows the same positions as a run from
/// the beginning.
/// </summary>
internal static class Motion
{
    private const double MoveBeats = 0.5;

    /// <summary>Rises from 0 to 1 between two beats, with a gentle start and end.</summary>
    public static float SmoothStep(double beat, double from, double to)
    {
        float progress = (float)Math.Clamp((beat - from) / (to - from), 0, 1);
        return progress * progress * (3 - 2 * progress);
    }

    /// <summary>Rises by 1 on each beat: quickly at first, and complete after half a beat.</summary>
    public static float EasedSteps(double beat)
    {
        double wholeBeats = Math.Floor(beat), remaining = 1 - Math.Min(1, (beat - wholeBeats) / MoveBeats);
        return (float)(wholeBeats + 1 - remaining * remaining);
    }

    /// <summary>Jumps to 1 on the beat and is back at 0 half a beat later.</summary>
    public static float Pulse(double beat, double everyBeats = 1)
    {
        double remaining = 1 - Math.Min(1, (beat - everyBeats * Math.Floor(beat / everyBeats)) / MoveBeats);
        return (float)(remaining * remaining);
    }

    /// <summary>Wraps a position into a range around 0: what leaves it on one side comes back in on the other.</summary>
    public static float Wrap(float position, float length) => position - length * MathF.Floor(position / length + 0.5f);
}
