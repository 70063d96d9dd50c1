namespace Tessaroon.Engine;

/// <summary>What a <see cref="MinMaxGradient"/> picks its colours from. Level files name these values.</summary>
public enum MinMaxGradientMode
{
    Color,
    Gradient,
    TwoColors,
    TwoGradients,
    RandomColor,
}
