namespace Tessaroon;

/// <summary>
/// The first letters of the lines read "Please go to bed". After the last press, copies of them leave the page and form these
/// words, for players who haven't noticed.
/// </summary>
public sealed class Advice(TypedPage page, Reading reading) : StoryPiece
{
    /// <summary>The words that the first letters of the lines form, in order.</summary>
    private static readonly string[] rows = ["PLEASE", "GO TO", "BED"];
    /// <summary>Position relative to the middle of the view: Aside as a share of half its width, Above in units.</summary>
    private const float Aside = 0.5f, Above = 2.1f;
    private const float ColumnStep = 1.1f, RowStep = 1.6f, Scale = 1.2f;
    /// <summary>Height of the interface, in its own units.</summary>
    private const float ScreenHeight = 720;
    private static readonly Color color = Color.Hex("ff8a78");

    private readonly List<(PageLetter Letter, Vector2 Place)> letters = [];

    public override void SetUp()
    {
        RectTransform board = MapWriting.Board("Advice", level.Transform, Vector2.Zero, Vector2.Zero);
        var firsts = new Queue<PageLetter>(page.Firsts);
        for (int row = 0; row < rows.Length; row++)
            for (int column = 0; column < rows[row].Length; column++)
            {
                if (rows[row][column] == ' ') continue;
                Vector2 place = new((column - (rows[row].Length - 1) / 2f) * ColumnStep, Above - row * RowStep);
                letters.Add((firsts.Dequeue() with { Sign = PageLetter.Draw(board, rows[row][column]) }, place));
            }
    }

    /// <summary>Moves the congratulations above these words: "Congratulations! Please go to bed."</summary>
    public override void Start()
    {
        foreach (Text? text in (ReadOnlySpan<Text?>)[controller.txtCongrats, controller.txtAllStrictClear])
            if (text.Exists()) text.Transform.TranslateX(Aside * Window.Aspect * ScreenHeight / 2);
    }

    public override void Update()
    {
        float share = reading.Night, scale = TypedPage.ReadScale + (Scale - TypedPage.ReadScale) * share;
        Vector2 middle = level.camy.Transform.Parent!.Position.xy() + new Vector2(Aside * level.camy.camobj.HalfView.X, 0);
        foreach ((PageLetter letter, Vector2 place) in letters)
            letter.Put(Vector2.Lerp(page.ReadPlace(letter.Line, 0), middle + place, share), scale, 0, color.WithAlpha(MathF.Min(1, 4 * share)));
    }
}
