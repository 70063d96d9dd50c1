using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Calculations that must be the same everywhere in the game.</summary>
public static class Numbers
{
    /// <summary>Whether two numbers of any magnitude are equal except for rounding errors.</summary>
    public static bool IsNear(float a, float b) =>
        MathF.Abs(b - a) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);

    public static bool IsNear(Vector2 a, Vector2 b) => (a - b).LengthSquared() < 1e-10f;
    public static bool IsNear(Vector3 a, Vector3 b) => (a - b).LengthSquared() < 1e-10f;

    /// <summary>If the limits are in the wrong order, the result is always the given maximum.</summary>
    public static float Clamp(float value, float min, float max) =>
        value < min ? (min > max ? max : min) : value > max ? max : value;
    public static int Clamp(int value, int min, int max) => value < min ? (min > max ? max : min) : value > max ? max : value;
    public static float Clamp01(float value) => Clamp(value, 0, 1);

    /// <summary>Converts a factor per frame at 60 frames a second to a frame of any length.</summary>
    public static float FactorFrom60Fps(float factor, float deltaSeconds) => MathF.Pow(factor, 60 * deltaSeconds);
    public static float StepFrom60Fps(float step, float deltaSeconds) => step * 60 * deltaSeconds;
}
