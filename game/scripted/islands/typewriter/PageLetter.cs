namespace Tessaroon;

/// <summary>A letter on the page, or a punctuation mark that appears with the letter before it.</summary>
/// <param name="Label">The text object, in the middle of its area.</param>
/// <param name="Tile">The tile on which it is printed.</param>
/// <param name="PrintPosition">World position at which it is printed.</param>
/// <param name="Line">Counted from the top, and <paramref name="Column"/> from the left.</param>
internal sealed record PageLetter(Text Label, scrFloor Tile, Vector2 PrintPosition, int Line, int Column)
{
    private const float LetterSize = 1.25f, AreaSize = 200;

    /// <summary>Creates the text object, in the typewriter font of level texts, which is the same in all languages.</summary>
    public static Text MakeText(RectTransform board, char character)
    {
        RectTransform area = Widgets.Area(board, character.ToString(), new Vector2(0.5f), Vector2.Zero, new Vector2(AreaSize));
        Font font = QuorBase.gc.courierNewFont with { Weight = 700 };
        Text text = Widgets.Label(area, LetterSize / WorldTexts.WorldUnitsPerTextUnit, TextAlign.Centre, font);
        text.Content = character.ToString();
        text.ReadsTags = false;
        text.Wraps = false;
        return text;
    }

    /// <summary>The tile's own position on the path, even while the tile carries the planets to the next line.</summary>
    public static Vector2 PositionOf(scrFloor tile) => (tile.startPos + tile.offsetPos).xy();

    public void SetAppearance(Vector2 position, float scale, float tiltDeg, Color color)
    {
        RectTransform area = Label.RectTransform;
        area.LocalPosition = new Vector3(position / WorldTexts.WorldUnitsPerTextUnit, 0);
        area.LocalScale = new Vector3(scale, scale, 1);
        area.LocalEulerDeg = new Vector3(0, 0, tiltDeg);
        Label.Color = color;
    }
}
