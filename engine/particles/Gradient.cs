namespace Tessaroon.Engine;

/// <summary>Colours and opacities along a line from 0 to 1, each with keys of its own. Keys may come in any order.</summary>
public sealed class Gradient
{
    private GradientColorKey[] colorKeys = [new(Color.White, 0), new(Color.White, 1)];
    private GradientAlphaKey[] alphaKeys = [new(1, 0), new(1, 1)];

    public GradientMode Mode { get; set; }
    public IReadOnlyList<GradientColorKey> ColorKeys => colorKeys;
    public IReadOnlyList<GradientAlphaKey> AlphaKeys => alphaKeys;

    public void SetKeys(IEnumerable<GradientColorKey> colors, IEnumerable<GradientAlphaKey> alphas)
    {
        colorKeys = colors.OrderBy(static key => key.Time).ToArray();
        alphaKeys = alphas.OrderBy(static key => key.Time).ToArray();
    }

    public Color Evaluate(float time) => default; // declared only
}
