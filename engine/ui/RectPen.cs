using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Draws upright rectangles, given in the space of one interface rectangle, into the list of quads.</summary>
internal readonly struct RectPen
{
    private static readonly Vector4 iconShape = new(0.5f, 0, 0, 0);

    private readonly QuadList quads;
    private readonly Vector3 origin, right, up;

    public RectPen(QuadList quads, in Matrix4x4 toWorld)
        : this(quads, toWorld.Translation, new(toWorld.M11, toWorld.M12, toWorld.M13), new(toWorld.M21, toWorld.M22, toWorld.M23))
    {
    }

    private RectPen(QuadList quads, Vector3 origin, Vector3 right, Vector3 up) =>
        (this.quads, this.origin, this.right, this.up) = (quads, origin, right, up);

    /// <summary>Draws the same turned about a point, anticlockwise.</summary>
    public RectPen Turned(Vector2 centre, float angleDeg)
    {
        (float sin, float cos) = MathF.SinCos(angleDeg * Rotations.DegToRad);
        Vector3 turnedRight = right * cos + up * sin, turnedUp = up * cos - right * sin;
        Vector3 fixedPoint = origin + right * centre.X + up * centre.Y;
        return new RectPen(quads, fixedPoint - turnedRight * centre.X - turnedUp * centre.Y, turnedRight, turnedUp);
    }

    public void Picture(
        Texture? texture, Material? material, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, Color color) =>
        Fill(quads.Add(texture, material), min, max, uvMin, uvMax, color, default, QuadKind.Picture);

    /// <summary>A letter that is a picture: of the text's colour it takes the opacity alone.</summary>
    public void Picture(in GlyphImage image, Vector2 pen, float size, float alpha) =>
        Picture(image.Page, null, pen + image.Min * size, pen + image.Max * size, image.UvMin, image.UvMax, Color.White.WithAlpha(alpha));

    /// <summary>A part of a picture; the corners are shares of its width and height.</summary>
    public void Triangle(Texture texture, Material? material, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, Color color,
        Vector2 a, Vector2 b, Vector2 c)
    {
        bool isIcon = texture is GlyphPage;
        Span<QuadVertex> corners = quads.Add(texture, isIcon ? null : material);
        ReadOnlySpan<Vector2> shares = [a, b, c, c];
        for (int i = 0; i < 4; i++)
        {
            Vector2 place = min + (max - min) * shares[i];
            corners[i] = new QuadVertex
            {
                Position = origin + right * place.X + up * place.Y,
                Uv = uvMin + (uvMax - uvMin) * shares[i],
                Color = color,
                Shape = isIcon ? iconShape : default,
                Kind = (float)(isIcon ? QuadKind.Glyph : QuadKind.Picture),
            };
        }
    }

    /// <summary>A drawing from the glyphs' pages.</summary>
    public void Icon(Texture page, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, Color color) =>
        Fill(quads.Add(page), min, max, uvMin, uvMax, color, iconShape, QuadKind.Glyph);

    /// <summary>A plain box; with a ring width only its border.</summary>
    public void Box(Vector2 min, Vector2 max, float cornerRadius, float ringWidth, Color color)
    {
        Vector2 half = (max - min) / 2;
        var shape = new Vector4(half, MathF.Min(cornerRadius, MathF.Min(half.X, half.Y)), ringWidth);
        // A little larger than the box, so that its soft edge has room.
        Vector2 margin = Vector2.One / MathF.Max(right.Length(), 1e-6f);
        Fill(quads.Add(null), min - margin, max + margin, -half - margin, half + margin, color, shape, QuadKind.Box);
    }

    /// <param name="slant">Steps to the right for each step up from the baseline.</param>
    /// <param name="shape">Where the letter's edge lies in its distance field, and how soft it is; then the edge of a letter
    /// to be drawn over this one, and how much of what lies under that is left out.</param>
    public void Glyph(in GlyphImage image, Vector2 pen, float size, float slant, Color color, Vector4 shape)
    {
        Span<QuadVertex> corners = quads.Add(image.Page);
        Fill(corners, pen + image.Min * size, pen + image.Max * size, image.UvMin, image.UvMax, color,
            shape, QuadKind.Glyph);
        if (slant == 0) return;
        corners[0].Position += right * (slant * image.Min.Y * size);
        corners[1].Position += right * (slant * image.Min.Y * size);
        corners[2].Position += right * (slant * image.Max.Y * size);
        corners[3].Position += right * (slant * image.Max.Y * size);
    }

    private void Fill(Span<QuadVertex> corners, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, Color color,
        Vector4 shape, QuadKind kind)
    {
        Vector3 lowerLeft = origin + right * min.X + up * min.Y, across = right * (max.X - min.X), upwards = up * (max.Y - min.Y);
        var corner = new QuadVertex { Color = color, Shape = shape, Kind = (float)kind };
        corners[0] = corner with { Position = lowerLeft, Uv = uvMin };
        corners[1] = corner with { Position = lowerLeft + across, Uv = new Vector2(uvMax.X, uvMin.Y) };
        corners[2] = corner with { Position = lowerLeft + across + upwards, Uv = uvMax };
        corners[3] = corner with { Position = lowerLeft + upwards, Uv = new Vector2(uvMin.X, uvMax.Y) };
    }
}
