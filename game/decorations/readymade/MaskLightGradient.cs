namespace Tessaroon;

/// <summary>
/// The rim of a light in a dark level: cuts its parent's shape out of the darkness, and softens the edge with a dark gradient,
/// which fades together with the darkness.
/// </summary>
public sealed class MaskLightGradient : QuorBase
{
    public SpriteRenderer spriteRenderer = null!;
    /// <summary>The decoration tagged "darkness"; null if the level has none.</summary>
    public SpriteRenderer? darkness;
    /// <summary>The parent's shape, which is only used as a mask.</summary>
    public SpriteRenderer spriteMask = null!;

    public override void Start()
    {
        spriteRenderer = Get<SpriteRenderer>()!;
        spriteMask = Transform.Parent!.Object.Get<SpriteRenderer>()!;
        darkness = Level.FindDecorationComponent<SpriteRenderer>("darkness");
        if (darkness == null) return;
        spriteMask.NextMask = darkness.Mask;
        darkness.Mask = spriteMask;
        darkness.IsOutsideMask = true;
        (spriteRenderer.SortingLayer, spriteRenderer.SortingOrder) = (darkness.SortingLayer, darkness.SortingOrder);
    }

    public override void Update()
    {
        if (!darkness.Exists()) return;
        float alpha = darkness.Color.A;
        spriteRenderer.Color = Color.White.WithAlpha(alpha);
        spriteMask.Enabled = alpha > 0;
    }
}
