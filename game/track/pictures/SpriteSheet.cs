namespace Tessaroon;

/// <summary>
/// Many small drawings on one texture, so that tiles with different icons can share a draw call. It is painted by
/// <see cref="PaintInBackground"/> or when first drawn, so not in runs without graphics.
/// </summary>
public sealed class SpriteSheet
{
    private const int CellPixels = 128, Columns = 8, Rows = 10, BlockPixels = 8;

    private readonly record struct Cell(LineDrawing Drawing, Color Color, float Margin);

    private readonly List<Cell> cells = [];
    private readonly float unitsPerCell;
    private readonly float pixelsPerUnit;
    private readonly Texture texture;

    /// <param name="unitsPerCell">How many units of the drawings a cell covers.</param>
    /// <param name="worldSize">The width of a cell in the world.</param>
    public SpriteSheet(string name, float unitsPerCell, float worldSize)
    {
        this.unitsPerCell = unitsPerCell;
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

    /// <summary>Call this after the last drawing was added, see <see cref="Texture.CreatePixelsInBackground"/>.</summary>
    public void PaintInBackground() => texture.CreatePixelsInBackground();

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
        const float halfBlock = (BlockPixels - 1) / 2f, blockRadius = BlockPixels * 0.71f + 1;
        float centreDistance = DistanceInPixels(cell, left + halfBlock, bottom + halfBlock);
        bool isUniform = MathF.Abs(centreDistance) > blockRadius;
        (byte red, byte green, byte blue) = (ToByte(cell.Color.R), ToByte(cell.Color.G), ToByte(cell.Color.B));
        for (int y = 0; y < BlockPixels; y++)
        {
            int offset = start + y * texture.Width * 4;
            for (int x = 0; x < BlockPixels; x++, offset += 4)
            {
                float distance = isUniform ? centreDistance : DistanceInPixels(cell, left + x, bottom + y);
                // The edge is two pixels wide, so that the tile shader can draw it sharp at any size.
                pixels[offset] = red;
                pixels[offset + 1] = green;
                pixels[offset + 2] = blue;
                pixels[offset + 3] = ToByte(cell.Color.A * Numbers.Clamp01(0.5f - distance / 2));
            }
        }
    }

    private float DistanceInPixels(Cell cell, float x, float y)
    {
        float unitsPerPixel = unitsPerCell / CellPixels;
        Vector2 point = (new Vector2(x, y) + new Vector2(0.5f - CellPixels / 2f)) * unitsPerPixel;
        return (cell.Drawing.DistanceTo(point) - cell.Margin) / unitsPerPixel;
    }

    private static byte ToByte(float fraction) => (byte)MathF.Round(Numbers.Clamp01(fraction) * 255);
}
