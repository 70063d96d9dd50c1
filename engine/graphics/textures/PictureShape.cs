namespace Tessaroon.Engine;

/// <summary>Where somebody sees a picture, one bit a pixel: what is left of it here once the device alone has its colours.</summary>
internal sealed class PictureShape
{
    /// <summary>As faint as a soft shadow's rim: nobody would aim at it.</summary>
    private const byte LeastOpacity = 26;

    private readonly uint[] bits;

    public PictureShape(byte[] pixels, bool isMask)
    {
        int count = isMask ? pixels.Length : pixels.Length / 4;
        bits = new uint[(count + 31) / 32];
        for (int i = 0; i < count; i++)
            if (IsSeen(pixels, isMask, i)) bits[i >> 5] |= 1u << i;
    }

    public bool this[int pixel] => (bits[pixel >> 5] >> pixel & 1) != 0;

    public static bool IsSeen(byte[] pixels, bool isMask, int pixel) => pixels[isMask ? pixel : 4 * pixel + 3] >= LeastOpacity;
}
