namespace Tessaroon;

/// <summary>A judgement word in the world. The controller keeps a pool of them for each judgement.</summary>
public sealed class scrHitTextMesh : HitWord
{
    private const int OrderAboveTiles = 100;

    public Canvas meshRenderer = null!;

    protected override Transform Carrier => Transform;

    public override void Init(HitMargin hitMargin)
    {
        meshRenderer = Get<Canvas>()!;
        meshRenderer.SortingOrder = OrderAboveTiles;
        base.Init(hitMargin);
    }

    protected override Color ColourOf(HitMargin margin) => gc.hitMarginColours.Of(margin);
}
