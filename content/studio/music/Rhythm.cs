namespace Tessaroon.Studio;

/// <summary>
/// Rhythms of drums and steps are strings with a character for each step, see <see cref="Song.Beat"/> and
/// <see cref="Harmony.StepsAlong"/>.
/// </summary>
public static class Rhythm
{
    public static string Times(this string steps, int times) => string.Concat(Enumerable.Repeat(steps, times));
}
