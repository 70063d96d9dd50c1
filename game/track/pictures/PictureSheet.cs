namespace Tessaroon;

/// <summary>
/// Many small drawings on one texture, so that tiles with different icons can share a draw call. It is painted by
/// <see cref="PaintAhead"/> or when first drawn, so not in runs without graphics.
/// </summary>
public sealed class PictureSheet
{
    private const int CellPixels = 128, Columns = 8, Rows = 10, BlockPixels = 8;

    private readonly record struct Cell(LineDrawing Drawing, Color Color, float Margin);

    private readonly List<Cell> cells = [];
    private readonly float unitsAcross;
    private readonly float pixelsPerUnit;
    private readonly Texture texture;

    /// <param name="unitsAcross">How many units of the drawings a cell covers.</param>
    /// <param name="worldSize">The width of a cell in the world.</param>
    public PictureSheet(string name, float unitsAcross, float worldSize)
    {
        this.unitsAcross = unitsAcross;
        pixelsPerUnit = CellPixels / worldSize;
        texture = new Texture(Columns * CellPixels, Rows * CellPixels, Paint, name) { HasMipmaps = true };
    }

    /// <param name="margin">Grows the drawing all around, for outlines.</param>
    public Sprite Add(LineDrawing drawing, Color color, float margin = 0)
    {
        if (cells.Count == Columns * Rows) throw new InvalidOperationException($"The sheet \"{texture.Name}\" is full");
        var min = new Vector2(cells.Count % Columns, cells.Count / Columns) * CellPixels;
        cells.Add(new Cell(drawing, color, margin));
        return new Sprite(texture, min, new Vector2(CellPixels), new Vector2(0.5f), pixelsPerUnit);
    }

    /// <summary>Call this after the last drawing was added, see <see cref="Texture.PaintAhead"/>.</summary>
    public void PaintAhead() => texture.PaintAhead();

    private byte[] Paint()
    {
        var pixels = new byte[texture.Width * texture.Height * 4];
        Parallel.For(0, cells.Count, index => Paint(cells[index], index, pixels));
        return pixels;
    }

    private void Paint(Cell cell, int index, byte[] pixels)
    {
        int left = index % Columns * CellPixels, bottom = index / Columns * CellPixels;
        for (int y = 0; y < CellPixels; y += BlockPixels)
            for (int x = 0; x < CellPixels; x += BlockPixels)
                PaintBlock(cell, x, y, pixels, ((bottom + y) * texture.Width + left + x) * 4);
    }

    /// <summary>
    /// Paints a square of pixels. Most are entirely inside or outside the drawing, so that one distance is enough for all their
    /// pixels.
    /// </summary>
    private void PaintBlock(Cell cell, int left, int bottom, byte[] pixels, int start)
    {
        const float half = (BlockPixels - 1) / 2f, reach = BlockPixels * 0.71f + 1;
        float middle = DistanceInPixels(cell, left + half, bottom + half);
        bool isEven = MathF.Abs(middle) > reach;
        (byte red, byte green, byte blue) = (Byte(cell.Color.R), Byte(cell.Color.G), Byte(cell.Color.B));
        for (int y = 0; y < BlockPixels; y++)
        {
            int at = start + y * texture.Width * 4;
            for (int x = 0; x < BlockPixels; x++, at += 4)
            {
                float distance = isEven ? middle : DistanceInPixels(cell, left + x, bottom + y);
                // The edge is two pixels wide, so that the tile shader can draw it sharp at any size.
                (pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) =
                    (red, green, blue, Byte(cell.Color.A * Numbers.Clamp01(0.5f - distance / 2)));
            }
        }
    }

    private float DistanceInPixels(Cell cell, float x, float y)
    {
        float unitsPerPixel = unitsAcross / CellPixels;
        Vector2 point = (new Vector2(x, y) + new Vector2(0.5f - CellPixels / 2f)) * unitsPerPixel;
        return (cell.Drawing.DistanceTo(point) - cell.Margin) / unitsPerPixel;
    }

    private static byte Byte(float share) => (byte)MathF.Round(Numbers.Clamp01(share) * 255);
}
