/*
 * Checks premultiplication for every pairing of grey level and opacity, and halving on pictures
 * small enough to work out by hand.
 */
using Tessaroon.Engine.OpenGL;

namespace Tessaroon.Tests.Engine;

public class PixelRowsTests
{
    [Fact]
    public void Premultiplying_scales_each_colour_by_its_opacity()
    {
        var pixels = new uint[256 * 256];
        // The low byte of the index becomes all three colour bytes and the high byte the opacity:
        // 0x8040 gives 0x80404040.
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
    public void Halving_a_picture_averages_its_pixels()
    {
        uint[] picture = [0x00000000, 0xFF0000FF, 9, 0xFFFFFFFF, 0xFF000004, 9];
        // The third column has no partner and is left out. The lowest bytes give (0 + 255 + 255 +
        // 4) / 4 = 128.5, rounded up to 0x81.
        PixelRows.Halve(picture, 3, 2, picture);
        Assert.Equal(0xBF404081, picture[0]);
        uint[] row = [0x10203040, 0x30405060];
        PixelRows.Halve(row, 2, 1, row);
        Assert.Equal(0x20304050u, row[0]);
    }
}
