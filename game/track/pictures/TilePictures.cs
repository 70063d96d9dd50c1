namespace Tessaroon;

/// <summary>
/// The surfaces, edges and glow of tiles, painted by code. An edge is a row of pixels from the centre line (left) over the tile's
/// edge (middle) to the end of its shadow. Up to the edge, the colours are multiplied with the tile's own; beyond it, the opacity
/// is the strength of the shadow.
/// </summary>
public static class TilePictures
{
    private const int EdgePixels = 1024;
    /// <summary>The line along the edge, as a share of the half width.</summary>
    private const float LineWidth = 0.152f;

    /// <summary>The look of paper: a warm darker line around the tile's own colour.</summary>
    public static readonly Texture EdgeDefault =
        Edge("edge", static depth => depth > 1 - LineWidth ? Color.Hex("D5CAB7") : Color.White, Soft);
    public static readonly Texture EdgeBasic = Edge("basic edge", static _ => Color.White, None);
    public static readonly Texture EdgeMinimal = Edge("minimal edge",
        static depth => Color.White.WithAlpha(depth > 1 - LineWidth / 2 ? 1 : 0.3f), None);
    public static readonly Texture EdgeNeon = Edge("neon edge", static depth => Neon(depth > 1 - LineWidth), Wide);
    public static readonly Texture EdgeNeon2 = Edge("double neon edge",
        static depth => Neon(depth > 1 - LineWidth * 0.75f || depth is > 1 - LineWidth * 2.25f and < 1 - LineWidth * 1.5f), Wide);
    public static readonly Texture EdgeNeonLight = Edge("light neon edge",
        static depth => depth > 1 - LineWidth ? Color.White : new Color(0.8f, 0.8f, 0.83f), Wide);

    /// <summary>For white tiles in daylight: dark as ink with a white line, to stand out from any background.</summary>
    public static Texture EdgeInk(Color ink) =>
        Edge("ink edge", depth => depth > 1 - LineWidth ? Color.Hex("FFFAF0") : ink, Soft);

    public static readonly Texture White = Plain("white", Color.White);
    public static readonly Texture Clear = Plain("clear", Color.Clear);
    /// <summary>The fibres of the paper, too faint to be seen as a pattern.</summary>
    public static readonly Texture Grain =
        new(128, 128, PaintGrain, "grain") { WrapX = WrapMode.Repeat, WrapY = WrapMode.Repeat, HasMipmaps = true };
    public static readonly Texture Gem = new(256, 256, PaintGem, "gem") { HasMipmaps = true };

    /// <summary>One round dot and the gap after it.</summary>
    public static readonly Texture Dots = new(64, 16, PaintDot, "dots") { WrapX = WrapMode.Repeat, HasMipmaps = true };

    /// <summary>A spot of light, one unit of the world wide.</summary>
    public static readonly Sprite Glow = new(new Texture(128, 128, PaintGlow, "glow") { HasMipmaps = true }, pixelsPerUnit: 128);

    /// <summary>Starts painting the textures that most paths need.</summary>
    public static void PaintAhead()
    {
        foreach (Texture texture in new[] { EdgeDefault, Grain, Glow.Texture }) texture.PaintAhead();
    }

    private static Texture Edge(string name, Func<float, Color> line, Func<float, float> shadow) =>
        new(EdgePixels, 1, () => Paint(EdgePixels, 1, (x, _) =>
        {
            float depth = x * 2;
            return depth <= 1 ? line(depth) : Color.White.WithAlpha(shadow(depth - 1));
        }), name)
        { HasMipmaps = true };

    private static Color Neon(bool isLine) => isLine ? Color.White : new Color(0.16f, 0.16f, 0.2f, 0.92f);

    private static float None(float distance) => 0;
    /// <summary>A flat shadow with a soft rim.</summary>
    private static float Soft(float distance) => 0.7f * (1 - SmoothStep(0, 0.3f, distance));
    private static float Wide(float distance) => (1 - distance) * (1 - distance);

    private static float SmoothStep(float from, float to, float value)
    {
        float share = Numbers.Clamp01((value - from) / (to - from));
        return share * share * (3 - 2 * share);
    }

    private static Texture Plain(string name, Color color) => new(1, 1, () => Paint(1, 1, (_, _) => color), name);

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
        var knots = new float[16 * 16];
        for (int i = 0; i < knots.Length; i++) knots[i] = (float)random.NextDouble();
        return Paint(128, 128, (x, y) => Color.Mix(new Color(0.992f, 0.992f, 0.992f), Color.White, Smooth(x * 16, y * 16)));

        float Smooth(float x, float y)
        {
            int left = (int)x, bottom = (int)y;
            float shareX = SmoothStep(0, 1, x - left), shareY = SmoothStep(0, 1, y - bottom);
            float low = Knot(left, bottom) + (Knot(left + 1, bottom) - Knot(left, bottom)) * shareX;
            float high = Knot(left, bottom + 1) + (Knot(left + 1, bottom + 1) - Knot(left, bottom + 1)) * shareX;
            return low + (high - low) * shareY;
        }

        float Knot(int x, int y) => knots[x % 16 + y % 16 * 16];
    }

    /// <summary>A stone cut in eight facets around a flat table.</summary>
    private static byte[] PaintGem() => Paint(256, 256, static (x, y) =>
    {
        Vector2 place = 2 * new Vector2(x - 0.5f, y - 0.5f);
        float turn = MathF.Atan2(place.Y, place.X) / MathF.Tau * 8 + 8;
        float middle = (MathF.Floor(turn) + 0.5f) / 8 * MathF.Tau;
        float out_ = Vector2.Dot(place, new Vector2(MathF.Cos(middle), MathF.Sin(middle)));
        float light = out_ < 0.42f ? 1 : 0.8f + 0.14f * MathF.Sin(middle + 0.6f) - (out_ > 0.76f ? 0.14f : 0);
        return new Color(light, light, light, Numbers.Clamp01((0.84f - out_) * 100));
    });

    /// <summary>Paints rows from the bottom. <paramref name="colorAt"/> gets the position of each pixel, from 0 to 1.</summary>
    internal static byte[] Paint(int width, int height, Func<float, float, Color> colorAt)
    {
        var pixels = new byte[width * height * 4];
        Parallel.For(0, height, y =>
        {
            for (int x = 0, at = y * width * 4; x < width; x++, at += 4)
            {
                Vector4 color =
                    Vector4.Clamp(colorAt((x + 0.5f) / width, (y + 0.5f) / height).ToVector4(), Vector4.Zero, Vector4.One) * 255;
                (pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]) =
                    ((byte)(color.X + 0.5f), (byte)(color.Y + 0.5f), (byte)(color.Z + 0.5f), (byte)(color.W + 0.5f));
            }
        });
        return pixels;
    }
}
