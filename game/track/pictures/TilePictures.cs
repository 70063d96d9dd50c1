namespace Tessaroon;

/// <summary>
/// The surfaces, edges and glow of tiles, painted by code. An edge is a row of pixels from the centre line (left) over the tile's
/// edge (middle) to the end of its shadow. Up to the edge, the colours are multiplied with the tile's own; beyond it, the opacity
/// is the strength of the shadow.
/// </summary>
public static class TilePictures
{
    private const int EdgePixels = 1024;
    /// <summary>Width of the line along the edge, as a fraction of the half width.</summary>
    private const float LineWidthFraction = 0.152f;

    /// <summary>The look of paper: a warm darker line around the tile's own colour.</summary>
    public static readonly Texture EdgeDefault =
        MakeEdge("edge", static depth => depth > 1 - LineWidthFraction ? Color.Hex("D5CAB7") : Color.White, SoftShadow);
    public static readonly Texture EdgeBasic = MakeEdge("basic edge", static _ => Color.White, NoShadow);
    public static readonly Texture EdgeMinimal = MakeEdge("minimal edge",
        static depth => Color.White.WithAlpha(depth > 1 - LineWidthFraction / 2 ? 1 : 0.3f), NoShadow);
    public static readonly Texture EdgeNeon = MakeEdge("neon edge", static depth => NeonColor(depth > 1 - LineWidthFraction), WideShadow);
    public static readonly Texture EdgeNeon2 = MakeEdge("double neon edge",
        static depth => NeonColor(depth > 1 - LineWidthFraction * 0.75f
            || depth is > 1 - LineWidthFraction * 2.25f and < 1 - LineWidthFraction * 1.5f), WideShadow);
    public static readonly Texture EdgeNeonLight = MakeEdge("light neon edge",
        static depth => depth > 1 - LineWidthFraction ? Color.White : new Color(0.8f, 0.8f, 0.83f), WideShadow);

    /// <summary>For white tiles in daylight: dark as ink with a white line, to stand out from any background.</summary>
    public static Texture MakeInkEdge(Color ink) =>
        MakeEdge("ink edge", depth => depth > 1 - LineWidthFraction ? Color.Hex("FFFAF0") : ink, SoftShadow);

    public static readonly Texture White = MakePlainTexture("white", Color.White);
    public static readonly Texture Clear = MakePlainTexture("clear", Color.Clear);
    /// <summary>The fibres of the paper, too faint to be seen as a pattern.</summary>
    public static readonly Texture Grain =
        new(128, 128, PaintGrain, "grain") { WrapX = WrapMode.Repeat, WrapY = WrapMode.Repeat, HasMipmaps = true };
    public static readonly Texture Gem = new(256, 256, PaintGem, "gem") { HasMipmaps = true };

    /// <summary>One round dot and the gap after it.</summary>
    public static readonly Texture Dots = new(64, 16, PaintDot, "dots") { WrapX = WrapMode.Repeat, HasMipmaps = true };

    /// <summary>A spot of light, one unit of the world wide.</summary>
    public static readonly Sprite Glow = new(new Texture(128, 128, PaintGlow, "glow") { HasMipmaps = true }, pixelsPerUnit: 128);

    /// <summary>Starts painting the textures that most paths need.</summary>
    public static void PaintInBackground()
    {
        foreach (Texture texture in new[] { EdgeDefault, Grain, Glow.Texture }) texture.CreatePixelsInBackground();
    }

    private static Texture MakeEdge(string name, Func<float, Color> colorAtDepth, Func<float, float> shadowAtDistance) =>
        new(EdgePixels, 1, () => Paint(EdgePixels, 1, (x, _) =>
        {
            float depth = x * 2;
            return depth <= 1 ? colorAtDepth(depth) : Color.White.WithAlpha(shadowAtDistance(depth - 1));
        }), name)
        { HasMipmaps = true };

    private static Color NeonColor(bool isLine) => isLine ? Color.White : new Color(0.16f, 0.16f, 0.2f, 0.92f);

