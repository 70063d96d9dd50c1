using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>A part of a texture with a size in the world.</summary>
/// <param name="Min">Lower left corner in pixels.</param>
/// <param name="SizeInPixels">Width and height in pixels.</param>
/// <param name="Pivot">The point at the object's position, as a fraction of the size.</param>
public sealed record Sprite(Texture Texture, Vector2 Min, Vector2 SizeInPixels, Vector2 Pivot, float PixelsPerUnit = 100)
{
    public Sprite(Texture texture, float pixelsPerUnit = 100)
        : this(texture, Vector2.Zero, new Vector2(texture.Width, texture.Height), new Vector2(0.5f),
            pixelsPerUnit / texture.Reduction) { }

    /// <summary>
    /// Widths of the left, bottom, right and top edges in pixels. They keep their size when the rest is stretched.
    /// </summary>
    public Vector4 Border { get; init; }

    public Vector2 Size => SizeInPixels / PixelsPerUnit;

    /// <summary>Whether the texture is visible at this pixel. Always true for glyphs.</summary>
    internal bool IsVisibleAt(Vector2 pixel) => Texture is GlyphPage || Texture.IsVisibleAt((int)pixel.X, (int)pixel.Y);
}
