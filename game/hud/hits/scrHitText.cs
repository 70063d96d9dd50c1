namespace Tessaroon;

/// <summary>The twin of <see cref="scrHitTextMesh"/> for a text that hangs on a canvas of its own.</summary>
public sealed class scrHitText : HitWord
{
    private const float OutlineShade = 0.3f;

    public Transform canvas = null!;

    protected override Transform Carrier => canvas;

    public override void Init(HitMargin hitMargin)
    {
        canvas = Transform.Parent!;
        base.Init(hitMargin);
        text.EffectsIgnoreAlpha = true;
        text.OutlineWidth = 1;
        if (!wendrel) return;
        text.Size = MathF.Round(text.Size * 0.65f);
        text.OutlineColor = Color.Black;
    }

    public override void Show(Vector3 position, float angle)
    {
        base.Show(position, angle);
        if (!wendrel) return;
        canvas.LocalPosition = canvas.LocalPosition with { Y = 1 };
        canvas.LocalEulerDeg = new Vector3(90, 0, 25);
    }

    protected override Color ColourOf(HitMargin margin)
    {
        ColourSchemeHitMargin colours = gc.hitMarginColours;
        if (wendrel)
            return margin is >= HitMargin.EarlyPerfect and <= HitMargin.LatePerfect
                ? colours.colourPerfect
                : colours.colourTooLate;
        return margin switch
        {
            HitMargin.Multipress => colours.colourTooLate,
            HitMargin.FailMiss or HitMargin.FailOverload or HitMargin.Auto => text.Color,
            _ => colours.Of(margin),
        };
    }

    protected override float AlphaAt(float seconds) =>
        wendrel ? FadeOut(seconds, after: 0.25f, over: 0.8f) : base.AlphaAt(seconds);

    protected override void Animate()
    {
        base.Animate();
        if (!wendrel) text.OutlineColor = (text.Color * OutlineShade).WithAlpha(FadeOut(timer, after: 0.25f, over: 0.5f));
    }
}
