using System.Numerics;
using SkiaSharp;

namespace Tessaroon.Engine;

/// <summary>
/// Glyphs that are pictures, as in most fonts for emoji. Each has its own texture, which is painted when first seen and used for
/// every size.
/// </summary>
internal static class GlyphPictures
{
    /// <summary>
    /// Pictures have twice the resolution of distance fields, because they lose their sharp edges when enlarged. Bitmap fonts
    /// have hardly more detail than that.
    /// </summary>
    private const int Scale = 2;

    /// <summary>Draws a glyph that has no outline. Returns an empty image if the font has no picture of it either.</summary>
    public static GlyphImage Draw(SKFont font, ushort glyph)
    {
        var bounds = new SKRect[1];
        font.GetGlyphWidths([glyph], null, bounds);
        if (bounds[0].IsEmpty) return default;
        // Add a transparent border, so that the edges are smooth when the picture is rotated.
        SKRectI box = SKRectI.Inflate(SKRectI.Ceiling(bounds[0], outwards: true), 1, 1);
        int width = Scale * box.Width, height = Scale * box.Height;
        var picture = new Texture(width, height, () => Paint(font, glyph, box), "emoji") { HasMipmaps = true, ReleasesPixels = true };
        return new GlyphImage(picture, Vector2.Zero, Vector2.One,
            new Vector2(box.Left, -box.Bottom) / GlyphPages.PixelsPerEm, new Vector2(box.Right, -box.Top) / GlyphPages.PixelsPerEm);
    }

    private static unsafe byte[] Paint(SKFont font, ushort glyph, SKRectI box)
    {
        var format = new SKImageInfo(Scale * box.Width, Scale * box.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        var pixels = new byte[format.BytesSize];
        using var builder = new SKTextBlobBuilder();
        builder.AddRun([glyph], font, SKPoint.Empty);
        fixed (byte* first = pixels)
        {
            using SKSurface surface = SKSurface.Create(format, (nint)first);
            using SKTextBlob blob = builder.Build()!;
            using var paint = new SKPaint();
            surface.Canvas.Scale(Scale);
            surface.Canvas.DrawText(blob, -box.Left, -box.Top, paint);
        }
        Pictures.Unpremultiply(pixels);
        Pictures.FlipRows(pixels, format.RowBytes);
        return pixels;
    }
}
