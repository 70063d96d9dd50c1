using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Text of the interface and of the world. Understands the nested tags of <see cref="Markup"/>. Scripts that the font
/// lacks come from the system's fonts.
/// </summary>
public sealed class Text : Graphic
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
    public TextAlign Align { get; set; } = TextAlign.Centre;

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

    /// <summary>Of the letters' size: below the baseline, clear of most descenders, and as thick as their thin strokes.</summary>
    private const float UnderlineDepth = 0.12f, UnderlineWidth = 0.06f;
    /// <summary>
    /// An outline is whole under solid letters, where it closes their edges, and soon hollow under fading ones.
    /// </summary>
    private const float HollowSpeed = 8;

    // Letters and room: either the room follows the letters, or what has no room is left out.
    private const char Dots = '…';
    /// <summary>No place has room for more, and a stranger's file may hold a book.</summary>
    private const int MostLetters = 2000;

    /// <summary>Of the letters that are left of a name whose middle gives way.</summary>
    private const float EndShare = 0.4f;

    /// <summary>Between a text and one that gives way to it, in ems.</summary>
    private const float Gap = 0.25f;

    private bool fitsWidth, fitsHeight;

    /// <summary>Left out where its rectangle has no room for both, as a unit gives way to a long number.</summary>
    public Text? GivesWayTo { get; set; }

    // Letters moved, turned and coloured one by one, with their outline and shadow.
    [NotCopied] private LetterMove[] moves = [];
    /// <summary>How far letters may reach out of the text's own room, for culling.</summary>
    [NotCopied] private float farthestMove;

    // Links stand in the text as <link=target>...</link>.

    /// <summary>The pointer meets nothing of it but its links.</summary>
    public bool TakesPointerAtLinks { get; set; }

    public string Content
    {
        get => content;
        set => Reshape(ref content, value ?? "");
    }

    public Font Font { get => font; set => Reshape(ref font, value); }
    /// <summary>Of the letters, in units of the canvas: capitals are about 0.7 of it high.</summary>
    public float Size { get => size; set => Reshape(ref size, MathF.Max(value, 0.01f)); }
    public float LineSpacing { get => lineSpacing; set => Rebreak(ref lineSpacing, value); }

    /// <summary>Off shows every character as it stands, for what players write.</summary>
    public bool ReadsTags { get => readsTags; set => Reshape(ref readsTags, value); }
    public bool Wraps { get => wraps; set => Rebreak(ref wraps, value); }
    /// <summary>Shrinks to fit between this and <see cref="Size"/>; 0 does not shrink.</summary>
    public float SmallestSize { get => smallestSize; set => Rebreak(ref smallestSize, value); }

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
        // Shadows first, then outlines, then letters, so that none covers its neighbour.
        if (ShadowColor.A > 0)
            WriteLayer(laidOut, pen, ShadowOffset, ShadowColor.WithAlpha(ShadowColor.A * effectAlpha), OutlineWidth,
                ShadowSoftness, hollow: 0, isTinted: false);
        // Letters that let things through would show their outline through themselves.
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

    /// <summary>The value in the glyph's distance field at which letters grown by so many ems end.</summary>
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
    /// <summary>As high as its lines are, broken at its width.</summary>
    public bool FitsHeight { get => fitsHeight; set => Rebreak(ref fitsHeight, value); }

    /// <summary>Shows words of any length: where the room ends, even at the smallest size, they end in dots.</summary>
    /// <param name="frame">Makes the whole text of them, for words that stand between others or between tags.</param>
    /// <param name="keepsEnd">The middle gives way instead: names of files have their numbers at the end.</param>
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

    /// <summary>Holds until it is set anew or all are restored; letters are counted without tags.</summary>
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
    /// The target of the link at a place in the world (for a canvas on the screen, a pixel); null where none is.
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

    /// <summary>What the letters cover, in the space of the rectangle.</summary>
    public (Vector2 Min, Vector2 Max) LetterBounds
    {
        get
        {
            TextLayout laidOut = LayOut();
            float left = LeftOf(laidOut.Width), top = TopLeftOf(new Vector2(laidOut.Width, laidOut.Height)).Y;
            return (new Vector2(left, top - laidOut.Height), new Vector2(left + laidOut.Width, top));
        }
    }

    /// <summary>
    /// The lower left corner of a character, or of the room behind the last one, in the space of the rectangle.
    /// </summary>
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
    /// From where to where some characters of one line stand, as far as they stand side by side: in Hebrew and Arabic what follows may
    /// be elsewhere in the line.
    /// </summary>
    /// <returns>Next is the first character that is not among them.</returns>
    internal (float Left, float Right, int Next) RoomOf(int start, int end)
    {
        TextLayout laidOut = LayOut();
        if (start == end) return (PlaceOf(start).X, PlaceOf(start).X, end);
        int index = LineOf(start), next = end, level = -1;
        float left = float.PositiveInfinity, right = float.NegativeInfinity;
        // Letters that are drawn as one have one room.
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

    /// <summary>The character that a caret set at a place stands before.</summary>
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

    /// <summary>Where a caret at the end of a line stands: behind it the next line begins, so before its last letter or blank.</summary>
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

    /// <summary>Whether the line around a character, up to the next line feeds, is read from right to left.</summary>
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
