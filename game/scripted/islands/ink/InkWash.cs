namespace Tessaroon;

/// <summary>A patch of thin paint behind a blot. It may be the sea at first, and the sky when the sheet is turned.</summary>
/// <param name="Offset">Position relative to the middle of the blot, in units.</param>
/// <param name="HalfSize">Half its width and height.</param>
public sealed record InkWash(Color Color, Vector2 Offset, Vector2 HalfSize)
{
    /// <summary>Extra room around the patch for its uneven edge.</summary>
    private const float Margin = 0.4f;

    public SpriteRenderer AddTo(Transform blot, int order)
    {
        SpriteRenderer renderer = WorldParts.Fill(WorldParts.Holder(blot, "Wash", Offset), 2 * (HalfSize + new Vector2(Margin)), "Scenery/Wash");
        renderer.SortingLayerName = "Bg";
        renderer.SortingOrder = order;
        renderer.Color = Color;
        return renderer;
    }
}
