namespace Tessaroon;

/// <summary>
/// The sheet and everything on it. Each letter waits on its tile until the planets land there; how early or late they were stays
/// visible in the print. At the end the lines move together, to be read once more.
/// </summary>
public sealed class TypedPage(Reading reading) : StoryPiece
{
    /// <summary>Scale of the letters when they are read at the end. The lines then move close to the last one.</summary>
    internal const float ReadScale = 0.56f;
    private const float ReadColumn = 0.42f, ReadLine = 0.85f, AboveSignature = 0.5f;
    /// <summary>The distance from a letter to the punctuation mark after it.</summary>
    private const float SignStep = 0.72f;
    /// <summary>How far the sheet reaches beyond its letters.</summary>
    private const float MarginX = 6, MarginAbove = 5, MarginBelow = 16, ReadMargin = 1;
    private const float StruckGrowth = 0.6f;

    private static readonly Color ink = Color.Hex("1d1d2b"), ribbon = Color.Hex("d8473a"), waiting = Color.Hex("fffdf4"), pale = Color.Hex("cfc6ae"),
        inkByNight = Color.Hex("a9b8ae"), ribbonByNight = Color.Hex("ff8a78");

    private readonly List<PageLetter> letters = [];
    private SpriteRenderer sheet = null!;
    /// <summary>
    /// Where the last line begins when the letter is read, and two corners of the sheet: while it is typed, and when it is read.
    /// </summary>
    private Vector2 signature, typedFrom, typedTo, readFrom, readTo;

    /// <summary>The first letters of the lines, which form a message of their own.</summary>
    internal IEnumerable<PageLetter> Firsts => letters.Where(static letter => letter.Column == 0);
    /// <summary>The middle of the sheet's left edge at the end.</summary>
    public Vector2 ReadEdge => new(readFrom.X, (readFrom.Y + readTo.Y) / 2);

    public override void SetUp()
    {
        int tile = 1;
        for (int line = 0; line < TypedLetter.Lines.Length; line++) tile = Write(line, tile);
        // Hide the icons, which would be under the letters. The distance between letters shows the speed.
        foreach (scrFloor floor in lm.listFloors) floor.hideIcon = true;
        MeasureSheet();
        sheet = WorldParts.Fill(new SceneObject("Sheet", level.Transform), Vector2.One);
        (sheet.SortingLayerName, sheet.SortingOrder, sheet.Color) = ("Bg", -5, Color.Hex("f7f1de"));
    }

    public override void Update()
    {
        float closed = reading.Closed, dark = reading.Night;
        Vector2 from = Vector2.Lerp(typedFrom, readFrom, closed), to = Vector2.Lerp(typedTo, readTo, closed);
        (sheet.Size, sheet.Transform.Position) = (to - from, new Vector3((from + to) / 2, 0));
        // Fade out the tile on which the planets wait, because it would cover part of the text.
        if (closed > 0) lm.listFloors[^2].opacity = MathF.Min(lm.listFloors[^2].opacity, 1 - closed);
        foreach (PageLetter letter in letters) Show(letter, closed, dark);
    }

    internal Vector2 ReadPlace(int line, int column)
    {
        int below = TypedLetter.Lines.Length - 1 - line;
        return signature + new Vector2(column * ReadColumn, below * ReadLine + (below > 0 ? AboveSignature : 0));
    }

    /// <returns>The tile after the line.</returns>
    private int Write(int line, int tile)
    {
        RectTransform board = MapWriting.Board($"Line {line}", level.Transform, Vector2.Zero, Vector2.Zero);
        string text = TypedLetter.Lines[line];
        Vector2 place = default;
        for (int column = 0; column < text.Length; column++)
        {
            if (text[column] == ' ') continue;
            if (TypedLetter.IsTyped(text[column])) place = PageLetter.PlaceOf(lm.listFloors[tile++]);
            else place.X += SignStep;
            letters.Add(new PageLetter(PageLetter.Draw(board, text[column]), lm.listFloors[tile - 1], place, line, column));
        }
        return tile;
    }

    private void MeasureSheet()
    {
        PageLetter last = letters[^2];
        signature = last.Place - new Vector2(last.Column * ReadColumn, 0);
        typedFrom = new Vector2(letters.Min(static letter => letter.Place.X) - MarginX, last.Place.Y - MarginBelow);
        typedTo = new Vector2(letters.Max(static letter => letter.Place.X) + MarginX, letters[0].Place.Y + MarginAbove);
        readFrom = signature - new Vector2(ReadMargin);
        readTo = ReadPlace(0, TypedLetter.Lines.Max(static line => line.Length) - 1) + new Vector2(ReadMargin);
    }

    private void Show(PageLetter letter, float closed, float dark)
    {
        bool isFirst = letter.Column == 0;
        bool isTyped = letter.Tile.seqID <= controller.currentSeqID;
        (Vector2 slip, float tiltDeg, Color color) = isTyped ? Typed(letter) : (Vector2.Zero, 0, Waiting(letter));
        // The last letter is only typed after the others have been read.
        float share = letter.Tile.nextfloor.Exists() ? closed : dark, scale = 1 + (ReadScale - 1) * share;
        if (isFirst && closed > 0) scale *= 1 + StruckGrowth * reading.StruckAt(letter.Line);
        Vector2 place = Vector2.Lerp(letter.Place + slip, ReadPlace(letter.Line, letter.Column) + ReadScale * slip, share);
        letter.Put(place, scale, tiltDeg, Color.Mix(color, isFirst ? ribbonByNight : inkByNight, dark));
    }

    /// <summary>
    /// A letter appears together with its tile. Punctuation marks, which have no tile of their own, stay invisible until the
    /// letter before them is typed.
    /// </summary>
    private static Color Waiting(PageLetter letter) => waiting.WithAlpha(TypedLetter.IsTyped(letter.Sign.Content[0]) ? letter.Tile.opacity : 0);

    /// <summary>Early and late presses leave a letter a little beside the line, and misses leave it pale.</summary>
    private static (Vector2 Slip, float TiltDeg, Color Color) Typed(PageLetter letter)
    {
        // Until the tile has faded, the letter keeps part of the colour that it had there.
        Color color = Color.Mix(letter.Column == 0 ? ribbon : ink, waiting, letter.Tile.opacity);
        return letter.Tile.grade switch
        {
            HitMargin.EarlyPerfect => (new Vector2(-0.05f, 0.05f), 4, color),
            HitMargin.LatePerfect => (new Vector2(0.05f, -0.05f), -4, color),
            HitMargin.VeryEarly => (new Vector2(-0.1f, 0.14f), 10, color),
            HitMargin.VeryLate => (new Vector2(0.1f, -0.14f), -10, color),
            HitMargin.FailMiss => (Vector2.Zero, 0, pale),
            _ => (Vector2.Zero, 0, color),
        };
    }
}
