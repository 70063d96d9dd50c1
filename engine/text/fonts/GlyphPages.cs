using System.Numerics;
using SkiaSharp;

namespace Tessaroon.Engine;

/// <summary>
/// The glyph atlas. Each glyph is drawn once, as a distance field, which serves for every size and for outlines and shadows.
/// </summary>
internal static class GlyphPages
{
    /// <summary>
    /// Resolution of the distance fields. Higher values sharpen the corners of large text, but take more memory.
    /// </summary>
    public const int PixelsPerEm = 64;
    /// <summary>Range of the distance field on both sides of the edge, in ems. Limits the width of outlines.</summary>
    public const float DistanceRangeEms = (float)DistanceRangePixels / PixelsPerEm;

    private const int DistanceRangePixels = 12;

    private static readonly List<GlyphPage> pages = [];

    public static GlyphImage Draw(SKPath outline)
    {
        using SKPath shape = outline.Simplify() ?? outline;
        SKRect box = shape.TightBounds;
        if (box.Width <= 0 || box.Height <= 0) return default;
        int left = (int)MathF.Floor(box.Left) - DistanceRangePixels, right = (int)MathF.Ceiling(box.Right) + DistanceRangePixels;
        int bottom = (int)MathF.Floor(-box.Bottom) - DistanceRangePixels, top = (int)MathF.Ceiling(-box.Top) + DistanceRangePixels;
        int width = right - left, height = top - bottom;
        byte[] image = new DistanceField(width, height, new Vector2(left, bottom), DistanceRangePixels).Draw(shape);
        (GlyphPage page, int x, int y) = AddToPage(image, width, height);
        return new GlyphImage(page,
            new Vector2(x, y) / GlyphPage.SideLength, new Vector2(x + width, y + height) / GlyphPage.SideLength,
            new Vector2(left, bottom) / PixelsPerEm, new Vector2(right, top) / PixelsPerEm);
    }

    /// <summary>
    /// Draws an icon with its margins: an area of the given size, whose lower left corner is at the path's origin.
    /// </summary>
    public static Sprite DrawIcon(SKPath outline, Vector2 size)
    {
        using SKPath shape = outline.Simplify() ?? outline;
        int width = (int)MathF.Ceiling(size.X), height = (int)MathF.Ceiling(size.Y);
        byte[] image = new DistanceField(width, height, Vector2.Zero, DistanceRangePixels).Draw(shape);
        (GlyphPage page, int x, int y) = AddToPage(image, width, height);
        return new Sprite(page, new Vector2(x, y), new Vector2(width, height), new Vector2(0.5f));
    }

    private static (GlyphPage Page, int X, int Y) AddToPage(byte[] image, int width, int height)
    {
        if (pages.Count == 0 || !pages[^1].TryPlace(image, width, height, out int x, out int y))
        {
            pages.Add(new GlyphPage());
            if (!pages[^1].TryPlace(image, width, height, out x, out y))
                throw new InvalidOperationException($"A glyph of {width} x {height} pixels fits into no page");
        }
        return (pages[^1], x, y);
    }
}
