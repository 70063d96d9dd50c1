using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// A text in the interface or in the world, formatted with the tags of <see cref="Markup"/>. Characters that the font lacks come
/// from the system's fonts.
/// </summary>
public sealed class Text : Graphic
{
    /// <summary>Created when the text is first drawn or measured: most texts of a long page never are.</summary>
    [NotCopied] private TextLayout? layout;
    [NotCopied] private bool isShaped, isBrokenIntoLines;
    [NotCopied] private Vector2 lastAvailableSize;
    [NotCopied] private Vector2? cachedPreferredSize;
    private string content = "";
    private Font font = Font.Regular;
    private float size = 24, lineSpacing = 1, minFontSize;
    private bool wraps = true, readsTags = true;
    public TextAlign Align { get; set; } = TextAlign.Centre;

    /// <summary>Width outside the letters, in units of the canvas. At most about a sixth of the font size is drawn.</summary>
    public float OutlineWidth { get; set; }
    public Color OutlineColor { get; set; } = Color.Black;
    public Vector2 ShadowOffset { get; set; }
    public Color ShadowColor { get; set; } = Color.Clear;
    /// <summary>How far the shadow's edge is blurred to each side, in units of the canvas.</summary>
    public float ShadowSoftness { get; set; }
    /// <summary>How many characters are drawn, not counting tags; for text that appears letter by letter.</summary>
    public int VisibleCharacters { get; set; } = int.MaxValue;
    public bool IsUnderlined { get; set; }
    /// <summary>Whether outline and shadow keep their opacity when the text's own colour fades.</summary>
    public bool EffectsIgnoreAlpha { get; set; }

    /// <summary>Depth below the baseline and thickness (that of thin strokes), as fractions of the font size.</summary>
    private const float UnderlineDepth = 0.12f, UnderlineWidth = 0.06f;
    /// <summary>
    /// How quickly the outline under the letters disappears as they fade. Under solid letters it is drawn, to leave no gap at
    /// their edges.
    /// </summary>
    private const float OutlineCutoutPerTransparency = 8;

    // Fitting: the rectangle follows the size of the text, or text that does not fit is left out.
    private const char Ellipsis = '…';
    /// <summary>
    /// Maximum length of a shortened text, in characters. There is never room for more, and levels may contain a whole book.
    /// </summary>
    private const int MaxShortenedLength = 2000;

    /// <summary>
    /// When a text is shortened in the middle, the fraction of the remaining characters that comes from its end.
    /// </summary>
    private const float EndFraction = 0.4f;

    /// <summary>Minimum distance between a text and the one that may crowd it out.</summary>
    private const float MinNeighbourGapEms = 0.25f;

    private bool hasAutoWidth, hasAutoHeight;

    /// <summary>Hides this text if its rectangle has no room for both texts, like the unit beside a long number.</summary>
    public Text? HidesWhenCrowdedBy { get; set; }

    // Single letters can be moved, rotated and coloured; outline and shadow move along.
    [NotCopied] private LetterMove[] letterMoves = [];
    /// <summary>How far moved letters may reach beyond the area of the text, for culling.</summary>
    [NotCopied] private float maxMoveDistance;

    // Links are written as <link=target>...</link> or <a href=target>...</a>.

    public bool IsHitOnlyAtLinks { get; set; }

    public string Content
    {
        get => content;
        set => SetAndReshape(ref content, value ?? "");
    }

    public Font Font { get => font; set => SetAndReshape(ref font, value); }
    /// <summary>Font size, in units of the canvas. Capitals are about 0.7 of it high.</summary>
    public float Size { get => size; set => SetAndReshape(ref size, MathF.Max(value, 0.01f)); }
    public float LineSpacing { get => lineSpacing; set => SetAndRewrap(ref lineSpacing, value); }

    /// <summary>
    /// Whether tags are interpreted. Off in text fields, for example, which show exactly what was typed. False also switches off
    /// ligatures such as "fi", so that the caret can stand between any two letters.
    /// </summary>
    public bool ReadsTags { get => readsTags; set => SetAndReshape(ref readsTags, value); }
    public bool Wraps { get => wraps; set => SetAndRewrap(ref wraps, value); }
    /// <summary>The smallest size to which the text shrinks to fit its rectangle; 0 turns shrinking off.</summary>
    public float MinFontSize { get => minFontSize; set => SetAndRewrap(ref minFontSize, value); }

