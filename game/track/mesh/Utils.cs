namespace Tessaroon;

/// <summary>Small helpers of the tile geometry, and one for lists that the editor's export shares.</summary>
public static class Utils
{
    /// <summary>Goes a distance from a point, in a direction counter-clockwise from the right.</summary>
    public static Vector2 Add(Vector2 origin, float angle, float distance) =>
        origin + distance * new Vector2(MathF.Cos(angle), MathF.Sin(angle));

    public static float ToDeg(float angle) => angle * Rotations.RadToDeg;

    /// <summary>The nearest index that the collection has; -1 when it is empty.</summary>
    public static int WithinArray<T>(int value, IReadOnlyCollection<T> collection) =>
        value < 0 ? 0 : Math.Min(value, collection.Count - 1);

    public static int Conn(Vector3 v) => (int)v.Z;

    public static void AddMany<T>(List<T> list, params ReadOnlySpan<T> values) => list.AddRange(values);
}
