using System.Numerics;
using System.Runtime.InteropServices;

namespace Tessaroon.Engine;

/// <summary>
/// Arranges the glyphs of a text in lines. The text is shaped when it changes and broken into lines when the available width
/// changes, but not each time it is drawn, moved or coloured.
/// </summary>
internal sealed class TextLayout
{
    private readonly Markup markup = new();
    private readonly List<TextGlyph> glyphs = [];
    private readonly List<(int FirstGlyph, TextLine Line)> lines = [];
    private FontChain chain = null!;

    public IReadOnlyList<string> Links => markup.Links;
    public string Plain => markup.Plain;
    public int LineCount => lines.Count;
    /// <summary>Font size after shrinking.</summary>
    public float Size { get; private set; }
    public float Width { get; private set; }
    public float Height { get; private set; }
    /// <summary>Distance of the baseline from the top of a line, as a share of the line's height.</summary>
    public float BaselineShare => chain.First.Ascent / (chain.First.Ascent + chain.First.Descent);

    /// <summary>Whether some of the text runs from right to left, so that glyphs aren't displayed in the text's order.</summary>
    public bool RunsBothWays { get; private set; }

    public TextLine Line(int index) => lines[index].Line;

    /// <summary>The glyphs of a line; their X is in ems.</summary>
    public ReadOnlySpan<TextGlyph> GlyphsOf(int line)
    {
        int first = lines[line].FirstGlyph, end = line + 1 < lines.Count ? lines[line + 1].FirstGlyph : glyphs.Count;
        return CollectionsMarshal.AsSpan(glyphs)[first..end];
    }

    public void Shape(string content, Font font, float size, bool readsTags = true)
    {
        glyphs.Clear();
        markup.Read(content, readsTags);
        chain = FontChain.Of(font, "", isBold: false, isItalic: false);
        TextShaper.Shape(markup, font, size, glyphs);
        RunsBothWays = glyphs.Exists(static glyph => glyph.Level > 0);
    }

    /// <summary>Breaks the text at about the largest size at which it fits, or else at the smallest size.</summary>
    public void BreakToFit(float size, float smallestSize, float lineSpacing, float width, Vector2 room)
    {
        Break(size, lineSpacing, width);
        if (Fits(room)) return;
        float fitting = smallestSize, tooLarge = size;
        while (tooLarge - fitting > 0.25f)
        {
            float middle = (fitting + tooLarge) / 2;
            Break(middle, lineSpacing, width);
            if (Fits(room)) fitting = middle;
            else tooLarge = middle;
        }
        Break(fitting, lineSpacing, width);
    }

    /// <summary>Breaks the text into lines at the width; if that is infinite, only at line feeds.</summary>
    public void Break(float size, float lineSpacing, float width)
    {
        lines.Clear();
        Size = size;
        Width = Height = 0;
        float room = width / size;
        for (int start = 0; ;)
        {
            int end = FindEnd(start, room, out float lineWidth, out bool isForced);
            AddLine(start, end, lineWidth, lineSpacing);
            start = end;
            if (end == glyphs.Count && !isForced) return;
        }
    }

    public bool Fits(Vector2 room) => Width <= room.X + 0.01f && Height <= room.Y + 0.01f;

    /// <summary>Places glyphs until the line is full. <paramref name="isForced"/> is true if a line feed ended it.</summary>
    private int FindEnd(int start, float room, out float lineWidth, out bool isForced)
    {
        Span<TextGlyph> all = CollectionsMarshal.AsSpan(glyphs);
        string text = markup.Plain;
        int breakAt = -1, letterAt = start;
        float pen = 0, inked = 0, inkedAtBreak = 0, inkedAtLetter = 0;
        isForced = false;
        for (int i = start; i < all.Length; i++)
        {
            ref TextGlyph glyph = ref all[i];
            char character = text[glyph.Character];
            // Some letters consist of several glyphs, which stay together.
            if (i > start && glyph.Character != all[i - 1].Character)
            {
                (letterAt, inkedAtLetter) = (i, inked);
                if (LineBreaks.IsAllowedBefore(text, glyph.Character)) (breakAt, inkedAtBreak) = (i, inked);
            }
            glyph.X = pen;
            pen += glyph.Advance;
            if (character == '\n')
            {
                isForced = true;
                lineWidth = inked;
                return i + 1;
            }
            if (LineBreaks.IsBlank(character)) continue;
            if (pen > room && letterAt > start)
            {
                lineWidth = breakAt > start ? inkedAtBreak : inkedAtLetter;
                return breakAt > start ? breakAt : letterAt;
            }
            inked = pen;
        }
        lineWidth = inked;
        return all.Length;
    }

    private void AddLine(int start, int end, float lineWidth, float lineSpacing)
    {
        if (RunsBothWays) PlaceBothWays(start, end, ref lineWidth);
        float largest = start == end ? 1 : 0;
        for (int i = start; i < end; i++) largest = MathF.Max(largest, glyphs[i].Scale);
        float natural = (chain.First.Ascent + chain.First.Descent) * largest * Size;
        float top = lines.Count == 0 ? 0 : Height + natural * (lineSpacing - 1);
        int first = start < glyphs.Count ? glyphs[start].Character : markup.Plain.Length;
        int next = end < glyphs.Count ? glyphs[end].Character : markup.Plain.Length;
        lines.Add((start, new TextLine(top, natural, lineWidth * Size, first, next - first)));
        Width = MathF.Max(Width, lineWidth * Size);
        Height = top + natural;
    }

    /// <summary>
    /// Places the glyphs of a line if some of the text runs from right to left. Spaces before a line break hang outside the line.
    /// At the end of a right-to-left paragraph they take up room at its left, where the caret is while typing.
    /// </summary>
    private void PlaceBothWays(int start, int end, ref float lineWidth)
    {
        string text = markup.Plain;
        Span<TextGlyph> line = CollectionsMarshal.AsSpan(glyphs)[start..end];
        bool isBackwards = line.Length > 0 && ReadingOrder.IsLineBackwards(text, line[0].Character);
        if (isBackwards && (end == glyphs.Count || text[line[^1].Character] == '\n'))
        {
            lineWidth = ReadingOrder.Place(line);
            return;
        }
        int inked = line.Length;
        while (inked > 0 && LineBreaks.IsBlank(text[line[inked - 1].Character])) inked--;
        ReadingOrder.Place(line[..inked]);
        if (!isBackwards) return;
        float pen = 0;
        foreach (ref TextGlyph blank in line[inked..]) blank.X = pen -= blank.Advance;
    }
}
