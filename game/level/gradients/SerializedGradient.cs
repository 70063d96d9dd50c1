/*
 * Converts gradients between the form in level files, with hexadecimal colours, and the Gradient
 * type. ToGradient converts the keys one by one through their ToGradientKey methods, and
 * FromGradient does the reverse.
 */
namespace Tessaroon;

/// <summary>
/// A colour gradient as stored in level files. Keys stay as written; their times are clamped when they are used.
/// </summary>
public struct SerializedGradient
{
    public record struct AlphaKey(float time, float alpha)
    {
        /// <summary>
        /// The order is swapped: the stored key has its time first, the gradient key takes it
        /// second.
        /// </summary>
        public readonly GradientAlphaKey ToGradientKey() => new(alpha, time);
    }

    public record struct ColorKey(float time, string? color)
    {
        public readonly GradientColorKey ToGradientKey() => new(QelUtils.HexToColor(color), time);
    }

    public GradientMode mode;
    public List<AlphaKey>? alphaKeys;
    public List<ColorKey>? colorKeys;

    public readonly Gradient ToGradient()
    {
        var gradient = new Gradient { Mode = mode };
        // A missing list is passed on as an empty one, as happens for a default struct.
        gradient.SetKeys(
            (colorKeys ?? []).Select(static key => key.ToGradientKey()),
            (alphaKeys ?? []).Select(static key => key.ToGradientKey()));
        return gradient;
    }

    public static SerializedGradient FromGradient(Gradient gradient) => new()
    {
        mode = gradient.Mode,
        alphaKeys = gradient.AlphaKeys.Select(static key => new AlphaKey(key.Time, key.Alpha)).ToList(),
        colorKeys = gradient.ColorKeys.Select(static key => new ColorKey(key.Time, QelUtils.ToHex(key.Color))).ToList(),
    };
}
