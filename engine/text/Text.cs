using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Text of the interface and of the world. Understands the nested tags of <see cref="Markup"/>. Scripts that the font
/// lacks come from the system's fonts.
/// </summary>
public sealed partial class Text : Graphic
{
    /// <summary>Null until the text is first seen or measured: most of a long page never is.</summary>
    [NotCopied] private TextLayout? layout;
    [NotCopied] private bool isShaped, isBroken;
    [NotCopied] private Vector2 brokenFor;
    [NotCopied] private Vector2? preferred;
    private string content = "";
    private Font font = Font.Regular;
    private float size = 24, lineSpacing = 1, smallestSize;
    private bool wraps = true, readsTags = true;

    public string Content
    {
        get => content;
        set => Reshape(ref content, value ?? "");
    }

    public Font Font { get => font; set => Reshape(ref font, value); }
    /// <summary>Of the letters, in units of the canvas: capitals are about 0.7 of it high.</summary>
    public float Size { get => size; set => Reshape(ref size, MathF.Max(value, 0.01f)); }
    public float LineSpacing { get => lineSpacing; set => Rebreak(ref lineSpacing, value); }
    public TextAlign Align { get; set; } = TextAlign.Centre;
    /// <summary>Off shows every character as it stands, for what players write.</summary>
    public bool ReadsTags { get => readsTags; set => Reshape(ref readsTags, value); }
    public bool Wraps { get => wraps; set => Rebreak(ref wraps, value); }
    /// <summary>Shrinks to fit between this and <see cref="Size"/>; 0 does not shrink.</summary>
    public float SmallestSize { get => smallestSize; set => Rebreak(ref smallestSize, value); }

    /// <summary>In units of the canvas, outwards; at most a fifth of the size.</summary>
    public float OutlineWidth { get; set; }
    public Color OutlineColor { get; set; } = Color.Black;
    public Vector2 ShadowOffset { get; set; }
    public Color ShadowColor { get; set; } = Color.Clear;
    /// <summary>In units of the canvas: how far the shadow's edge blurs.</summary>
    public float ShadowSoftness { get; set; }
    /// <summary>For text that is typed in; counts without tags.</summary>
    public int VisibleCharacters { get; set; } = int.MaxValue;
    public bool IsUnderlined { get; set; }
    /// <summary>Outline and shadow stay when the text's own colour fades.</summary>
    public bool EffectsIgnoreAlpha { get; set; }

    /// <summary>The text without its tags.</summary>
    public string Plain => Shape().Plain;
    public int LineCount => LayOut().LineCount;
    public TextLine Line(int index) => LayOut().Line(index);

    /// <summary>The room the text would take unwrapped. Reading it also draws the glyphs, ahead of being shown.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            if (preferred is { } known && isShaped) return known;
            TextLayout shaped = Shape();
            shaped.Break(size, lineSpacing, float.PositiveInfinity);
            isBroken = !wraps && smallestSize <= 0;
            preferred = new Vector2(shaped.Width, shaped.Height);
            return preferred.Value;
        }
    }

    private TextLayout Shape()
    {
        layout ??= new TextLayout();
        if (isShaped) return layout;
        layout.Shape(content, font, size, readsTags);
        isShaped = true;
        isBroken = false;
        preferred = null;
        return layout;
    }

    private TextLayout LayOut()
    {
        TextLayout shaped = Shape();
        bool dependsOnRoom = wraps || smallestSize > 0;
        Vector2 room = dependsOnRoom ? RectTransform.Size : default;
        if (isBroken && (!dependsOnRoom || brokenFor == room)) return shaped;
        float width = wraps ? room.X : float.PositiveInfinity;
        if (smallestSize > 0) shaped.BreakToFit(size, smallestSize, lineSpacing, width, room);
        else shaped.Break(size, lineSpacing, width);
        isBroken = true;
        brokenFor = room;
        return shaped;
    }

    private void Reshape<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isShaped = false;
        TellLayout();
    }

    private void Rebreak<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isBroken = false;
        preferred = null;
        TellLayout();
    }
}
