namespace Tessaroon.Engine;

/// <summary>
/// Which pixels of a picture are visible, one bit each. This stays in memory when only the device has the colours.
/// </summary>
internal sealed class VisiblePixels
{
    /// <summary>Minimum opacity of a visible pixel. Nobody would aim at fainter ones, such as the rim of a soft shadow.</summary>
    private const byte MinOpacity = 26;

    private readonly uint[] bits;

    public VisiblePixels(byte[] pixels, bool isMask)
    {
        int count = isMask ? pixels.Length : pixels.Length / 4;
        bits = new uint[(count + 31) / 32];
        for (int i = 0; i < count; i++)
            if (IsVisible(pixels, isMask, i)) bits[i >> 5] |= 1u << i;
    }

    public bool this[int pixel] => (bits[pixel >> 5] >> pixel & 1) != 0;

    public static bool IsVisible(byte[] pixels, bool isMask, int pixel) => pixels[isMask ? pixel : 4 * pixel + 3] >= MinOpacity;
}
