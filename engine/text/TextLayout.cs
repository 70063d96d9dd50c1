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
    /// <summary>Distance of the baseline from the top of a line, as a fraction of the line's height.</summary>
    public float BaselineFraction => chain.First.AscentEms / (chain.First.AscentEms + chain.First.DescentEms);

    /// <summary>Whether some of the text runs from right to left, so that glyphs aren't displayed in the text's order.</summary>
    public bool HasRightToLeftText { get; private set; }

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
        TextShaper.Shape(markup, font, size, hasLigatures: readsTags, glyphs);
        HasRightToLeftText = glyphs.Exists(static glyph => glyph.BidiLevel > 0);
    }

    /// <summary>Breaks the text at about the largest size at which it fits, or else at the smallest size.</summary>
    public void BreakToFit(float size, float minSize, float lineSpacing, float width, Vector2 available)
    {
        BreakLines(size, lineSpacing, width);
        if (Fits(available)) return;
        float fitting = minSize, tooLarge = size;
        while (tooLarge - fitting > 0.25f)
        {
            float middle = (fitting + tooLarge) / 2;
            BreakLines(middle, lineSpacing, width);
            if (Fits(available)) fitting = middle;
            else tooLarge = middle;
        }
        BreakLines(fitting, lineSpacing, width);
    }

    /// <summary>Breaks the text into lines at the width; if that is infinite, only at line feeds.</summary>
    public void BreakLines(float size, float lineSpacing, float width)
    {
        lines.Clear();
        Size = size;
        Width = Height = 0;
        float maxWidth = width / size;
        for (int start = 0; ;)
        {
            int end = FindLineEnd(start, maxWidth, out float lineWidth, out bool endsWithLineFeed);
            AddLine(start, end, lineWidth, lineSpacing);
            start = end;
            if (end == glyphs.Count && !endsWithLineFeed) return;
        }
    }

    public bool Fits(Vector2 available) => Width <= available.X + 0.01f && Height <= available.Y + 0.01f;

    /// <summary>Places glyphs until the line is full or a line feed ends it.</summary>
    private int FindLineEnd(int start, float maxWidth, out float lineWidth, out bool endsWithLineFeed)
    {
        Span<TextGlyph> all = CollectionsMarshal.AsSpan(glyphs);
        string text = markup.Plain;
        int breakIndex = -1, letterStart = start;
        float pen = 0, visibleWidth = 0, widthAtBreak = 0, widthAtLetter = 0;
        endsWithLineFeed = false;
        for (int i = start; i < all.Length; i++)
        {
            ref TextGlyph glyph = ref all[i];
            char character = text[glyph.CharacterIndex];
            // Some letters consist of several glyphs, which stay together.
            if (i > start && glyph.CharacterIndex != all[i - 1].CharacterIndex)
            {
                (letterStart, widthAtLetter) = (i, visibleWidth);
                if (LineBreaks.IsAllowedBefore(text, glyph.CharacterIndex)) (breakIndex, widthAtBreak) = (i, visibleWidth);
            }
            glyph.X = pen;
            pen += glyph.Advance;
            if (character == '\n')
            {
                endsWithLineFeed = true;
                lineWidth = visibleWidth;
                return i + 1;
            }
            if (LineBreaks.IsBlank(character)) continue;
            if (pen > maxWidth && letterStart > start)
            {
                lineWidth = breakIndex > start ? widthAtBreak : widthAtLetter;
                return breakIndex > start ? breakIndex : letterStart;
            }
            visibleWidth = pen;
        }
        lineWidth = visibleWidth;
        return all.Length;
    }

    private void AddLine(int start, int end, float lineWidth, float lineSpacing)
    {
        if (HasRightToLeftText) ArrangeBidiLine(start, end, ref lineWidth);
        float maxScale = start == end ? 1 : 0;
        for (int i = start; i < end; i++) maxScale = MathF.Max(maxScale, glyphs[i].Scale);
        float lineHeight = (chain.First.AscentEms + chain.First.DescentEms) * maxScale * Size;
        float top = lines.Count == 0 ? 0 : Height + lineHeight * (lineSpacing - 1);
        int first = start < glyphs.Count ? glyphs[start].CharacterIndex : markup.Plain.Length;
        int next = end < glyphs.Count ? glyphs[end].CharacterIndex : markup.Plain.Length;
        lines.Add((start, new TextLine(top, lineHeight, lineWidth * Size, first, next - first)));
        Width = MathF.Max(Width, lineWidth * Size);
        Height = top + lineHeight;
    }

    /// <summary>
    /// Places the glyphs of a line if some of the text runs from right to left. Spaces before a line break hang outside the line.
    /// At the end of a right-to-left paragraph they take up room at its left, where the caret is while typing.
    /// </summary>
    private void ArrangeBidiLine(int start, int end, ref float lineWidth)
    {
        string text = markup.Plain;
        Span<TextGlyph> line = CollectionsMarshal.AsSpan(glyphs)[start..end];
        bool isRightToLeft = line.Length > 0 && ReadingOrder.IsLineRightToLeft(text, line[0].CharacterIndex);
        if (isRightToLeft && (end == glyphs.Count || text[line[^1].CharacterIndex] == '\n'))
        {
            lineWidth = ReadingOrder.ArrangeGlyphs(line);
            return;
        }
        int visibleCount = line.Length;
        while (visibleCount > 0 && LineBreaks.IsBlank(text[line[visibleCount - 1].CharacterIndex])) visibleCount--;
        ReadingOrder.ArrangeGlyphs(line[..visibleCount]);
        if (!isRightToLeft) return;
        float pen = 0;
        foreach (ref TextGlyph blank in line[visibleCount..]) blank.X = pen -= blank.Advance;
    }
}
