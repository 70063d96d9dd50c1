namespace Tessaroon.Engine;

/// <summary>A texture atlas for glyphs and icons, packed in shelves: those of similar height share one.</summary>
internal sealed class GlyphPage : Texture
{
    public const int Side = 2048;

    private readonly List<Shelf> shelves = [];
    private int freeFrom;

    public GlyphPage() : base(Side, Side, "glyphs")
    {
        IsMask = true;
        Pixels = new byte[Side * Side];
    }

    /// <summary>Returns false if the page has no room for the image.</summary>
    public bool TryPlace(byte[] image, int width, int height, out int x, out int y)
    {
        x = y = 0;
        if (FindShelf(width, height) is not { } shelf) return false;
        x = shelf.FreeFrom;
        y = shelf.Bottom;
        shelf.FreeFrom += width;
        for (int row = 0; row < height; row++)
            Array.Copy(image, row * width, Pixels!, (y + row) * Side + x, width);
        MarkRowsChanged(y, height);
        return true;
    }

    private Shelf? FindShelf(int width, int height)
    {
        foreach (Shelf shelf in shelves)
            if (shelf.Height >= height && shelf.Height <= height + 12 && shelf.FreeFrom + width <= Side) return shelf;
        int room = Math.Min((height + 7) & ~7, Side - freeFrom);
        if (room < height || width > Side) return null;
        var added = new Shelf { Bottom = freeFrom, Height = room };
        shelves.Add(added);
        freeFrom += room;
        return added;
    }

    private sealed class Shelf
    {
        public int Bottom;
        public int Height;
        public int FreeFrom;
    }
}