    /// <summary>The text without its tags.</summary>
    public string Plain => Shape().Plain;
    public int LineCount => LayOut().LineCount;
    public TextLine Line(int index) => LayOut().Line(index);

    /// <summary>The size of the text without wrapping. Reading it also renders the glyphs, before the text is shown.</summary>
    public Vector2 PreferredSize
    {
        get
        {
            if (cachedPreferredSize is { } cached && isShaped) return cached;
            TextLayout shaped = Shape();
            shaped.BreakLines(size, lineSpacing, float.PositiveInfinity);
            isBrokenIntoLines = !wraps && minFontSize <= 0;
            cachedPreferredSize = new Vector2(shaped.Width, shaped.Height);
            return cachedPreferredSize.Value;
        }
    }

    private TextLayout Shape()
    {
        layout ??= new TextLayout();
        if (isShaped) return layout;
        layout.Shape(content, font, size, readsTags);
        isShaped = true;
        isBrokenIntoLines = false;
        cachedPreferredSize = null;
        return layout;
    }

    private TextLayout LayOut()
    {
        TextLayout shaped = Shape();
        bool dependsOnRectSize = wraps || minFontSize > 0;
        Vector2 available = dependsOnRectSize ? RectTransform.Size : default;
        if (isBrokenIntoLines && (!dependsOnRectSize || lastAvailableSize == available)) return shaped;
        float width = wraps ? available.X : float.PositiveInfinity;
        if (minFontSize > 0) shaped.BreakToFit(size, minFontSize, lineSpacing, width, available);
        else shaped.BreakLines(size, lineSpacing, width);
        isBrokenIntoLines = true;
        lastAvailableSize = available;
        return shaped;
    }