    private static float NoShadow(float distance) => 0;
    /// <summary>A flat shadow with a soft rim.</summary>
    private static float SoftShadow(float distance) => 0.7f * (1 - SmoothStep(0, 0.3f, distance));
    private static float WideShadow(float distance) => (1 - distance) * (1 - distance);

    private static float SmoothStep(float from, float to, float value)
    {
        float fraction = Numbers.Clamp01((value - from) / (to - from));
        return fraction * fraction * (3 - 2 * fraction);
    }

    private static Texture MakePlainTexture(string name, Color color) => new(1, 1, () => Paint(1, 1, (_, _) => color), name);

    private static byte[] PaintGlow() => Paint(128, 128, static (x, y) =>
    {
        float distance = 2 * new Vector2(x - 0.5f, y - 0.5f).Length();
        return Color.White.WithAlpha(MathF.Pow(Numbers.Clamp01(1 - distance), 1.6f));
    });

    private static byte[] PaintDot() => Paint(64, 16, static (x, y) =>
        Color.White.WithAlpha(Numbers.Clamp01(8 - 16 * new Vector2((x - 0.5f) * 4, y - 0.5f).Length())));

    private static byte[] PaintGrain()
    {
        var random = new Random(7);
        var noise = new float[16 * 16];
        for (int i = 0; i < noise.Length; i++) noise[i] = (float)random.NextDouble();
        return Paint(128, 128, (x, y) => Color.Mix(new Color(0.992f, 0.992f, 0.992f), Color.White, InterpolateNoise(x * 16, y * 16)));

        float InterpolateNoise(float x, float y)
        {
            int left = (int)x, bottom = (int)y;
            float fractionX = SmoothStep(0, 1, x - left), fractionY = SmoothStep(0, 1, y - bottom);
            float low = NoiseAt(left, bottom) + (NoiseAt(left + 1, bottom) - NoiseAt(left, bottom)) * fractionX;
            float high = NoiseAt(left, bottom + 1) + (NoiseAt(left + 1, bottom + 1) - NoiseAt(left, bottom + 1)) * fractionX;
            return low + (high - low) * fractionY;
        }

        float NoiseAt(int x, int y) => noise[x % 16 + y % 16 * 16];
    }

    /// <summary>A stone cut in eight facets around a flat table.</summary>
    private static byte[] PaintGem() => Paint(256, 256, static (x, y) =>
    {
        Vector2 position = 2 * new Vector2(x - 0.5f, y - 0.5f);
        float facetPosition = MathF.Atan2(position.Y, position.X) / MathF.Tau * 8 + 8;
        float facetAngle = (MathF.Floor(facetPosition) + 0.5f) / 8 * MathF.Tau;
        float distance = Vector2.Dot(position, new Vector2(MathF.Cos(facetAngle), MathF.Sin(facetAngle)));
        float light = distance < 0.42f ? 1 : 0.8f + 0.14f * MathF.Sin(facetAngle + 0.6f) - (distance > 0.76f ? 0.14f : 0);
        return new Color(light, light, light, Numbers.Clamp01((0.84f - distance) * 100));
    });

    /// <summary>Paints rows from the bottom. <paramref name="colorAt"/> gets the position of each pixel, from 0 to 1.</summary>
    internal static byte[] Paint(int width, int height, Func<float, float, Color> colorAt)
    {
        var pixels = new byte[width * height * 4];
        Parallel.For(0, height, y =>
        {
            for (int x = 0, offset = y * width * 4; x < width; x++, offset += 4)
            {
                Vector4 color =
                    Vector4.Clamp(colorAt((x + 0.5f) / width, (y + 0.5f) / height).ToVector4(), Vector4.Zero, Vector4.One) * 255;
                pixels[offset] = (byte)(color.X + 0.5f);
                pixels[offset + 1] = (byte)(color.Y + 0.5f);
                pixels[offset + 2] = (byte)(color.Z + 0.5f);
                pixels[offset + 3] = (byte)(color.W + 0.5f);
            }
        });
        return pixels;
    }
}
