namespace Tessaroon.Engine;

/// <summary>
/// A value of a particle or its system: a constant, a random value between two numbers, or a linear change from the first to the
/// second over time. Plain numbers are converted implicitly.
/// </summary>
public readonly record struct MinMaxCurve(float Min, float Max, bool IsRamp = false)
{
    public static implicit operator MinMaxCurve(float constant) => new(constant, constant);

    public static MinMaxCurve Between(float min, float max) => new(min, max);
    public static MinMaxCurve Ramp(float from, float to) => new(from, to, IsRamp: true);

    /// <summary>The largest value it can take.</summary>
    public float Highest => MathF.Max(Min, Max);

    /// <param name="progress">Progress of the particle's life, or of the system's round, 0 to 1.</param>
    /// <param name="random">
    /// A random number, 0 to 1, usually the particle's own. It selects the value, unless that changes over time.
    /// </param>
    public float Evaluate(float progress, float random) => Min + (Max - Min) * (IsRamp ? progress : random);
}
