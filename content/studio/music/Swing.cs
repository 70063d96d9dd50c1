namespace Tessaroon.Studio;

/// <summary>
/// A lazy walk: what is written in the middle of a beat sounds two thirds after its first stroke. Songs are written straight, and
/// <see cref="Song"/> and road swing.
/// </summary>
public static class Swing
{
    private const double Written = 0.5, Sounding = 2 / 3.0;

    public static double At(double beat)
    {
        double whole = Math.Floor(beat + 1e-6), within = Math.Max(0, beat - whole);
        return whole + (within <= Written ? within * Sounding / Written : 1 - (1 - within) * (1 - Sounding) / (1 - Written));
    }
}
