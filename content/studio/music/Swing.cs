namespace Tessaroon.Studio;

/// <summary>
/// Swing rhythm: a note in the middle of a beat sounds after two thirds of it. Songs are written in straight eighths;
/// <see cref="Song"/> and the path apply the swing.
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
