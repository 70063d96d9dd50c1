namespace Tessaroon;

/// <summary>What the first letters of the lines say. With the last press they step out of the page, for those who did not look.</summary>
public sealed class Advice(TypedPage page, Reading reading) : StoryPiece
{
    /// <summary>Each letter is the first one of the next line.</summary>
    private static readonly string[] rows = ["PLEASE", "GO TO", "BED"];
    /// <summary>From the middle of the view: in shares of half its width, and in the world's units.</summary>
    private const float Aside = 0.5f, Above = 2.1f;
    private const float ColumnStep = 1.1f, RowStep = 1.6f, Scale = 1.2f;
    /// <summary>Of the interface, in its units.</summary>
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

    /// <summary>"Congratulations! Please go to bed."</summary>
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
