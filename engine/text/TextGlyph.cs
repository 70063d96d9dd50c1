using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// A glyph in its line. Lengths are in ems of its own size until the line is laid out, then in units of the text.
/// </summary>
internal struct TextGlyph
{
    public ushort Id;
    public GlyphImage Image;
    public FontFace Face;
    /// <summary>From the pen to the picture.</summary>
    public Vector2 Offset;
    public float Advance;
    /// <summary>Of its letters, as a share of the text's size.</summary>
    public float Scale;
    /// <summary>The pen's place in the line, with the text's size taken as 1.</summary>
    public float X;
    /// <summary>The first character it stands for.</summary>
    public int Character;
    /// <summary>See <see cref="ReadingOrder"/>.</summary>
    public byte Level;
    public int Link;
    public Color? Color;
}
