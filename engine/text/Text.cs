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
    [NotCopied] private bool isShaped, isBroken;
    [NotCopied] private Vector2 brokenFor;
    [NotCopied] private Vector2? preferred;
    private string content = "";
    private Font font = Font.Regular;
    private float size = 24, lineSpacing = 1, smallestSize;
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

    /// <summary>Depth below the baseline and thickness (that of thin strokes), as shares of the font size.</summary>
    private const float UnderlineDepth = 0.12f, UnderlineWidth = 0.06f;
    /// <summary>
    /// How quickly the outline under the letters disappears as they fade. Under solid letters it is drawn, to leave no gap at
    /// their edges.
    /// </summary>
    private const float HollowSpeed = 8;

    // Fitting: the rectangle follows the size of the text, or text that does not fit is left out.
    private const char Dots = '…';
    /// <summary>
    /// Maximum length of a shortened text, in characters. There is never room for more, and levels may contain a whole book.
    /// </summary>
    private const int MostLetters = 2000;

    /// <summary>When a text is shortened in the middle, the share of the remaining characters that comes from its end.</summary>
    private const float EndShare = 0.4f;

    /// <summary>Smallest distance between a text and the one that it gives way to, in ems.</summary>
    private const float Gap = 0.25f;

    private bool fitsWidth, fitsHeight;

    /// <summary>Hides this text if its rectangle has no room for both texts, like the unit beside a long number.</summary>
    public Text? GivesWayTo { get; set; }

    // Single letters can be moved, rotated and coloured; outline and shadow move along.
    [NotCopied] private LetterMove[] moves = [];
    /// <summary>How far moved letters may reach beyond the area of the text, for culling.</summary>
    [NotCopied] private float farthestMove;

    // Links are written as <link=target>...</link> or <a href=target>...</a>.

    /// <summary>Whether only the links take the pointer, and not the rest of the text.</summary>
    public bool TakesPointerAtLinks { get; set; }

    public string Content
    {
        get => content;
        set => Reshape(ref content, value ?? "");
    }

    public Font Font { get => font; set => Reshape(ref font, value); }
    /// <summary>Font size, in units of the canvas. Capitals are about 0.7 of it high.</summary>
    public float Size { get => size; set => Reshape(ref size, MathF.Max(value, 0.01f)); }
    public float LineSpacing { get => lineSpacing; set => Rebreak(ref lineSpacing, value); }

    /// <summary>Whether tags are interpreted. Off in text fields, for example, which show exactly what was typed.</summary>
    public bool ReadsTags { get => readsTags; set => Reshape(ref readsTags, value); }
    public bool Wraps { get => wraps; set => Rebreak(ref wraps, value); }
    /// <summary>The smallest size to which the text shrinks to fit its rectangle; 0 turns shrinking off.</summary>
    public float SmallestSize { get => smallestSize; set => Rebreak(ref smallestSize, value); }

    /// <summary>The text without its tags.</summary>
    public string Plain => Shape().Plain;
    public int LineCount => LayOut().LineCount;
    public TextLine Line(int index) => LayOut().Line(index);

    /// <summary>The size of the text without wrapping. Reading it also renders the glyphs, before the text is shown.</summary>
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

    internal override (Vector2 Min, Vector2 Max) Extent
    {
        get
        {
            TextLayout laidOut = LayOut();
            Vector2 size = new(laidOut.Width, laidOut.Height), corner = TopLeftOf(size);
            Vector2 margin = Vector2.Abs(ShadowOffset) + new Vector2(OutlineWidth + farthestMove);
            return (new Vector2(corner.X, corner.Y - size.Y) - margin, corner + new Vector2(size.X, 0) + margin);
        }
    }

    internal override void Write(QuadList quads, float alpha)
    {
        Color color = Shaded(alpha);
        float effectAlpha = EffectsIgnoreAlpha ? alpha : color.A;
        if ((color.A <= 0 && effectAlpha <= 0) || content.Length == 0 || HasToGiveWay) return;
        TextLayout laidOut = LayOut();
        var pen = new RectPen(quads, RectTransform.LocalToWorld);
        // Draw all shadows first, then all outlines, then the letters, so that none of them covers a neighbouring letter.
        if (ShadowColor.A > 0)
            WriteLayer(laidOut, pen, ShadowOffset, ShadowColor.WithAlpha(ShadowColor.A * effectAlpha), OutlineWidth,
                ShadowSoftness, hollow: 0, isTinted: false);
        // Under translucent letters, leave out the outline, which would show through.
        if (OutlineWidth > 0)
            WriteLayer(laidOut, pen, default, OutlineColor.WithAlpha(OutlineColor.A * effectAlpha), OutlineWidth, 0,
                hollow: MathF.Min(1, HollowSpeed * (1 - color.A)), isTinted: false);
        WriteLayer(laidOut, pen, default, color, 0, 0, hollow: 0, isTinted: true);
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
                right = MathF.Min(right, PlaceOf(VisibleCharacters).X);
            float y = top - line.Top - line.Height * laidOut.BaselineShare - UnderlineDepth * laidOut.Size;
            pen.Box(new Vector2(left, y - UnderlineWidth * laidOut.Size), new Vector2(right, y), 0, 0, color);
        }
    }

    private void WriteLayer(
        TextLayout laidOut, in RectPen pen, Vector2 offset, Color color, float growth, float softness, float hollow,
        bool isTinted)
    {
        if (color.A <= 0) return;
        float size = laidOut.Size;
        Vector2 corner = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height));
        for (int i = 0; i < laidOut.LineCount; i++)
        {
            TextLine line = laidOut.Line(i);
            var start = new Vector2(LeftOf(line.Width), corner.Y - line.Top - line.Height * laidOut.BaselineShare);
            foreach (ref readonly TextGlyph glyph in laidOut.GlyphsOf(i))
            {
                if (glyph.Image.Page == null || glyph.Character >= VisibleCharacters) continue;
                float letterSize = glyph.Scale * size;
                LetterMove move = MoveOf(glyph.Character);
                Color ink = isTinted && (move.Color ?? glyph.Color) is { } tagged ? tagged.WithAlpha(tagged.A * color.A) : color;
                Vector2 place = start + offset + move.Offset + (new Vector2(glyph.X, 0) + glyph.Offset) * size;
                RectPen own = move.AngleDeg == 0 ? pen : pen.Turned(place + glyph.Image.Centre * letterSize, move.AngleDeg);
                if (glyph.Image.Page is not GlyphPage)
                {
                    if (isTinted) own.Picture(glyph.Image, place, letterSize, ink.A);
                    continue;
                }
                own.Glyph(glyph.Image, place, letterSize, glyph.Face.Slant, ink, new Vector4(
                    ThresholdFor(growth / letterSize + glyph.Face.ExtraWeight), softness / letterSize / GlyphPages.Reach,
                    ThresholdFor(glyph.Face.ExtraWeight), hollow));
            }
        }
    }

    /// <summary>The value of a glyph's distance field at the edge of letters that are grown by so many ems.</summary>
    private static float ThresholdFor(float growthEm) => MathF.Max(0.5f - growthEm / (2 * GlyphPages.Reach), 0.04f);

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

    public bool FitsWidth { get => fitsWidth; set => Rebreak(ref fitsWidth, value); }
    /// <summary>Whether a layout makes the rectangle as high as the text, wrapped at its width.</summary>
    public bool FitsHeight { get => fitsHeight; set => Rebreak(ref fitsHeight, value); }

    /// <summary>Shows a text of any length, shortened with an ellipsis if it doesn't fit even at the smallest size.</summary>
    /// <param name="frame">Builds the whole text from the words that fit, to add other words or tags.</param>
    /// <param name="keepsEnd">Whether to shorten the text in the middle, as for file names, which have their numbers at the
    /// end.</param>
    public void ShowWhatFits(string words, Func<string, string>? frame = null, bool keepsEnd = false)
    {
        int fitting = 0, tooMany = Math.Min(words.Length, MostLetters);
        Show(tooMany);
        if (FitsItsRoom) return;
        while (tooMany - fitting > 1)
        {
            int middle = (fitting + tooMany) / 2;
            Show(middle);
            if (FitsItsRoom) fitting = middle;
            else tooMany = middle;
        }
        Show(fitting);

        void Show(int letters)
        {
            string shown = Shorten(words, letters, keepsEnd);
            Content = frame == null ? shown : frame(shown);
        }
    }

    private static string Shorten(string words, int letters, bool keepsEnd)
    {
        if (letters == words.Length) return words;
        int end = keepsEnd ? (int)(EndShare * letters) : 0, start = letters - end;
        if (start > 0 && char.IsHighSurrogate(words[start - 1])) start--;
        if (end > 0 && char.IsLowSurrogate(words[^end])) end--;
        return words[..start].TrimEnd() + Dots + words[^end..].TrimStart();
    }

    private bool HasToGiveWay =>
        GivesWayTo is { } other && other.PreferredSize.X + Gap * size + PreferredSize.X > RectTransform.Size.X;
    private bool FitsItsRoom => LayOut().Fits(RectTransform.Size);

    internal bool Fits(int axis) => axis == 0 ? fitsWidth : fitsHeight;

    internal float ContentSize(int axis) => axis == 0 ? MathF.Ceiling(PreferredSize.X) : MathF.Ceiling(LayOut().Height);

    private void TellLayout()
    {
        if ((fitsWidth || fitsHeight) && Transform.Parent is RectTransform parent) LayoutList.Tell(parent.Layout);
    }

    /// <summary>
    /// The change applies until the letter is moved again or all letters are restored. Letters are counted without tags.
    /// </summary>
    public void MoveLetter(int character, LetterMove move)
    {
        if (character >= moves.Length) Array.Resize(ref moves, Math.Max(character + 1, Plain.Length));
        moves[character] = move;
        farthestMove = MathF.Max(farthestMove, move.Offset.Length() + (move.AngleDeg == 0 ? 0 : size));
    }

    public void RestoreLetters()
    {
        Array.Clear(moves);
        farthestMove = 0;
    }

    private LetterMove MoveOf(int character) => character < moves.Length ? moves[character] : default;

    /// <summary>
    /// The target of the link at a position in the world (for a canvas on the screen, a pixel); null if there is none.
    /// </summary>
    public string? LinkAt(Vector3 place) => LinkAtLocal(RectTransform.PlaceOf(place));

    internal override bool IsHit(Vector2 localPoint) =>
        base.IsHit(localPoint) && (!TakesPointerAtLinks || LinkAtLocal(localPoint) != null);

    private string? LinkAtLocal(Vector2 local)
    {
        TextLayout laidOut = LayOut();
        float top = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height)).Y;
        for (int i = 0; i < laidOut.LineCount; i++)
        {
            TextLine line = laidOut.Line(i);
            float down = top - line.Top - local.Y;
            if (down < 0 || down >= line.Height) continue;
            float along = (local.X - LeftOf(line.Width)) / laidOut.Size;
            foreach (ref readonly TextGlyph glyph in laidOut.GlyphsOf(i))
                if (glyph.Link >= 0 && along >= glyph.X && along < glyph.X + glyph.Advance) return laidOut.Links[glyph.Link];
        }
        return null;
    }

    /// <summary>The area of the text's lines, in the space of the rectangle.</summary>
    public (Vector2 Min, Vector2 Max) LetterBounds
    {
        get
        {
            TextLayout laidOut = LayOut();
            float left = LeftOf(laidOut.Width), top = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height)).Y;
            return (new Vector2(left, top - laidOut.Height), new Vector2(left + laidOut.Width, top));
        }
    }

    /// <summary>The lower end of a caret before a character, or after the last one, in the space of the rectangle.</summary>
    public Vector2 PlaceOf(int character)
    {
        TextLayout laidOut = LayOut();
        int index = LineOf(character);
        TextLine line = laidOut.Line(index);
        float top = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height)).Y;
        float along = 0;
        foreach (ref readonly TextGlyph glyph in laidOut.GlyphsOf(index))
        {
            bool isBackwards = glyph.Level == 1, isReached = glyph.Character >= character;
            if (!isReached || glyph.Character == character) along = glyph.X + (isBackwards == isReached ? glyph.Advance : 0);
            if (isReached) break;
        }
        return new Vector2(LeftOf(line.Width) + along * laidOut.Size, top - line.Top - line.Height);
    }

    /// <summary>
    /// The left and right edge of some characters in one line. Ends where their <see cref="ReadingOrder"/> level changes, because
    /// the characters after that may be elsewhere in the line.
    /// </summary>
    /// <returns>Next is the first character that is not included.</returns>
    internal (float Left, float Right, int Next) RoomOf(int start, int end)
    {
        TextLayout laidOut = LayOut();
        if (start == end) return (PlaceOf(start).X, PlaceOf(start).X, end);
        int index = LineOf(start), next = end, level = -1;
        float left = float.PositiveInfinity, right = float.NegativeInfinity;
        // Characters that are drawn as one glyph share its area.
        int first = start;
        foreach (ref readonly TextGlyph glyph in laidOut.GlyphsOf(index))
            if (glyph.Character <= start) first = glyph.Character;
        foreach (ref readonly TextGlyph glyph in laidOut.GlyphsOf(index))
        {
            if (glyph.Character < first) continue;
            if (glyph.Character >= end) break;
            if (level < 0) level = glyph.Level;
            if (glyph.Level != level)
            {
                next = glyph.Character;
                break;
            }
            (left, right) = (MathF.Min(left, glyph.X), MathF.Max(right, glyph.X + glyph.Advance));
        }
        float lineLeft = LeftOf(laidOut.Line(index).Width);
        return (lineLeft + left * laidOut.Size, lineLeft + right * laidOut.Size, next);
    }

    /// <summary>The character before which a click at this position puts the caret.</summary>
    public int CharacterAt(Vector2 place)
    {
        TextLayout laidOut = LayOut();
        float down = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height)).Y - place.Y;
        int index = 0;
        while (index < laidOut.LineCount - 1 && down >= laidOut.Line(index + 1).Top) index++;
        TextLine line = laidOut.Line(index);
        float along = (place.X - LeftOf(line.Width)) / laidOut.Size;
        int end = EndOf(index);
        if (laidOut.RunsBothWays) return CharacterBothWays(laidOut.GlyphsOf(index), along, end);
        foreach (ref readonly TextGlyph glyph in laidOut.GlyphsOf(index))
            if (Plain[glyph.Character] == '\n' || along < glyph.X + glyph.Advance / 2) return glyph.Character;
        return end;
    }

    /// <summary>
    /// Position of the caret at the end of a line: before its last character, because after that the next line begins. In the
    /// last line, the end of the text.
    /// </summary>
    internal int EndOf(int index)
    {
        TextLayout laidOut = LayOut();
        return index < laidOut.LineCount - 1 ? laidOut.GlyphsOf(index)[^1].Character : Plain.Length;
    }

    public int LineOf(int character)
    {
        TextLayout laidOut = LayOut();
        int line = laidOut.LineCount - 1;
        while (line > 0 && laidOut.Line(line).FirstCharacter > character) line--;
        return line;
    }

    /// <summary>Whether the line around a character, between the nearest line feeds, is read from right to left.</summary>
    public bool IsBackwardsAt(int character) => LayOut().RunsBothWays && ReadingOrder.IsLineBackwards(Plain, character);

    private int CharacterBothWays(ReadOnlySpan<TextGlyph> line, float along, int end)
    {
        if (line.Length == 0) return end;
        for (int i = 0; i < line.Length; i++)
        {
            if (along < line[i].X || along >= line[i].X + line[i].Advance) continue;
            bool isLeftHalf = along < line[i].X + line[i].Advance / 2;
            if (isLeftHalf != (line[i].Level == 1)) return line[i].Character;
            int next = i + 1;
            while (next < line.Length && line[next].Character == line[i].Character) next++;
            return next < line.Length ? line[next].Character : end;
        }
        bool isLeftOfAll = along < line[0].X;
        return isLeftOfAll == IsBackwardsAt(line[0].Character) ? end : line[0].Character;
    }
}
