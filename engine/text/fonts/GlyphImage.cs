using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>A glyph's picture: where it lies in a page and, in ems from the pen on the baseline, where it is drawn.</summary>
/// <param name="Page">None for blanks. What is no <see cref="GlyphPage"/> has colours of its own, as emoji do.</param>
internal readonly record struct GlyphImage(Texture? Page, Vector2 UvMin, Vector2 UvMax, Vector2 Min, Vector2 Max)
{
    public Vector2 Centre => (Min + Max) / 2;
}
