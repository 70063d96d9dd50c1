namespace Tessaroon;

/// <summary>A letter on the page, or a punctuation mark that appears with the letter before it.</summary>
/// <param name="Sign">The text object, in the middle of its area.</param>
/// <param name="Tile">The tile on which it is printed.</param>
/// <param name="Place">World position at which it is printed.</param>
/// <param name="Line">Counted from the top, and <paramref name="Column"/> from the left.</param>
internal sealed record PageLetter(Text Sign, scrFloor Tile, Vector2 Place, int Line, int Column)
{
    private const float Size = 1.25f, Area = 200;

    /// <summary>Creates the text object, in the typewriter font of level texts, which is the same in all languages.</summary>
    public static Text Draw(RectTransform board, char sign)
    {
        RectTransform area = Widgets.Area(board, sign.ToString(), new Vector2(0.5f), Vector2.Zero, new Vector2(Area));
        Font font = QuorBase.gc.courierNewFont with { Weight = 700 };
        Text text = Widgets.Label(area, Size / MapWriting.WorldUnitsPerTextUnit, TextAlign.Centre, font);
        (text.Content, text.ReadsTags, text.Wraps) = (sign.ToString(), false, false);
        return text;
    }

    /// <summary>The tile's own position on the path, even while the tile carries the planets to the next line.</summary>
    public static Vector2 PlaceOf(scrFloor tile) => (tile.startPos + tile.offsetPos).xy();

    public void Put(Vector2 place, float scale, float tiltDeg, Color color)
    {
        RectTransform area = Sign.RectTransform;
        area.LocalPosition = new Vector3(place / MapWriting.WorldUnitsPerTextUnit, 0);
        (area.LocalScale, area.LocalEulerDeg, Sign.Color) = (new Vector3(scale, scale, 1), new Vector3(0, 0, tiltDeg), color);
    }
}
