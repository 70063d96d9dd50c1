using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Cuts a sprite along its border, so that corners keep their size while the rest is stretched. The four cuts from the
/// lower left to the upper right bound three columns and three rows.
/// </summary>
internal readonly struct NineParts
{
    private readonly Vector2 min, max, lowCorner, highCorner, pixelMin, pixelMax, pixelLow, pixelHigh;

    /// <param name="unitsPerPixel">How large a pixel of the border is drawn.</param>
    public NineParts(Sprite sprite, Vector2 min, Vector2 max, float unitsPerPixel)
    {
        (this.min, this.max) = (min, max);
        pixelMin = sprite.Min;
        pixelMax = sprite.Min + sprite.PixelSize;
        Vector2 low = new(sprite.Border.X, sprite.Border.Y), high = new(sprite.Border.Z, sprite.Border.W);
        pixelLow = pixelMin + low;
        pixelHigh = pixelMax - high;
        // Where there is no room for both corners, they shrink together.
        Vector2 room = Vector2.Min(Vector2.One, (max - min) / Vector2.Max((low + high) * unitsPerPixel, new Vector2(1e-6f)));
        lowCorner = min + low * unitsPerPixel * room;
        highCorner = max - high * unitsPerPixel * room;
    }

    public Vector2 Place(int cut) => cut switch { 0 => min, 1 => lowCorner, 2 => highCorner, _ => max };

    public Vector2 Pixel(int cut) => cut switch { 0 => pixelMin, 1 => pixelLow, 2 => pixelHigh, _ => pixelMax };

    /// <summary>The pixel that is drawn at a place.</summary>
    public Vector2 PixelAt(Vector2 place) => new(PixelAt(place, 0), PixelAt(place, 1));

    private float PixelAt(Vector2 place, int axis)
    {
        int part = place[axis] < lowCorner[axis] ? 0 : place[axis] < highCorner[axis] ? 1 : 2;
        float from = Place(part)[axis], size = Place(part + 1)[axis] - from;
        float share = size > 0 ? (place[axis] - from) / size : 0;
        return Pixel(part)[axis] + (Pixel(part + 1)[axis] - Pixel(part)[axis]) * share;
    }
}
