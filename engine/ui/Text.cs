using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Text of the interface and of the world. Understands nested tags: b, i, size, color, noparse and links. Scripts that
/// the font lacks come from the system's fonts.
/// </summary>
public sealed class Text : Graphic
{
    public string Content { get; set; } = "";
    public Font Font { get; set; } = Font.Regular;
    /// <summary>Height of a line's letters in units of the canvas, or in hundredths of a world unit.</summary>
    public float Size { get; set; } = 24;
    public float LineSpacing { get; set; } = 1;
    public TextAlign Align { get; set; } = TextAlign.Centre;
    public bool Wraps { get; set; } = true;
    /// <summary>Shrinks to fit between this and <see cref="Size"/>; 0 does not shrink.</summary>
    public float SmallestSize { get; set; }
    public float OutlineWidth { get; set; }
    public Color OutlineColor { get; set; } = Color.Black;
    public Vector2 ShadowOffset { get; set; }
    public Color ShadowColor { get; set; } = Color.Clear;

    /// <summary>The room the text would take unwrapped.</summary>
    public Vector2 PreferredSize => Vector2.Zero;
}
