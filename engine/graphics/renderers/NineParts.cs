using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Nine-slice scaling: cuts a sprite along its border, so that corners keep their size while the rest is stretched. Cuts are
/// numbered 0 to 3, from the lower left to the upper right.
/// </summary>
internal readonly struct NineParts
{
    private readonly Vector2 min, max, lowCorner, highCorner, pixelMin, pixelMax, pixelLow, pixelHigh;

    /// <param name="unitsPerPixel">The drawn size of a border pixel.</param>
    public NineParts(Sprite sprite, Vector2 min, Vector2 max, float unitsPerPixel)
    {
        (this.min, this.max) = (min, max);
        pixelMin = sprite.Min;
        pixelMax = sprite.Min + sprite.PixelSize;
        Vector2 low = new(sprite.Border.X, sprite.Border.Y), high = new(sprite.Border.Z, sprite.Border.W);
        pixelLow = pixelMin + low;
        pixelHigh = pixelMax - high;
        // If there isn't enough room for both corners, they shrink in proportion.
        Vector2 room = Vector2.Min(Vector2.One, (max - min) / Vector2.Max((low + high) * unitsPerPixel, new Vector2(1e-6f)));
        lowCorner = min + low * unitsPerPixel * room;
        highCorner = max - high * unitsPerPixel * room;
    }

    public Vector2 Place(int cut) => cut switch { 0 => min, 1 => lowCorner, 2 => highCorner, _ => max };

    public Vector2 Pixel(int cut) => cut switch { 0 => pixelMin, 1 => pixelLow, 2 => pixelHigh, _ => pixelMax };

    /// <summary>The pixel of the texture that is drawn at a position.</summary>
    public Vector2 PixelAt(Vector2 place) => new(PixelAt(place, 0), PixelAt(place, 1));

    private float PixelAt(Vector2 place, int axis)
    {
        int part = place[axis] < lowCorner[axis] ? 0 : place[axis] < highCorner[axis] ? 1 : 2;
        float from = Place(part)[axis], size = Place(part + 1)[axis] - from;
        float share = size > 0 ? (place[axis] - from) / size : 0;
        return Pixel(part)[axis] + (Pixel(part + 1)[axis] - Pixel(part)[axis]) * share;
    }
}
