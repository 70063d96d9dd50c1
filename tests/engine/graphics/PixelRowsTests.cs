using Tessaroon.Engine.OpenGL;

namespace Tessaroon.Tests.Engine;

public class PixelRowsTests
{
    [Fact]
    public void Colours_lose_what_their_pixel_lacks_in_opacity()
    {
        var pixels = new uint[256 * 256];
        for (uint i = 0; i < pixels.Length; i++) pixels[i] = (i & 0xFF) * 0x010101 | i >> 8 << 24;
        var results = new uint[pixels.Length];
        PixelRows.Premultiply(pixels, results);
        for (uint i = 0; i < pixels.Length; i++)
        {
            uint opacity = i >> 8, colour = (uint)Math.Round((i & 0xFF) * opacity / 255.0);
            Assert.Equal(colour * 0x010101 | opacity << 24, results[i]);
        }
    }

    [Fact]
    public void A_smaller_copy_is_the_middle_of_the_larger_one()
    {
        uint[] picture = [0x00000000, 0xFF0000FF, 9, 0xFFFFFFFF, 0xFF000004, 9];
        PixelRows.Halve(picture, 3, 2, picture);
        Assert.Equal(0xBF404081, picture[0]);
        uint[] row = [0x10203040, 0x30405060];
        PixelRows.Halve(row, 2, 1, row);
        Assert.Equal(0x20304050u, row[0]);
    }
}
