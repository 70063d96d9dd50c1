/*
 * Adds the birth area's outline to the editing side of particle decorations. It is switched
 * together with the clickable area, and each call that enables them recalculates its corners from
 * the current scale and emitter shape.
 */
namespace Tessaroon;

/// <summary>While a level is edited no particles fly: a line shows where they will be born.</summary>
public sealed partial class scrParticleDecoration
{
    private const int CirclePoints = 32;
    private static readonly Color birthColor = Palette.Sky.WithAlpha(0.6f);

    private DecorationOutline? birthArea;

    protected override Vector2 ClickSize => scaleVec;

    private Vector2[] BirthOutline
    {
        get
        {
            if (particleSystem.Shape != EmitterShape.Circle) return DecorationOutline.Box(scaleVec);
            var corners = new Vector2[CirclePoints];
            for (int i = 0; i < CirclePoints; i++)
            {
                (float sin, float cos) = MathF.SinCos(MathF.Tau * i / CirclePoints);
                // Scales each axis separately, so a circle may become an ellipse: radius 0.5 with
                // scale (2, 1) reaches 1 sideways and 0.5 upwards.
                corners[i] = new Vector2(cos, sin) * scaleVec * particleSystem.ShapeRadius;
            }
            return corners;
        }
    }

    public override void SetCollider(bool enable)
    {
        base.SetCollider(enable);
        // Created when first enabled; disabling before that creates nothing.
        if (enable) birthArea = birthArea.OrNull() ?? DecorationOutline.Make(childTransform);
        if (!birthArea.Exists()) return;
        birthArea.Object.SetActive(enable);
        if (enable) birthArea.Follow(childTransform, BirthOutline, birthColor);
    }
}
