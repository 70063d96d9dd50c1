using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>The image of a glyph: its area in a texture page, and where to draw it, in ems from the pen position.</summary>
/// <param name="Page">Null for blanks. If it is not a <see cref="GlyphPage"/>, the image has its own colours, as emoji
/// do.</param>
internal readonly record struct GlyphImage(Texture? Page, Vector2 UvMin, Vector2 UvMax, Vector2 Min, Vector2 Max)
{
    public Vector2 Centre => (Min + Max) / 2;
}
