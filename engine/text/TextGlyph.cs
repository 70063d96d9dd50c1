using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>A glyph and its position in a line. Lengths are in ems of the text's size.</summary>
internal struct TextGlyph
{
    public ushort Id;
    public GlyphImage Image;
    public FontFace Face;
    /// <summary>From the pen position to the glyph's origin.</summary>
    public Vector2 Offset;
    public float Advance;
    /// <summary>Size of the glyph relative to the text's, as set by a size tag.</summary>
    public float Scale;
    /// <summary>Pen position in the line.</summary>
    public float X;
    /// <summary>The first character that the glyph stands for, counted without tags.</summary>
    public int CharacterIndex;
    /// <summary>See <see cref="ReadingOrder"/>.</summary>
    public byte BidiLevel;
    public int LinkIndex;
    public Color? Color;
}
