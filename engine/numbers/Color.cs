/*
 * Stores a colour as four floats, does arithmetic on them, and converts to and from hexadecimal
 * text and HSV. Nothing limits the channels until text is written, so mixing and scaling can leave
 * 0 to 1. Hex relies on TryParseHex, and ToHex on ToByte. Mix uses the operators below, so it
 * treats opacity like the other channels.
 */
using System.Globalization;
using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Red, green, blue and opacity, each 0 to 1 (above 1 for glow).</summary>
public readonly record struct Color(float R, float G, float B, float A = 1)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);

    public Color WithAlpha(float alpha) => this with { A = alpha };

    public Vector4 ToVector4() => new(R, G, B, A);

    /// <summary>
    /// The fraction isn't limited: 0 gives from, 1 gives to, and values outside that range
    /// extrapolate.
    /// </summary>
    public static Color Mix(Color from, Color to, float fraction) => from + (to - from) * fraction;

    /// <summary>Whether the colours are equal except for rounding errors.</summary>
    public bool IsNear(Color other) => (ToVector4() - other.ToVector4()).LengthSquared() < 1e-10f;

    /// <summary>Reads 3, 4, 6 or 8 hexadecimal digits, with or without "#".</summary>
    public static bool TryParseHex(string? text, out Color color)
    {
        color = White;
        // Null becomes an empty span, which the length check rejects; color is then White.
        ReadOnlySpan<char> digits = text.AsSpan().Trim().TrimStart('#');
        bool isShort = digits.Length is 3 or 4;
        if (!isShort && digits.Length is not (6 or 8)) return false;
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint value)) return false;
        int channels = isShort ? digits.Length : digits.Length / 2;
        // Shifts the wanted digits to the low end and masks them. In "F80", green has one channel
        // after it, so 0xF80 >> 4 & 15 is 8, and 8 / 15 is 0.53. A missing fourth channel means
        // opaque.
        float Channel(int index)
        {
            if (index >= channels) return 1;
            int channelsAfter = channels - 1 - index;
            return isShort ? (value >> (4 * channelsAfter) & 15) / 15f : (value >> (8 * channelsAfter) & 255) / 255f;
        }
        color = new Color(Channel(0), Channel(1), Channel(2), Channel(3));
        return true;
    }

    /// <summary>A colour written in code; throws when it is mistyped.</summary>
    public static Color Hex(string digits) =>
        TryParseHex(digits, out Color color) ? color : throw new FormatException($"\"{digits}\" is no colour");

    public string ToHex(bool withAlpha = false)
    {
        string rgb = $"{ToByte(R):X2}{ToByte(G):X2}{ToByte(B):X2}";
        return withAlpha ? rgb + ToByte(A).ToString("X2") : rgb;
    }

    /// <summary>Hue, saturation and brightness, each 0 to 1; the hue wraps.</summary>
    public static Color FromHsv(float hue, float saturation, float value, float alpha = 1)
    {
        float Channel(float offset)
        {
            // For hue 0, k is 5 for red, 3 for green and 1 for blue; red keeps the full value and
            // the others lose value * saturation.
            float k = (offset + hue * 6) % 6;
            if (k < 0) k += 6;
            return value - value * saturation * Math.Clamp(MathF.Min(k, 4 - k), 0, 1);
        }
        return new Color(Channel(5), Channel(3), Channel(1), alpha);
    }

    /// <summary>
    /// Drops opacity. Greys return early with hue 0, which also avoids dividing by zero for black.
    /// </summary>
    public (float Hue, float Saturation, float Value) ToHsv()
    {
        float max = MathF.Max(R, MathF.Max(G, B)), min = MathF.Min(R, MathF.Min(G, B)), range = max - min;
        if (range <= 0) return (0, 0, max);
        float hue = max == R ? (G - B) / range : max == G ? 2 + (B - R) / range : 4 + (R - G) / range;
        // Adding 1 before the remainder wraps negative hues: magenta gives -1 / 6, which becomes
        // 0.83.
        return ((hue / 6 + 1) % 1, range / max, max);
    }

    public static Color operator +(Color a, Color b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);
    public static Color operator -(Color a, Color b) => new(a.R - b.R, a.G - b.G, a.B - b.B, a.A - b.A);
    public static Color operator *(Color a, float k) => new(a.R * k, a.G * k, a.B * k, a.A * k);
    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>
    /// Glow above 1 is cut to 255 here, so it doesn't survive ToHex.
    /// </summary>
    private static int ToByte(float channel) => (int)MathF.Round(Math.Clamp(channel, 0, 1) * 255);
}
