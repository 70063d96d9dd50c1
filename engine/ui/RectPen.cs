using System.Numerics;

namespace Tessaroon.Engine;

/// <summary>Adds boxes, pictures and glyphs to the list of quads, given in the space of an interface rectangle.</summary>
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

    /// <summary>A pen that draws everything rotated anticlockwise about a point.</summary>
    public RectPen Rotated(Vector2 centre, float angleDeg)
    {
        (float sin, float cos) = MathF.SinCos(angleDeg * Rotations.DegToRad);
        Vector3 rotatedRight = right * cos + up * sin, rotatedUp = up * cos - right * sin;
        Vector3 fixedPoint = origin + right * centre.X + up * centre.Y;
        return new RectPen(quads, fixedPoint - rotatedRight * centre.X - rotatedUp * centre.Y, rotatedRight, rotatedUp);
    }

    public void Picture(
        Texture? texture, Material? material, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, Color color) =>
        Fill(quads.Add(texture, material), min, max, uvMin, uvMax, color, default, QuadKind.Picture);

    /// <summary>Draws a glyph that is a picture, such as an emoji, with only the opacity of the text's colour.</summary>
    public void Picture(in GlyphImage image, Vector2 pen, float size, float alpha) =>
        Picture(image.Page, null, pen + image.Min * size, pen + image.Max * size, image.UvMin, image.UvMax, Color.White.WithAlpha(alpha));

    /// <summary>Draws a triangular part of a picture. The corners are fractions of its width and height.</summary>
    public void Triangle(Texture texture, Material? material, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, Color color,
        Vector2 a, Vector2 b, Vector2 c)
    {
        bool isIcon = texture is GlyphPage;
        Span<QuadVertex> corners = quads.Add(texture, isIcon ? null : material);
        ReadOnlySpan<Vector2> fractions = [a, b, c, c];
        for (int i = 0; i < 4; i++)
        {
            Vector2 position = min + (max - min) * fractions[i];
            corners[i] = new QuadVertex
            {
                Position = origin + right * position.X + up * position.Y,
                Uv = uvMin + (uvMax - uvMin) * fractions[i],
                Color = color,
                Shape = isIcon ? iconShape : default,
                Kind = (float)(isIcon ? QuadKind.Glyph : QuadKind.Picture),
            };
        }
    }

    /// <summary>Draws an icon from a glyph page.</summary>
    public void Icon(Texture page, Vector2 min, Vector2 max, Vector2 uvMin, Vector2 uvMax, Color color) =>
        Fill(quads.Add(page), min, max, uvMin, uvMax, color, iconShape, QuadKind.Glyph);

    /// <summary>Draws a box in one colour, or only its border if a border width is given.</summary>
    public void Box(Vector2 min, Vector2 max, float cornerRadius, float borderWidth, Color color)
    {
        Vector2 half = (max - min) / 2;
        var shape = new Vector4(half, MathF.Min(cornerRadius, MathF.Min(half.X, half.Y)), borderWidth);
        // Make the quad a little larger than the box, to leave room for its soft edge.
        Vector2 margin = Vector2.One / MathF.Max(right.Length(), 1e-6f);
        Fill(quads.Add(null), min - margin, max + margin, -half - margin, half + margin, color, shape, QuadKind.Box);
    }

    /// <param name="slant">Horizontal shift for each unit of height above the baseline.</param>
    /// <param name="shape">
    /// Four numbers: the distance field's value at the letter's edge, the softness of that edge, the value at the edge of the
    /// letter that will be drawn on top, and how much of the area below that letter is left out.
    /// </param>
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
