namespace Tessaroon.Engine.OpenGL;

/// <summary>Prepares pixels for the upload. Works on two channels of a pixel at a time, since pictures are large.</summary>
internal static class PixelRows
{
    private const uint TwoChannelMask = 0x00FF00FF;

    public static void Premultiply(ReadOnlySpan<uint> pixels, Span<uint> results)
    {
        for (int i = 0; i < pixels.Length; i++)
        {
            uint pixel = pixels[i], opacity = pixel >> 24;
            results[i] = opacity == 255 ? pixel
                : MultiplyChannels(pixel & TwoChannelMask, opacity) | MultiplyChannels(pixel >> 8 & 0xFF, opacity) << 8 | opacity << 24;
        }
    }

    /// <summary>Halves width and height: each new pixel is the average of four. The result may overwrite the picture.</summary>
    public static void Halve(ReadOnlySpan<uint> pixels, int width, int height, Span<uint> results)
    {
        int right = width > 1 ? 1 : 0, above = height > 1 ? width : 0, resultIndex = 0;
        for (int y = 0; y < Math.Max(1, height / 2); y++)
        {
            for (int x = 0; x < Math.Max(1, width / 2); x++)
            {
                int index = 2 * y * width + 2 * x;
                uint a = pixels[index], b = pixels[index + right], c = pixels[index + above], d = pixels[index + above + right];
                results[resultIndex++] = AverageChannels(a, b, c, d) | AverageChannels(a >> 8, b >> 8, c >> 8, d >> 8) << 8;
            }
        }
    }

    /// <summary>Multiplies two channels by opacity / 255, rounded.</summary>
    private static uint MultiplyChannels(uint channels, uint opacity)
    {
        uint product = channels * opacity + 0x00800080;
        return (product >> 8 & TwoChannelMask) + product >> 8 & TwoChannelMask;
    }

    private static uint AverageChannels(uint a, uint b, uint c, uint d) =>
        (a & TwoChannelMask) + (b & TwoChannelMask) + (c & TwoChannelMask) + (d & TwoChannelMask) + 0x00020002 >> 2 & TwoChannelMask;
}
