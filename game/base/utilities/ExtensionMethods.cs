namespace Tessaroon;

/// <summary>Helpers for vectors, angles, colours and texts.</summary>
public static class ExtensionMethods
{
    public static Color WithAlpha(this Color color, float alpha) => color with { A = alpha };
    public static Vector2 xy(this Vector3 vector) => new(vector.X, vector.Y);
    public static Vector3 WithX(this Vector3 vector, float x) => vector with { X = x };
    public static Vector3 WithY(this Vector3 vector, float y) => vector with { Y = y };
    public static Vector3 WithZ(this Vector3 vector, float z) => vector with { Z = z };
    public static Vector3 WithZ(this Vector2 vector, float z) => new(vector, z);

    public static Vector2 Abs(this Vector2 vector) => Vector2.Abs(vector);
    /// <summary>The sign of each component, which is 1 for 0 too.</summary>
    public static Vector2 Sign(this Vector2 vector) => new(Sign(vector.X), Sign(vector.Y));
    public static Vector3 Sign(this Vector3 vector) => new(Sign(vector.X), Sign(vector.Y), Sign(vector.Z));

    /// <summary>The vector's direction in degrees from 0 up to 360, counterclockwise from the right.</summary>
    public static float FindAngleAtan2(this Vector2 vector)
    {
        float deg = MathF.Atan2(vector.Y, vector.X) * Rotations.RadToDeg;
        return deg < 0 ? deg + 360 : deg;
    }

    /// <summary>Rotates the vector counterclockwise around the origin.</summary>
    public static Vector2 RotateDeg(this Vector2 vector, float angleDeg) => vector.GetRotatedVector(angleDeg * Rotations.DegToRad);

    /// <summary>Rotates the vector counterclockwise around the origin, by an angle in radians.</summary>
    public static Vector2 GetRotatedVector(this Vector2 vector, float angle)
    {
        (float sin, float cos) = MathF.SinCos(angle);
        return new Vector2(cos * vector.X - sin * vector.Y, sin * vector.X + cos * vector.Y);
    }

    public static Vector2 RotateAroundPoint(this Vector2 point, Vector2 pivot, float angle) =>
        pivot + (point - pivot).GetRotatedVector(angle);

    /// <summary>
    /// The point nearest to <paramref name="point"/> on a line through the origin; the origin if the line has no direction.
    /// </summary>
    public static Vector3 NearestPointOnAxis(this Vector3 axisDirection, Vector3 point, bool isNormalized = false)
    {
        if (!isNormalized) axisDirection = axisDirection.Length() > 1e-5f ? Vector3.Normalize(axisDirection) : Vector3.Zero;
        return axisDirection * Vector3.Dot(point, axisDirection);
    }

    public static Vector3 NearestPointOnLine(this Vector3 lineDirection, Vector3 point, Vector3 pointOnLine, bool isNormalized = false) =>
        pointOnLine + lineDirection.NearestPointOnAxis(point - pointOnLine, isNormalized);

    /// <summary>Width divided by height.</summary>
    public static float GetRatio(this Vector2 size) => size.X / size.Y;

    public static int CountBits(this int bits) => BitOperations.PopCount((uint)bits);
    public static int CountBits<T>(this T flags) where T : struct, Enum => Convert.ToInt32(flags).CountBits();

    public static void CopyToClipboard(this string text) => Clipboard.Text = text;

    public static string? Truncate(this string? text, int maxLength) =>
        text == null || text.Length <= maxLength ? text : text[..maxLength];

    /// <summary>Sorts both lists by ascending keys. Items with equal keys keep their order.</summary>
    public static void BubbleSort<T>(this List<T> list, List<int> keys) => Sort(list, keys, static (next, key) => next < key);
    public static void InverseBubbleSort<T>(this List<T> list, List<int> keys) =>
        Sort(list, keys, static (next, key) => next > key);

    private static void Sort<T>(List<T> list, List<int> keys, Func<int, int, bool> belongsBefore)
    {
        for (int i = 1; i < list.Count; i++)
        {
            for (int j = i; j > 0 && belongsBefore(keys[j], keys[j - 1]); j--)
            {
                (keys[j], keys[j - 1]) = (keys[j - 1], keys[j]);
                (list[j], list[j - 1]) = (list[j - 1], list[j]);
            }
        }
    }

    private static float Sign(float value) => value >= 0 ? 1 : -1;
}
