/*
 * Draws the two handle pictures pixel by pixel when the class is first used. Both come from
 * MakeSprite, which measures how far each pixel lies from the edge of a rounded square; a corner
 * radius of half the texture turns that square into a circle.
 */
namespace Tessaroon;

/// <summary>Pictures of the handles, white with a blue edge: a square for resizing and a circle for rotating.</summary>
internal static class GizmoPictures
{
    private const int TextureSize = 48;
    private const float BorderWidth = 8, PixelsPerUnit = 320;

    public static Sprite Scale { get; } = MakeSprite(cornerRadius: 12);
    public static Sprite Rotate { get; } = MakeSprite(cornerRadius: TextureSize / 2);

    private static Sprite MakeSprite(float cornerRadius)
    {
        var pixels = new byte[TextureSize * TextureSize * 4];
        for (int i = 0; i < TextureSize * TextureSize; i++)
        {
            var position = new Vector2(i % TextureSize + 0.5f, i / TextureSize + 0.5f);
            // Offset from the centre of the nearest corner's arc. With radius 12, the pixel in
            // column 0, row 24 gets (11.5, -11.5), so its distance is 11.5 + 0 - 12 = -0.5: just
            // inside, with half opacity.
            Vector2 cornerOffset = Vector2.Abs(position - new Vector2(TextureSize / 2f)) - new Vector2(TextureSize / 2f - cornerRadius);
            float distanceOutside = Vector2.Max(cornerOffset, Vector2.Zero).Length()
                + Math.Min(Math.Max(cornerOffset.X, cornerOffset.Y), 0) - cornerRadius;
            Color color = Color.Mix(Color.White, Palette.Sky, Math.Clamp(distanceOutside + BorderWidth, 0, 1));
            ((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), (byte)(Math.Clamp(-distanceOutside, 0, 1) * 255))
                .CopyTo(pixels.AsSpan(i * 4));
        }
        // Borders of 22 pixels on 48 leave 4 in the middle.
        return new Sprite(new Texture(TextureSize, TextureSize, pixels, "Handle"), PixelsPerUnit) { Border = new Vector4(TextureSize / 2 - 2) };
    }

    private static void CopyTo(this (byte R, byte G, byte B, byte A) color, Span<byte> pixel) =>
        (pixel[0], pixel[1], pixel[2], pixel[3]) = color;
}
