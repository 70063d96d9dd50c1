/*
 * Packs images into the pixels of one texture and never frees their space. TryPlace copies an
 * image to the free end of a shelf, which FindShelf picks from the open ones or adds after the
 * last. If neither works, the page stays unchanged, and the caller can turn to a new one.
 */
namespace Tessaroon.Engine;

/// <summary>A texture atlas for glyphs and icons, packed in shelves: those of similar height share one.</summary>
internal sealed class GlyphPage : Texture
{
    public const int SideLength = 2048;

    private readonly List<Shelf> shelves = [];
    private int freeY;

    public GlyphPage() : base(SideLength, SideLength, "glyphs")
    {
        IsMask = true;
        Pixels = new byte[SideLength * SideLength];
    }

    /// <summary>Returns false if the page has no room for the image.</summary>
    public bool TryPlace(byte[] image, int width, int height, out int x, out int y)
    {
        x = y = 0;
        if (FindShelf(width, height) is not { } shelf) return false;
        x = shelf.FreeX;
        y = shelf.Bottom;
        shelf.FreeX += width;
        for (int row = 0; row < height; row++)
            Array.Copy(image, row * width, Pixels!, (y + row) * SideLength + x, width);
        MarkRowsChanged(y, height);
        return true;
    }

    private Shelf? FindShelf(int width, int height)
    {
        foreach (Shelf shelf in shelves)
            if (shelf.Height >= height && shelf.Height <= height + 12 && shelf.FreeX + width <= SideLength) return shelf;
        // Heights are rounded up to multiples of 8: an image 41 high opens a shelf of 48, which
        // then takes heights from 36 to 48. The last shelf may get only the rows that remain.
        int shelfHeight = Math.Min((height + 7) & ~7, SideLength - freeY);
        if (shelfHeight < height || width > SideLength) return null;
        var added = new Shelf { Bottom = freeY, Height = shelfHeight };
        shelves.Add(added);
        freeY += shelfHeight;
        return added;
    }

    private sealed class Shelf
    {
        public int Bottom;
        public int Height;
        public int FreeX;
    }
}
