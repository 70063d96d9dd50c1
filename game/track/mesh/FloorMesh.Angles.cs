namespace Tessaroon;

/// <summary>Angles and numbers of the tile geometry: radians, counter-clockwise from the right, in single precision.</summary>
public partial class FloorMesh
{
    private const float leftTurn = MathF.PI / 2;
    private const float rightTurn = -MathF.PI / 2;
    private const float angle180 = MathF.PI;
    private const float angle360 = 2 * MathF.PI;
    /// <summary>Angles that differ by less than this count as equal.</summary>
    private const float angleEpsilon = 1e-4f;

    private static float ModAngle360(float a) => QelUtils.Mod(a, angle360);

    private static float SmallestAngleBetweenTwoAngles(float a, float b) => MathF.Min(ModAngle360(b - a), ModAngle360(a - b));

    public static bool AnglesAreEqual(float a, float b) => MathF.Abs(a - b) < angleEpsilon;

    /// <summary>Maps a direction to a number from 0 (right) to 1 (left); directions above and below give the same.</summary>
    public static float Atan2ToAngle(float y, float x)
    {
        float angle = MathF.Atan2(y, x);
        if (angle <= 0) angle += angle360;
        return 1 - MathF.Abs(2 * angle / angle360 - 1);
    }

    public static List<T> MakeListByRepeatingMember<T>(T member, int count) => Enumerable.Repeat(member, count).ToList();
}
