namespace Tessaroon.Studio;

/// <summary>
/// The planets' pace for a note's length, for <see cref="Verse.Pace"/> and <see cref="Road.Follow"/>. A quicker or slower note is another
/// angle, so this is what decides which notes run straight on and which make the corners.
/// </summary>
public static class Gait
{
    /// <summary>Halves of a beat run straight on, and so does a beat and a half; quarters make the corners.</summary>
    public static double Hare(double beats) => beats is <= 0.5 or 1.5 ? 2 : 1;
    /// <summary>Everything at double pace.</summary>
    public static double Rush(double beats) => 2;
    /// <summary>Plain beats make the corners, as half a beat does elsewhere.</summary>
    public static double Snail(double beats) => beats > 2 ? 1 : 0.5;
    /// <summary>Two thirds of a beat are a straight line, and what is even makes the corners.</summary>
    public static double Swing(double beats) => 1.5;
    /// <summary>The usual pace; only a quarter or a third of a beat, which would turn back under the planets, goes twice as fast.</summary>
    public static double Plain(double beats) => beats < 0.4 ? 2 : 1;
    /// <summary>The usual pace; what would turn back or lead back, as a quarter and two beats do, is a straight line.</summary>
    public static double Straight(double beats) => beats == 2 ? 0.5 : Plain(beats);
}
