namespace Tessaroon;

/// <summary>A letter of the page, or a sign that comes with the one before it.</summary>
/// <param name="Sign">As it is drawn, around the middle of its area.</param>
/// <param name="Tile">On which it is typed.</param>
/// <param name="Place">Where it is typed, in the world.</param>
/// <param name="Line">From above, as the column from the left.</param>
internal sealed record PageLetter(Text Sign, scrFloor Tile, Vector2 Place, int Line, int Column)
{
    private const float Size = 1.25f, Area = 200;

    /// <summary>In the typewriter's letters of level texts, which are the same in all languages.</summary>
    public static Text Draw(RectTransform board, char sign)
    {
        RectTransform area = Widgets.Area(board, sign.ToString(), new Vector2(0.5f), Vector2.Zero, new Vector2(Area));
        Font font = QuorBase.gc.courierNewFont with { Weight = 700 };
        Text text = Widgets.Label(area, Size / MapWriting.WorldUnitsPerTextUnit, TextAlign.Centre, font);
        (text.Content, text.ReadsTags, text.Wraps) = (sign.ToString(), false, false);
        return text;
    }

    /// <summary>Where the road has a tile, also while it flies off as the carriage.</summary>
    public static Vector2 PlaceOf(scrFloor tile) => (tile.startPos + tile.offsetPos).xy();

    public void Put(Vector2 place, float scale, float tiltDeg, Color color)
    {
        RectTransform area = Sign.RectTransform;
        area.LocalPosition = new Vector3(place / MapWriting.WorldUnitsPerTextUnit, 0);
        (area.LocalScale, area.LocalEulerDeg, Sign.Color) = (new Vector3(scale, scale, 1), new Vector3(0, 0, tiltDeg), color);
    }
}
