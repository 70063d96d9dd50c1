using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>A glyph's picture: where it lies in a page and, in ems from the pen on the baseline, where it is drawn.</summary>
/// <param name="Page">None for blanks.</param>
internal readonly record struct GlyphImage(GlyphPage? Page, Vector2 UvMin, Vector2 UvMax, Vector2 Min, Vector2 Max)
{
    public Vector2 Centre => (Min + Max) / 2;
}
