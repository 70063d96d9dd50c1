using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Nine-slice scaling: cuts a sprite along its border, so that corners keep their size while the rest is stretched. Cuts are
/// numbered 0 to 3, from the lower left to the upper right.
/// </summary>
internal readonly struct NineSlice
{
    private readonly Vector2 min, max, innerMin, innerMax, pixelMin, pixelMax, pixelInnerMin, pixelInnerMax;

    /// <param name="unitsPerPixel">The drawn size of a border pixel.</param>
    public NineSlice(Sprite sprite, Vector2 min, Vector2 max, float unitsPerPixel)
    {
        (this.min, this.max) = (min, max);
        pixelMin = sprite.Min;
        pixelMax = sprite.Min + sprite.SizeInPixels;
        Vector2 lowBorder = new(sprite.Border.X, sprite.Border.Y), highBorder = new(sprite.Border.Z, sprite.Border.W);
        pixelInnerMin = pixelMin + lowBorder;
        pixelInnerMax = pixelMax - highBorder;
        // If there isn't enough room for both corners, they shrink in proportion.
        Vector2 borderScale = Vector2.Min(Vector2.One, (max - min) / Vector2.Max((lowBorder + highBorder) * unitsPerPixel, new Vector2(1e-6f)));
        innerMin = min + lowBorder * unitsPerPixel * borderScale;
        innerMax = max - highBorder * unitsPerPixel * borderScale;
    }

    public Vector2 PositionOfCut(int cut) => cut switch { 0 => min, 1 => innerMin, 2 => innerMax, _ => max };

    public Vector2 PixelOfCut(int cut) => cut switch { 0 => pixelMin, 1 => pixelInnerMin, 2 => pixelInnerMax, _ => pixelMax };

    /// <summary>The pixel of the texture that is drawn at a position.</summary>
    public Vector2 PixelAt(Vector2 position) => new(PixelAt(position, 0), PixelAt(position, 1));

    private float PixelAt(Vector2 position, int axis)
    {
        int part = position[axis] < innerMin[axis] ? 0 : position[axis] < innerMax[axis] ? 1 : 2;
        float from = PositionOfCut(part)[axis], size = PositionOfCut(part + 1)[axis] - from;
        float fraction = size > 0 ? (position[axis] - from) / size : 0;
        return PixelOfCut(part)[axis] + (PixelOfCut(part + 1)[axis] - PixelOfCut(part)[axis]) * fraction;
    }
}
