using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>
/// Draws a sprite or icon, fitted to its rectangle. Without a sprite, draws a box in one colour, which can have round corners and
/// a border.
/// </summary>
public sealed class Image : Graphic
{
    public Sprite? Sprite { get; set; }
    public bool KeepsAspect { get; set; }
    /// <summary>Fraction of the sprite that is shown: less than 1 leaves a sector, clockwise from the top.</summary>
    public float FillAmount { get; set; } = 1;
    /// <summary>Whether the pointer passes through transparent parts of the sprite.</summary>
    public bool IsHitOnlyWhereOpaque { get; set; }
    /// <summary>In units of the canvas; only without a sprite.</summary>
    public float CornerRadius { get; set; }
    public float BorderWidth { get; set; }
    public Color BorderColor { get; set; }

    internal override void Write(QuadList quads, float alpha)
    {
        RectTransform rect = RectTransform;
        var pen = new RectPen(quads, rect.LocalToWorld);
        Vector2 min = rect.Min, max = rect.Max;
        Color color = TintedColor(alpha);
        if (Sprite == null)
        {
            if (color.A > 0) pen.Box(min, max, CornerRadius, 0, color);
            if (BorderWidth > 0) pen.Box(min, max, CornerRadius, BorderWidth, BorderColor.WithAlpha(BorderColor.A * alpha));
            return;
        }
        if (color.A <= 0 || !Sprite.Texture.Exists()) return;
        if (KeepsAspect) ShrinkToAspect(ref min, ref max, Sprite.SizeInPixels);
        var textureSize = new Vector2(Sprite.Texture.Width, Sprite.Texture.Height);
        Vector2 uvMin = Sprite.Min / textureSize, uvMax = (Sprite.Min + Sprite.SizeInPixels) / textureSize;
        if (FillAmount < 1) WriteSector(pen, min, max, uvMin, uvMax, color);
        else if (Sprite.Texture is GlyphPage) pen.Icon(Sprite.Texture, min, max, uvMin, uvMax, color);
        else pen.Picture(Sprite.Texture, Material, min, max, uvMin, uvMax, color);
    }

    internal override bool IsHit(Vector2 localPoint)
    {
        if (!base.IsHit(localPoint)) return false;
        if (!IsHitOnlyWhereOpaque || Sprite is not { Texture.IsDestroyed: false }) return true;
        Vector2 min = RectTransform.Min, max = RectTransform.Max;
        if (KeepsAspect) ShrinkToAspect(ref min, ref max, Sprite.SizeInPixels);
        Vector2 fraction = (localPoint - min) / (max - min);
        return fraction is { X: >= 0 and < 1, Y: >= 0 and < 1 } && Sprite.IsVisibleAt(Sprite.Min + fraction * Sprite.SizeInPixels);
    }

    /// <summary>Draws the sector as triangles from the centre, split at the corners of the rectangle.</summary>
    private void WriteSector(in RectPen pen, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, Color color)
    {
        float from = 0;
        for (float to = 1f / 8; from < FillAmount; to += 1f / 4)
        {
            float end = MathF.Min(to, FillAmount);
            pen.Triangle(Sprite!.Texture, Material, min, max, uvMin, uvMax, color, new Vector2(0.5f), PointOnEdge(from), PointOnEdge(end));
            from = end;
        }
    }

    /// <summary>
    /// The point on the edge to which a clock hand points after a fraction of a turn, as fractions of width and height.
    /// </summary>
    private static Vector2 PointOnEdge(float fraction)
    {
        (float sin, float cos) = MathF.SinCos(fraction * MathF.Tau);
        return new Vector2(0.5f) + new Vector2(sin, cos) / (2 * MathF.Max(MathF.Abs(sin), MathF.Abs(cos)));
    }

    private static void ShrinkToAspect(ref Vector2 min, ref Vector2 max, Vector2 pictureSize)
    {
        Vector2 size = max - min, scale = size / pictureSize;
        Vector2 margin = (size - pictureSize * MathF.Min(scale.X, scale.Y)) / 2;
        min += margin;
        max -= margin;
    }
}
