namespace Tessaroon;

public partial class FloorMesh
{
    private const float angle5 = 5 * MathF.PI / 180;
    private const float angle30 = MathF.PI / 6;
    private const float angle45 = MathF.PI / 4;
    private const float angle90 = MathF.PI / 2;
    private const float angle120 = 2 * MathF.PI / 3;

    /// <summary>
    /// The radius of the outer corner as a share of the half width: sharp turns are round like a hairpin, wide ones have a plain
    /// corner. It changes without jumps, so tiles that differ by a degree look alike.
    /// </summary>
    private static float RoundnessOf(float shortAngle)
    {
        float fraction = shortAngle switch
        {
            < angle5 => 1,
            < angle30 => Mix(1, 0.83f, MathF.Sqrt((shortAngle - angle5) / (angle30 - angle5))),
            < angle45 => Mix(0.83f, 0.77f, (shortAngle - angle30) / (angle45 - angle30)),
            < angle90 => Mix(0.77f, 0.15f, MathF.Pow((shortAngle - angle45) / (angle90 - angle45), 0.7f)),
            < angle120 => Mix(0.15f, 0, MathF.Sqrt((shortAngle - angle90) / (angle120 - angle90))),
            _ => 0,
        };
        return fraction < 0.001f ? 0 : fraction;
    }

    private static float Mix(float from, float to, float fraction) => from + (to - from) * Numbers.Clamp01(fraction);
}
