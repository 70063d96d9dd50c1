namespace Tessaroon.Studio;

/// <summary>
/// Speeds of the planets for a note's length, for <see cref="Verse.Pace"/> and <see cref="Road.AddTune"/>. At another speed, the
/// same note leads to another angle, so the gait determines which notes run straight on and which make corners.
/// </summary>
public static class Gait
{
    /// <summary>Notes of half a beat and of one and a half run straight on, and quarters make corners.</summary>
    public static double Hare(double beats) => beats is <= 0.5 or 1.5 ? 2 : 1;
    /// <summary>Double speed for all notes.</summary>
    public static double Rush(double beats) => 2;
    /// <summary>Notes of one beat make corners, as half a beat does at the usual speed.</summary>
    public static double Snail(double beats) => beats > 2 ? 1 : 0.5;
    /// <summary>Notes of two thirds of a beat run straight on, and notes of one beat make corners.</summary>
    public static double Swing(double beats) => 1.5;
    /// <summary>
    /// The usual speed. For quarters and thirds of a beat it is doubled, because the path would otherwise turn back sharply.
    /// </summary>
    public static double Plain(double beats) => beats < 0.4 ? 2 : 1;
    /// <summary>Like <see cref="Plain"/>, but notes of two beats, which would lead back, run straight on.</summary>
    public static double Straight(double beats) => beats == 2 ? 0.5 : Plain(beats);
}
