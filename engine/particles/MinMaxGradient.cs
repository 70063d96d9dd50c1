namespace Tessaroon.Engine;

/// <summary>
/// Where particles take their colours from: one colour, a gradient, a random mix of two colours or gradients, or a random colour
/// of one gradient.
/// </summary>
public readonly record struct MinMaxGradient(
    MinMaxGradientMode Mode, Color ColorMin, Color ColorMax, Gradient? GradientMin = null, Gradient? GradientMax = null)
{
    public MinMaxGradient(Color color) : this(MinMaxGradientMode.Color, color, color) { }
    public MinMaxGradient(Color min, Color max) : this(MinMaxGradientMode.TwoColors, min, max) { }
    public MinMaxGradient(Gradient gradient) : this(MinMaxGradientMode.Gradient, Color.White, Color.White, gradient, gradient) { }
    public MinMaxGradient(Gradient min, Gradient max)
        : this(MinMaxGradientMode.TwoGradients, Color.White, Color.White, min, max) { }

    public static implicit operator MinMaxGradient(Color color) => new(color);

    public Color Color => ColorMax;
    public Gradient? Gradient => GradientMax;

    /// <summary>The colour at a time from 0 to 1.</summary>
    /// <param name="random">The particle's own random number, 0 to 1, for modes with random colours.</param>
    public Color Evaluate(float time, float random) => Mode switch
    {
        MinMaxGradientMode.Gradient => GradientMax!.Evaluate(time),
        MinMaxGradientMode.TwoColors => Color.Mix(ColorMin, ColorMax, random),
        MinMaxGradientMode.TwoGradients => Color.Mix(GradientMin!.Evaluate(time), GradientMax!.Evaluate(time), random),
        MinMaxGradientMode.RandomColor => GradientMax!.Evaluate(random),
        _ => ColorMax,
    };
}
