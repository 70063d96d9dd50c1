using System.Numerics;
using SkiaSharp;

namespace Tessaroon.Engine;

/// <summary>
/// Glyphs that are pictures, as in most fonts for emoji: each has a texture of its own, painted when it is first seen and drawn at every
/// size.
/// </summary>
internal static class GlyphPictures
{
    /// <summary>
    /// Twice as sharp as the fields of letters, which keep their edges when they are enlarged. Fonts that hold pixels have no more to
    /// give.
    /// </summary>
    private const int Scale = 2;

    /// <summary>A blank where the font has no picture either.</summary>
    public static GlyphImage Draw(SKFont font, ushort glyph)
    {
        var bounds = new SKRect[1];
        font.GetGlyphWidths([glyph], null, bounds);
        if (bounds[0].IsEmpty) return default;
        // A clear edge, so that it does not end abruptly where it is turned.
        SKRectI box = SKRectI.Inflate(SKRectI.Ceiling(bounds[0], outwards: true), 1, 1);
        int width = Scale * box.Width, height = Scale * box.Height;
        var picture = new Texture(width, height, () => Paint(font, glyph, box), "emoji") { HasMipmaps = true, IsOnlyShown = true };
        return new GlyphImage(picture, Vector2.Zero, Vector2.One,
            new Vector2(box.Left, -box.Bottom) / GlyphPages.EmPixels, new Vector2(box.Right, -box.Top) / GlyphPages.EmPixels);
    }

    private static unsafe byte[] Paint(SKFont font, ushort glyph, SKRectI box)
    {
        var format = new SKImageInfo(Scale * box.Width, Scale * box.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pixels = new byte[format.BytesSize];
        using var letter = new SKTextBlobBuilder();
        letter.AddRun([glyph], font, SKPoint.Empty);
        fixed (byte* first = pixels)
        {
            using SKSurface surface = SKSurface.Create(format, (nint)first);
            using SKTextBlob blob = letter.Build()!;
            using var ink = new SKPaint();
            surface.Canvas.Scale(Scale);
            surface.Canvas.DrawText(blob, -box.Left, -box.Top, ink);
        }
        Pictures.Straighten(pixels);
        Pictures.Flip(pixels, format.RowBytes);
        return pixels;
    }
}
