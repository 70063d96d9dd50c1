namespace Tessaroon;

/// <summary>Pictures of the handles, white with a blue edge: a square for resizing and a circle for rotating.</summary>
internal static class GizmoPictures
{
    private const int Pixels = 48;
    private const float EdgeWidth = 8, PixelsPerUnit = 320;

    public static Sprite Scale { get; } = Paint(cornerRadius: 12);
    public static Sprite Rotate { get; } = Paint(cornerRadius: Pixels / 2);

    private static Sprite Paint(float cornerRadius)
    {
        var pixels = new byte[Pixels * Pixels * 4];
        for (int i = 0; i < Pixels * Pixels; i++)
        {
            var place = new Vector2(i % Pixels + 0.5f, i / Pixels + 0.5f);
            Vector2 beyond = Vector2.Abs(place - new Vector2(Pixels / 2f)) - new Vector2(Pixels / 2f - cornerRadius);
            float outside = Vector2.Max(beyond, Vector2.Zero).Length() + Math.Min(Math.Max(beyond.X, beyond.Y), 0) - cornerRadius;
            Color color = Color.Mix(Color.White, Palette.Sky, Math.Clamp(outside + EdgeWidth, 0, 1));
            ((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), (byte)(Math.Clamp(-outside, 0, 1) * 255))
                .CopyTo(pixels.AsSpan(i * 4));
        }
        return new Sprite(new Texture(Pixels, Pixels, pixels, "Handle"), PixelsPerUnit) { Border = new Vector4(Pixels / 2 - 2) };
    }

    private static void CopyTo(this (byte R, byte G, byte B, byte A) color, Span<byte> pixel) =>
        (pixel[0], pixel[1], pixel[2], pixel[3]) = color;
}
