namespace Tessaroon.Engine;

/// <summary>
/// A quantity of a particle: one number, a random pick between two, or a straight line from the first to the second
/// over its life. A plain number converts by itself.
/// </summary>
public readonly record struct MinMaxCurve(float Min, float Max, bool IsRamp = false)
{
    public static implicit operator MinMaxCurve(float constant) => new(constant, constant);

    public static MinMaxCurve Between(float min, float max) => new(min, max);
    public static MinMaxCurve Ramp(float from, float to) => new(from, to, IsRamp: true);

    /// <summary>The largest value it can take.</summary>
    public float Highest => MathF.Max(Min, Max);

    /// <param name="age">Of the particle, 0 to 1.</param>
    /// <param name="pick">Fixed for the particle, 0 to 1; decides what is left to chance.</param>
    public float At(float age, float pick) => Min + (Max - Min) * (IsRamp ? age : pick);
}
