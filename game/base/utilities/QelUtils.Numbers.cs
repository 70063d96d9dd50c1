namespace Tessaroon;

public static partial class QelUtils
{
    public static int Clamp(int value, int min, int max) => Math.Min(Math.Max(value, min), max);
    public static int Clamp01(int value) => Clamp(value, 0, 1);

    /// <summary>The rest with the sign of <paramref name="b"/>.</summary>
    public static int FlooredModulo(int a, int b) => a - b * (int)MathF.Floor((float)a / b);

    public static float NormalizedSin(float value) => (MathF.Sin(value) + 1) / 2;
    public static float OutQuad(float t, float d) => 1 - (1 - t / d) * (1 - t / d);

    /// <summary>A number that is on a multiple but for rounding stays there.</summary>
    public static float CeilToNearestMultiple(float n, float multiple)
    {
        float nearest = MathF.Round(n / multiple) * multiple;
        return WithinSmallMargin(nearest, n) ? nearest : MathF.Ceiling(n / multiple) * multiple;
    }

    /// <summary>The remainder that is never negative for a positive size.</summary>
    public static T Mod<T>(T value, T size) where T : INumber<T> => (value % size + size) % size;

    public static bool WithinSmallMargin(float a, float b) => MathF.Abs(a - b) < 0.001f;

    public static bool Approximately(Vector2 a, Vector2 b) => Engine.Numbers.IsNear(a.X, b.X) && Engine.Numbers.IsNear(a.Y, b.Y);

    /// <summary>Whether two rectangles given by centre and size overlap; touching edges do not count.</summary>
    public static bool CheckTouched(Vector2 pos1, Vector2 size1, Vector2 pos2, Vector2 size2)
    {
        Vector2 distance = Vector2.Abs(pos1 - pos2), reach = (size1 + size2) / 2;
        return distance.X < reach.X && distance.Y < reach.Y;
    }
}
