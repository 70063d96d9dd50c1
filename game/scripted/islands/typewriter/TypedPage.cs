namespace Tessaroon;

/// <summary>
/// The sheet and everything on it. Each letter waits on its tile until the planets land there; how early or late they were stays
/// visible in the print. At the end the lines move together, to be read once more.
/// </summary>
public sealed class TypedPage(ReadingSchedule reading) : StoryPiece
{
    /// <summary>Scale of the letters when they are read at the end. The lines then move close to the last one.</summary>
    internal const float ReadScale = 0.56f;
    private const float ReadColumnWidth = 0.42f, ReadLineHeight = 0.85f, SignatureGap = 0.5f;
    private const float PunctuationDistance = 0.72f;
    /// <summary>How far the sheet reaches beyond its letters.</summary>
    private const float MarginX = 6, MarginTop = 5, MarginBottom = 16, ReadMargin = 1;
    private const float HighlightGrowth = 0.6f;

    private static readonly Color inkColor = Color.Hex("1d1d2b"), firstLetterColor = Color.Hex("d8473a"), untypedColor = Color.Hex("fffdf4"),
        missedColor = Color.Hex("cfc6ae"), nightInkColor = Color.Hex("a9b8ae"), nightFirstLetterColor = Color.Hex("ff8a78");

    private readonly List<PageLetter> letters = [];
    private SpriteRenderer sheet = null!;
    /// <summary>
    /// Where the last line begins when the letter is read, and two corners of the sheet: while it is typed, and when it is read.
    /// </summary>
    private Vector2 lastLineStart, typedMin, typedMax, readMin, readMax;

    /// <summary>The first letters of the lines, which form a message of their own.</summary>
    internal IEnumerable<PageLetter> FirstLetters => letters.Where(static letter => letter.Column == 0);
    /// <summary>The middle of the sheet's left edge at the end.</summary>
    public Vector2 ReadLeftEdge => new(readMin.X, (readMin.Y + readMax.Y) / 2);

    public override void SetUp()
    {
        int tile = 1;
        for (int line = 0; line < TypedMessage.Lines.Length; line++) tile = AddLine(line, tile);
        // Hide the icons, which would be under the letters. The distance between letters shows the speed.
        foreach (scrFloor floor in lm.listFloors) floor.hideIcon = true;
        MeasureSheet();
        sheet = WorldParts.Fill(new SceneObject("Sheet", level.Transform), Vector2.One);
        sheet.SortingLayerName = "Bg";
        sheet.SortingOrder = -5;
        sheet.Color = Color.Hex("f7f1de");
    }

    public override void Update()
    {
        float mergeProgress = reading.MergeProgress, darkness = reading.Darkness;
        Vector2 min = Vector2.Lerp(typedMin, readMin, mergeProgress), max = Vector2.Lerp(typedMax, readMax, mergeProgress);
        (sheet.Size, sheet.Transform.Position) = (max - min, new Vector3((min + max) / 2, 0));
        // Fade out the tile on which the planets wait, because it would cover part of the text.
        if (mergeProgress > 0) lm.listFloors[^2].opacity = MathF.Min(lm.listFloors[^2].opacity, 1 - mergeProgress);
        foreach (PageLetter letter in letters) UpdateLetter(letter, mergeProgress, darkness);
    }

    internal Vector2 ReadPosition(int line, int column)
    {
        int linesBelow = TypedMessage.Lines.Length - 1 - line;
        return lastLineStart + new Vector2(column * ReadColumnWidth, linesBelow * ReadLineHeight + (linesBelow > 0 ? SignatureGap : 0));
    }

    /// <returns>The tile after the line.</returns>
    private int AddLine(int line, int tile)
    {
        RectTransform board = WorldTexts.Area($"Line {line}", level.Transform, Vector2.Zero, Vector2.Zero);
        string text = TypedMessage.Lines[line];
        Vector2 position = default;
        for (int column = 0; column < text.Length; column++)
        {
            if (text[column] == ' ') continue;
            if (TypedMessage.IsTyped(text[column])) position = PageLetter.PositionOf(lm.listFloors[tile++]);
            else position.X += PunctuationDistance;
            letters.Add(new PageLetter(PageLetter.MakeText(board, text[column]), lm.listFloors[tile - 1], position, line, column));
        }
        return tile;
    }

    private void MeasureSheet()
    {
        PageLetter last = letters[^2];
        lastLineStart = last.PrintPosition - new Vector2(last.Column * ReadColumnWidth, 0);
        typedMin = new Vector2(letters.Min(static letter => letter.PrintPosition.X) - MarginX, last.PrintPosition.Y - MarginBottom);
        typedMax = new Vector2(letters.Max(static letter => letter.PrintPosition.X) + MarginX, letters[0].PrintPosition.Y + MarginTop);
        readMin = lastLineStart - new Vector2(ReadMargin);
        readMax = ReadPosition(0, TypedMessage.Lines.Max(static line => line.Length) - 1) + new Vector2(ReadMargin);
    }

    private void UpdateLetter(PageLetter letter, float mergeProgress, float darkness)
    {
        bool isFirst = letter.Column == 0;
        bool isTyped = letter.Tile.seqID <= controller.currentSeqID;
        (Vector2 offset, float tiltDeg, Color color) = isTyped ? TypedAppearance(letter) : (Vector2.Zero, 0, UntypedColor(letter));
        // The last letter is only typed after the others have been read.
        float progress = letter.Tile.nextfloor.Exists() ? mergeProgress : darkness, scale = 1 + (ReadScale - 1) * progress;
        if (isFirst && mergeProgress > 0) scale *= 1 + HighlightGrowth * reading.GrowthAt(letter.Line);
        Vector2 position = Vector2.Lerp(letter.PrintPosition + offset, ReadPosition(letter.Line, letter.Column) + ReadScale * offset, progress);
        letter.SetAppearance(position, scale, tiltDeg, Color.Mix(color, isFirst ? nightFirstLetterColor : nightInkColor, darkness));
    }

    /// <summary>
    /// A letter appears together with its tile. Punctuation marks, which have no tile of their own, stay invisible until the
    /// letter before them is typed.
    /// </summary>
    private static Color UntypedColor(PageLetter letter) =>
        untypedColor.WithAlpha(TypedMessage.IsTyped(letter.Label.Content[0]) ? letter.Tile.opacity : 0);

    /// <summary>Early and late presses leave a letter a little beside the line, and misses leave it pale.</summary>
    private static (Vector2 Offset, float TiltDeg, Color Color) TypedAppearance(PageLetter letter)
    {
        // Until the tile has faded, the letter keeps part of the colour that it had there.
        Color color = Color.Mix(letter.Column == 0 ? firstLetterColor : inkColor, untypedColor, letter.Tile.opacity);
        return letter.Tile.grade switch
        {
            HitMargin.EarlyPerfect => (new Vector2(-0.05f, 0.05f), 4, color),
            HitMargin.LatePerfect => (new Vector2(0.05f, -0.05f), -4, color),
            HitMargin.VeryEarly => (new Vector2(-0.1f, 0.14f), 10, color),
            HitMargin.VeryLate => (new Vector2(0.1f, -0.14f), -10, color),
            HitMargin.FailMiss => (Vector2.Zero, 0, missedColor),
            _ => (Vector2.Zero, 0, color),
        };
    }
}