    private void SetAndReshape<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isShaped = false;
        NotifyLayout();
    }

    private void SetAndRewrap<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        isBrokenIntoLines = false;
        cachedPreferredSize = null;
        NotifyLayout();
    }

    internal override (Vector2 Min, Vector2 Max) Extent
    {
        get
        {
            TextLayout laidOut = LayOut();
            Vector2 size = new(laidOut.Width, laidOut.Height), corner = TopLeftOf(size);
            Vector2 margin = Vector2.Abs(ShadowOffset) + new Vector2(OutlineWidth + maxMoveDistance);
            return (new Vector2(corner.X, corner.Y - size.Y) - margin, corner + new Vector2(size.X, 0) + margin);
        }
    }

    internal override void Write(QuadList quads, float alpha)
    {
        Color color = TintedColor(alpha);
        float effectAlpha = EffectsIgnoreAlpha ? alpha : color.A;
        if ((color.A <= 0 && effectAlpha <= 0) || content.Length == 0 || IsCrowdedOut) return;
        TextLayout laidOut = LayOut();
        var pen = new RectPen(quads, RectTransform.LocalToWorld);
        // Draw all shadows first, then all outlines, then the letters, so that none of them covers a neighbouring letter.
        if (ShadowColor.A > 0)
            WriteLayer(laidOut, pen, ShadowOffset, ShadowColor.WithAlpha(ShadowColor.A * effectAlpha), OutlineWidth,
                ShadowSoftness, outlineCutout: 0, isTinted: false);
        // Under translucent letters, leave out the outline, which would show through.
        if (OutlineWidth > 0)
            WriteLayer(laidOut, pen, default, OutlineColor.WithAlpha(OutlineColor.A * effectAlpha), OutlineWidth, 0,
                outlineCutout: MathF.Min(1, OutlineCutoutPerTransparency * (1 - color.A)), isTinted: false);
        WriteLayer(laidOut, pen, default, color, 0, 0, outlineCutout: 0, isTinted: true);
        if (IsUnderlined) Underline(laidOut, pen, color);
    }

    private void Underline(TextLayout laidOut, in RectPen pen, Color color)
    {
        float top = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height)).Y;
        for (int i = 0; i < laidOut.LineCount; i++)
        {
            TextLine line = laidOut.Line(i);
            if (line.Width <= 0 || line.FirstCharacter >= VisibleCharacters) continue;
            float left = LeftOf(line.Width), right = left + line.Width;
            if (VisibleCharacters < line.FirstCharacter + line.CharacterCount)
                right = MathF.Min(right, CaretPositionAt(VisibleCharacters).X);
            float y = top - line.Top - line.Height * laidOut.BaselineFraction - UnderlineDepth * laidOut.Size;
            pen.Box(new Vector2(left, y - UnderlineWidth * laidOut.Size), new Vector2(right, y), 0, 0, color);
        }
    }

    private void WriteLayer(
        TextLayout laidOut, in RectPen pen, Vector2 offset, Color color, float growth, float softness, float outlineCutout,
        bool isTinted)
    {
        if (color.A <= 0) return;
        float size = laidOut.Size;
        Vector2 corner = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height));
        for (int i = 0; i < laidOut.LineCount; i++)
        {
            TextLine line = laidOut.Line(i);
            var start = new Vector2(LeftOf(line.Width), corner.Y - line.Top - line.Height * laidOut.BaselineFraction);
            foreach (ref readonly TextGlyph glyph in laidOut.GlyphsOf(i))
            {
                if (glyph.Image.Page == null || glyph.CharacterIndex >= VisibleCharacters) continue;
                float letterSize = glyph.Scale * size;
                LetterMove move = MoveOf(glyph.CharacterIndex);
                Color letterColor = isTinted && (move.Color ?? glyph.Color) is { } tagged ? tagged.WithAlpha(tagged.A * color.A) : color;
                Vector2 position = start + offset + move.Offset + (new Vector2(glyph.X, 0) + glyph.Offset) * size;
                RectPen letterPen = move.AngleDeg == 0 ? pen : pen.Rotated(position + glyph.Image.Centre * letterSize, move.AngleDeg);
                if (glyph.Image.Page is not GlyphPage)
                {
                    if (isTinted) letterPen.Picture(glyph.Image, position, letterSize, letterColor.A);
                    continue;
                }
                letterPen.Glyph(glyph.Image, position, letterSize, glyph.Face.Slant, letterColor, new Vector4(
                    ThresholdFor(growth / letterSize + glyph.Face.ExtraWeightEms), softness / letterSize / GlyphPages.DistanceRangeEms,
                    ThresholdFor(glyph.Face.ExtraWeightEms), outlineCutout));
            }
        }
    }

    /// <summary>The value of a glyph's distance field at the edge of letters that are grown by so many ems.</summary>
    private static float ThresholdFor(float growthEm) => MathF.Max(0.5f - growthEm / (2 * GlyphPages.DistanceRangeEms), 0.04f);

    private Vector2 TopLeftOf(Vector2 size)
    {
        RectTransform rect = RectTransform;
        int row = (int)Align / 3;
        float top = row switch { 0 => rect.Max.Y, 1 => (rect.Min.Y + rect.Max.Y + size.Y) / 2, _ => rect.Min.Y + size.Y };
        return new Vector2(LeftOf(size.X), top);
    }

    private float LeftOf(float width)
    {
        RectTransform rect = RectTransform;
        return ((int)Align % 3) switch { 0 => rect.Min.X, 1 => (rect.Min.X + rect.Max.X - width) / 2, _ => rect.Max.X - width };
    }

    public bool HasAutoWidth { get => hasAutoWidth; set => SetAndRewrap(ref hasAutoWidth, value); }
    /// <summary>Whether a layout makes the rectangle as high as the text, wrapped at its width.</summary>
    public bool HasAutoHeight { get => hasAutoHeight; set => SetAndRewrap(ref hasAutoHeight, value); }

    /// <summary>Shows a text of any length, shortened with an ellipsis if it doesn't fit even at the smallest size.</summary>
    /// <param name="format">Builds the whole text from the words that fit, to add other words or tags.</param>
    /// <param name="keepsEnd">Whether to shorten the text in the middle, as for file names, which have their numbers at the
    /// end.</param>
    public void ShowTruncated(string text, Func<string, string>? format = null, bool keepsEnd = false)
    {
        int fittingLength = 0, tooLong = Math.Min(text.Length, MaxShortenedLength);
        Show(tooLong);
        if (FitsRect) return;
        while (tooLong - fittingLength > 1)
        {
            int middle = (fittingLength + tooLong) / 2;
            Show(middle);
            if (FitsRect) fittingLength = middle;
            else tooLong = middle;
        }
        Show(fittingLength);

        void Show(int length)
        {
            string shown = Truncate(text, length, keepsEnd);
            Content = format == null ? shown : format(shown);
        }
    }

    private static string Truncate(string text, int length, bool keepsEnd)
    {
        if (length == text.Length) return text;
        int end = keepsEnd ? (int)(EndFraction * length) : 0, start = length - end;
        if (start > 0 && char.IsHighSurrogate(text[start - 1])) start--;
        if (end > 0 && char.IsLowSurrogate(text[^end])) end--;
        return text[..start].TrimEnd() + Ellipsis + text[^end..].TrimStart();
    }

    private bool IsCrowdedOut =>
        HidesWhenCrowdedBy is { } other && other.PreferredSize.X + MinNeighbourGapEms * size + PreferredSize.X > RectTransform.Size.X;
    private bool FitsRect => LayOut().Fits(RectTransform.Size);

    internal bool HasAutoSize(int axis) => axis == 0 ? hasAutoWidth : hasAutoHeight;

    internal float ContentSize(int axis) => axis == 0 ? MathF.Ceiling(PreferredSize.X) : MathF.Ceiling(LayOut().Height);

    private void NotifyLayout()
    {
        if ((hasAutoWidth || hasAutoHeight) && Transform.Parent is RectTransform parent) LayoutList.ChildrenChanged(parent.Layout);
    }

    /// <summary>
    /// The change applies until the letter is moved again or all letters are restored. Letters are counted without tags.
    /// </summary>
    public void MoveLetter(int character, LetterMove move)
    {
        if (character >= letterMoves.Length) Array.Resize(ref letterMoves, Math.Max(character + 1, Plain.Length));
        letterMoves[character] = move;
        maxMoveDistance = MathF.Max(maxMoveDistance, move.Offset.Length() + (move.AngleDeg == 0 ? 0 : size));
    }

    public void RestoreLetters()
    {
        Array.Clear(letterMoves);
        maxMoveDistance = 0;
    }

    private LetterMove MoveOf(int character) => character < letterMoves.Length ? letterMoves[character] : default;

    /// <summary>
    /// The target of the link at a position in the world (for a canvas on the screen, a pixel); null if there is none.
    /// </summary>
    public string? LinkAt(Vector3 worldPosition) => LinkAtLocal(RectTransform.ProjectToLocal(worldPosition));

    internal override bool IsHit(Vector2 localPoint) =>
        base.IsHit(localPoint) && (!IsHitOnlyAtLinks || LinkAtLocal(localPoint) != null);

    private string? LinkAtLocal(Vector2 local)
    {
        TextLayout laidOut = LayOut();
        float top = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height)).Y;
        for (int i = 0; i < laidOut.LineCount; i++)
        {
            TextLine line = laidOut.Line(i);
            float distanceFromTop = top - line.Top - local.Y;
            if (distanceFromTop < 0 || distanceFromTop >= line.Height) continue;
            float lineX = (local.X - LeftOf(line.Width)) / laidOut.Size;
            foreach (ref readonly TextGlyph glyph in laidOut.GlyphsOf(i))
                if (glyph.LinkIndex >= 0 && lineX >= glyph.X && lineX < glyph.X + glyph.Advance) return laidOut.Links[glyph.LinkIndex];
        }
        return null;
    }

    /// <summary>The area of the text's lines, in the space of the rectangle.</summary>
    public (Vector2 Min, Vector2 Max) TextBounds
    {
        get
        {
            TextLayout laidOut = LayOut();
            float left = LeftOf(laidOut.Width), top = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height)).Y;
            return (new Vector2(left, top - laidOut.Height), new Vector2(left + laidOut.Width, top));
        }
    }

    /// <summary>The lower end of a caret before a character, or after the last one, in the space of the rectangle.</summary>
    public Vector2 CaretPositionAt(int character)
    {
        TextLayout laidOut = LayOut();
        int index = LineOf(character);
        TextLine line = laidOut.Line(index);
        float top = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height)).Y;
        float lineX = 0;
        foreach (ref readonly TextGlyph glyph in laidOut.GlyphsOf(index))
        {
            bool isRightToLeft = glyph.BidiLevel == 1, isReached = glyph.CharacterIndex >= character;
            if (!isReached || glyph.CharacterIndex == character) lineX = glyph.X + (isRightToLeft == isReached ? glyph.Advance : 0);
            if (isReached) break;
        }
        return new Vector2(LeftOf(line.Width) + lineX * laidOut.Size, top - line.Top - line.Height);
    }

    /// <summary>
    /// The left and right edge of some characters in one line. Ends where their <see cref="ReadingOrder"/> level changes, because
    /// the characters after that may be elsewhere in the line.
    /// </summary>
    /// <returns>Next is the first character that is not included.</returns>
    internal (float Left, float Right, int Next) EdgesOf(int start, int end)
    {
        TextLayout laidOut = LayOut();
        if (start == end) return (CaretPositionAt(start).X, CaretPositionAt(start).X, end);
        int index = LineOf(start), next = end, level = -1;
        float left = float.PositiveInfinity, right = float.NegativeInfinity;
        // Characters that are drawn as one glyph share its area.
        int first = start;
        foreach (ref readonly TextGlyph glyph in laidOut.GlyphsOf(index))
            if (glyph.CharacterIndex <= start) first = glyph.CharacterIndex;
        foreach (ref readonly TextGlyph glyph in laidOut.GlyphsOf(index))
        {
            if (glyph.CharacterIndex < first) continue;
            if (glyph.CharacterIndex >= end) break;
            if (level < 0) level = glyph.BidiLevel;
            if (glyph.BidiLevel != level)
            {
                next = glyph.CharacterIndex;
                break;
            }
            (left, right) = (MathF.Min(left, glyph.X), MathF.Max(right, glyph.X + glyph.Advance));
        }
        float lineLeft = LeftOf(laidOut.Line(index).Width);
        return (lineLeft + left * laidOut.Size, lineLeft + right * laidOut.Size, next);
    }

    /// <summary>The character before which a click at this position puts the caret.</summary>
    public int CaretIndexAt(Vector2 position)
    {
        TextLayout laidOut = LayOut();
        float distanceFromTop = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height)).Y - position.Y;
        int index = 0;
        while (index < laidOut.LineCount - 1 && distanceFromTop >= laidOut.Line(index + 1).Top) index++;
        TextLine line = laidOut.Line(index);
        float lineX = (position.X - LeftOf(line.Width)) / laidOut.Size;
        return CaretIndexInLine(laidOut.GlyphsOf(index), lineX, CaretIndexAtLineEnd(index));
    }

    /// <summary>
    /// Position of the caret at the end of a line: before its last character, because after that the next line begins. In the
    /// last line, the end of the text.
    /// </summary>
    internal int CaretIndexAtLineEnd(int line)
    {
        TextLayout laidOut = LayOut();
        return line < laidOut.LineCount - 1 ? laidOut.GlyphsOf(line)[^1].CharacterIndex : Plain.Length;
    }

    public int LineOf(int character)
    {
        TextLayout laidOut = LayOut();
        int line = laidOut.LineCount - 1;
        while (line > 0 && laidOut.Line(line).FirstCharacter > character) line--;
        return line;
    }

    /// <summary>Whether the line around a character, between the nearest line feeds, is read from right to left.</summary>
    public bool IsRightToLeftAt(int character) => LayOut().HasRightToLeftText && ReadingOrder.IsLineRightToLeft(Plain, character);

    private int CaretIndexInLine(ReadOnlySpan<TextGlyph> line, float lineX, int end)
    {
        if (line.Length == 0) return end;
        for (int i = 0, next; i < line.Length; i = next)
        {
            // A letter with signs above or below consists of several glyphs.
            float left = line[i].X, right = left + line[i].Advance;
            for (next = i + 1; next < line.Length && line[next].CharacterIndex == line[i].CharacterIndex; next++)
                (left, right) = (MathF.Min(left, line[next].X), MathF.Max(right, line[next].X + line[next].Advance));
            if (lineX < left || lineX >= right) continue;
            bool isLeftHalf = lineX < (left + right) / 2;
            if (isLeftHalf != (line[i].BidiLevel == 1)) return line[i].CharacterIndex;
            return next < line.Length ? line[next].CharacterIndex : end;
        }
        bool isLeftOfAll = lineX < line[0].X;
        return isLeftOfAll == IsRightToLeftAt(line[0].CharacterIndex) ? end : line[0].CharacterIndex;
    }
}
