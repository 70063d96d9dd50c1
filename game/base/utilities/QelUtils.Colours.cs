namespace Tessaroon;

/// <summary>Small helpers that every part of the game calls; none keeps state.</summary>
public static partial class QelUtils
{
    /// <summary>Eleven that go together.</summary>
    private static readonly Color[] cycle = Array.ConvertAll(
    [
        0xFFC65B4A, 0xFFC67F4A, 0xFF4AC6A7, 0xFF4AA2C6, 0xFF4A79C6, 0xFF4A4AC6, 0xFF734AC6, 0xFF964AC6, 0xFFB64AC6, 0xFFC64AA4, 0xFFC64A7F,
    ], QelExtensions.ARGBToColor);

    /// <summary>Another one of them by chance.</summary>
    public static Color CycleColor(Color color) => Chance.Of([.. cycle.Where(other => !other.IsNear(color))]);

    /// <summary>Reads RRGGBB or RRGGBBAA without "#", as level files have it; anything else gives opaque black.</summary>
    public static bool TryHexToColor(string? text, out Color color)
    {
        color = Color.Black;
        if (text == null || text.Length < 6) return false;
        byte alpha = 255;
        if (!TryByte(text, 0, out byte red) || !TryByte(text, 2, out byte green) || !TryByte(text, 4, out byte blue))
            return false;
        if (text.Length >= 8 && !TryByte(text, 6, out alpha)) return false;
        color = new Color(red / 255f, green / 255f, blue / 255f, alpha / 255f);
        return true;
    }

    public static Color HexToColor(string? text)
    {
        TryHexToColor(text, out Color color);
        return color;
    }

    public static string ToHex(this Color color, bool useAlpha = false, bool hash = false) =>
        (hash ? "#" : "") + $"{ToByte(color.R):X2}{ToByte(color.G):X2}{ToByte(color.B):X2}"
        + (useAlpha ? $"{ToByte(color.A):X2}" : "");

    /// <summary>Cuts the fraction off: stored colours rely on it.</summary>
    public static byte ToByte(float channel) => (byte)(Math.Clamp(channel, 0, 1) * 255);

    /// <summary>In degrees, of the colour as 8 bits a channel hold it.</summary>
    public static float GetHue(Color color)
    {
        float r = MathF.Round(color.R * 255), g = MathF.Round(color.G * 255), b = MathF.Round(color.B * 255);
        float max = Math.Max(r, Math.Max(g, b)), range = max - Math.Min(r, Math.Min(g, b));
        if (range == 0) return 0;
        float sixth = max == r ? (g - b) / range : max == g ? 2 + (b - r) / range : 4 + (r - g) / range;
        return sixth < 0 ? 60 * sixth + 360 : 60 * sixth;
    }

    private static bool TryByte(string text, int at, out byte value) =>
        byte.TryParse(text.AsSpan(at, 2), System.Globalization.NumberStyles.HexNumber, null, out value);
}
