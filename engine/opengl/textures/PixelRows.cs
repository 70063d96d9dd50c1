namespace Tessaroon.Engine.OpenGL;

/// <summary>Prepares pixels for the upload. Works on two channels of a pixel at a time, since pictures are large.</summary>
internal static class PixelRows
{
    private const uint TwoChannels = 0x00FF00FF;

    public static void Premultiply(ReadOnlySpan<uint> pixels, Span<uint> results)
    {
        for (int i = 0; i < pixels.Length; i++)
        {
            uint pixel = pixels[i], opacity = pixel >> 24;
            results[i] = opacity == 255 ? pixel
                : Share(pixel & TwoChannels, opacity) | Share(pixel >> 8 & 0xFF, opacity) << 8 | opacity << 24;
        }
    }

    /// <summary>Halves width and height: each new pixel is the average of four. The result may overwrite the picture.</summary>
    public static void Halve(ReadOnlySpan<uint> pixels, int width, int height, Span<uint> results)
    {
        int right = width > 1 ? 1 : 0, above = height > 1 ? width : 0, place = 0;
        for (int y = 0; y < Math.Max(1, height / 2); y++)
        {
            for (int x = 0; x < Math.Max(1, width / 2); x++)
            {
                int at = 2 * y * width + 2 * x;
                uint a = pixels[at], b = pixels[at + right], c = pixels[at + above], d = pixels[at + above + right];
                results[place++] = Middle(a, b, c, d) | Middle(a >> 8, b >> 8, c >> 8, d >> 8) << 8;
            }
        }
    }

    /// <summary>Multiplies two channels by opacity / 255, rounded.</summary>
    private static uint Share(uint channels, uint opacity)
    {
        uint product = channels * opacity + 0x00800080;
        return (product >> 8 & TwoChannels) + product >> 8 & TwoChannels;
    }

    private static uint Middle(uint a, uint b, uint c, uint d) =>
        (a & TwoChannels) + (b & TwoChannels) + (c & TwoChannels) + (d & TwoChannels) + 0x00020002 >> 2 & TwoChannels;
}
