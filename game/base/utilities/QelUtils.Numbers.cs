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

    /// <summary>What takes the place of a value that was left empty.</summary>
    public static float SetIfNaN(float f, float value) => float.IsNaN(f) ? value : f;
    public static Vector2 SetIfNaN(Vector2 f, Vector2 value) => new(SetIfNaN(f.X, value.X), SetIfNaN(f.Y, value.Y));

    /// <summary>How much higher a sound is that plays so many times as fast, and the other way round.</summary>
    public static float PitchPercentToSemitones(float ratio) => 12 * MathF.Log2(ratio);
    public static float PitchSemitonestoPercent(float semitones) => MathF.Pow(2, semitones / 12);

    public static bool WithinSmallMargin(float a, float b) => MathF.Abs(a - b) < 0.001f;

    public static bool Approximately(Vector2 a, Vector2 b) => Engine.Numbers.IsNear(a.X, b.X) && Engine.Numbers.IsNear(a.Y, b.Y);
    public static bool ApproximatelyXY(Vector3 a, Vector3 b) => Approximately(a.xy(), b.xy());

    /// <summary>Whether two rectangles given by centre and size overlap; touching edges do not count.</summary>
    public static bool CheckTouched(Vector2 pos1, Vector2 size1, Vector2 pos2, Vector2 size2)
    {
        Vector2 distance = Vector2.Abs(pos1 - pos2), reach = (size1 + size2) / 2;
        return distance.X < reach.X && distance.Y < reach.Y;
    }
}
