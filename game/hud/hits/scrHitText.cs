namespace Tessaroon;

/// <summary>A judgement word in the style of the showcase mode: smaller, slanted, and in only two colours.</summary>
public sealed class scrHitText : scrHitTextMesh
{
    protected override float OpaqueSeconds => 0.25f;
    protected override float FadeSeconds => 0.8f;
    protected override float DefaultRotationDeg => 25;

    public override void Init(HitMargin hitMargin)
    {
        base.Init(hitMargin);
        text.Size = MathF.Round(0.65f * text.Size);
        text.Color = gc.hitMarginColours.Of(
            hitMargin is HitMargin.EarlyPerfect or HitMargin.Perfect or HitMargin.LatePerfect ? HitMargin.Perfect : HitMargin.TooLate);
        text.OutlineColor = Color.Black;
    }
}
