using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Draws a texture without a sprite, such as the picture of a camera, with any material.</summary>
public sealed class RawImage : Graphic
{
    public Texture? Texture { get; set; }
    /// <summary>The part that is shown, as fractions of the texture.</summary>
    public Vector2 UvMin { get; set; }
    public Vector2 UvMax { get; set; } = Vector2.One;

    internal override void Write(QuadList quads, float alpha)
    {
        Color color = TintedColor(alpha);
        if (color.A <= 0 || (Texture != null && !Texture.Exists())) return;
        new RectPen(quads, RectTransform.LocalToWorld)
            .Picture(Texture, Material, RectTransform.Min, RectTransform.Max, UvMin, UvMax, color);
    }
}
