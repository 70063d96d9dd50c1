namespace Tessaroon;

/// <summary>Small helpers for the tile geometry.</summary>
public static class Utils
{
    /// <summary>The point at a distance from another one, in a direction counter-clockwise from the right.</summary>
    public static Vector2 Add(Vector2 origin, float angle, float distance) =>
        origin + distance * new Vector2(MathF.Cos(angle), MathF.Sin(angle));

    public static float ToDeg(float angle) => angle * Rotations.RadToDeg;

    /// <summary>Clamps an index to a collection that isn't empty.</summary>
    public static int WithinArray<T>(int value, IReadOnlyCollection<T> collection) =>
        value < 0 ? 0 : Math.Min(value, collection.Count - 1);

    public static int Conn(Vector3 v) => (int)v.Z;

    public static void AddMany<T>(List<T> list, params ReadOnlySpan<T> values) => list.AddRange(values);
}
