namespace Tessaroon.Studio;

/// <summary>
/// Swing rhythm: a note in the middle of a beat sounds after two thirds of it. Songs are written in straight eighths;
/// <see cref="Song"/> and the path apply the swing.
/// </summary>
public static class Swing
{
    private const double WrittenFraction = 0.5, SoundingFraction = 2 / 3.0;

    public static double At(double beat)
    {
        double whole = Math.Floor(beat + 1e-6), within = Math.Max(0, beat - whole);
        return whole + (within <= WrittenFraction ? within * SoundingFraction / WrittenFraction
            : 1 - (1 - within) * (1 - SoundingFraction) / (1 - WrittenFraction));
    }
}
