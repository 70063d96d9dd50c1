namespace Tessaroon;

/// <summary>A patch of thin paint behind a blot. It may be the sea at first, and the sky when the sheet is turned.</summary>
/// <param name="At">Position relative to the middle of the blot, in units.</param>
/// <param name="Reach">Half its width and height.</param>
public sealed record InkWash(Color Color, Vector2 At, Vector2 Reach)
{
    /// <summary>Extra room around the patch for its uneven edge.</summary>
    private const float Margin = 0.4f;

    public SpriteRenderer Lay(Transform blot, int order)
    {
        SpriteRenderer patch = WorldParts.Fill(WorldParts.Holder(blot, "Wash", At), 2 * (Reach + new Vector2(Margin)), "Scenery/Wash");
        (patch.SortingLayerName, patch.SortingOrder, patch.Color) = ("Bg", order, Color);
        return patch;
    }
}
