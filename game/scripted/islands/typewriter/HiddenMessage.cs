namespace Tessaroon;

/// <summary>
/// The first letters of the lines read "Please go to bed". After the last press, copies of them leave the page and form these
/// words, for players who haven't noticed.
/// </summary>
public sealed class HiddenMessage(TypedPage page, ReadingSchedule reading) : StoryPiece
{
    /// <summary>The words that the first letters of the lines form, in order.</summary>
    private static readonly string[] messageRows = ["PLEASE", "GO TO", "BED"];
    /// <summary>Position relative to the middle of the view: X as a fraction of half its width, Y in units.</summary>
    private const float OffsetXFraction = 0.5f, OffsetY = 2.1f;
    private const float ColumnStep = 1.1f, RowStep = 1.6f, Scale = 1.2f;
    /// <summary>Height of the interface, in its own units.</summary>
    private const float ScreenHeight = 720;
    private static readonly Color color = Color.Hex("ff8a78");

    private readonly List<(PageLetter Letter, Vector2 Position)> letters = [];

    public override void SetUp()
    {
        RectTransform board = WorldTexts.Area("Advice", level.Transform, Vector2.Zero, Vector2.Zero);
        var firstLetters = new Queue<PageLetter>(page.FirstLetters);
        for (int row = 0; row < messageRows.Length; row++)
            for (int column = 0; column < messageRows[row].Length; column++)
            {
                if (messageRows[row][column] == ' ') continue;
                Vector2 position = new((column - (messageRows[row].Length - 1) / 2f) * ColumnStep, OffsetY - row * RowStep);
                letters.Add((firstLetters.Dequeue() with { Label = PageLetter.MakeText(board, messageRows[row][column]) }, position));
            }
    }

    /// <summary>Moves the congratulations above these words: "Congratulations! Please go to bed."</summary>
    public override void Start()
    {
        foreach (Text? text in (ReadOnlySpan<Text?>)[controller.txtCongrats, controller.txtAllStrictClear])
            if (text.Exists()) text.Transform.TranslateX(OffsetXFraction * Window.Aspect * ScreenHeight / 2);
    }

    public override void Update()
    {
        float progress = reading.Darkness, scale = TypedPage.ReadScale + (Scale - TypedPage.ReadScale) * progress;
        Vector2 centre = level.camy.Transform.Parent!.Position.xy() + new Vector2(OffsetXFraction * level.camy.camobj.HalfView.X, 0);
        foreach ((PageLetter letter, Vector2 position) in letters)
            letter.SetAppearance(Vector2.Lerp(page.ReadPosition(letter.Line, 0), centre + position, progress), scale, 0,
                color.WithAlpha(MathF.Min(1, 4 * progress)));
    }
}
