namespace Tessaroon;

/// <summary>A colour gradient as level files hold it.</summary>
public struct SerializedGradient
{
    public record struct AlphaKey(float time, float alpha)
    {
        public readonly GradientAlphaKey ToGradientKey() => new(alpha, time);
    }

    public record struct ColorKey(float time, string color)
    {
        public readonly GradientColorKey ToGradientKey() => new(QelUtils.HexToColor(color), time);
    }

    public GradientMode mode;
    public List<AlphaKey>? alphaKeys;
    public List<ColorKey>? colorKeys;

    public readonly Gradient ToGradient() => new(); // declared only

    public static SerializedGradient FromGradient(Gradient gradient) => default; // declared only
}
