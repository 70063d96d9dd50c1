/*
 * Creates the radar's background, one lamp, the number in the middle and the colour scale, and
 * passes them to a LevelRadar along with small pictures. These pictures are computed once, in
 * static fields, and shared by the radars that Make creates. Both kinds go through Draw, which
 * asks a function for the colour of each pixel of a 16 by 16 grid; a default result is a
 * transparent pixel.
 */
namespace Tessaroon;

/// <summary>Builds the radar, a small display of square pixels that shows what a level demands, and draws its pictures.</summary>
internal static class RadarTemplate
{
    private const int GridSize = 16;
    private static readonly Texture wedge = DrawWedge();
    private static readonly Texture[] planets = [.. Enumerable.Range(0, 4).Select(DrawPlanets)];

    public static LevelRadar Make(RectTransform screen)
    {
        Image plate = Widgets.Plate(screen, Palette.Ink, 12);
        plate.BorderWidth = 2;
        plate.BorderColor = Palette.Line;
        plate.TakesPointer = false;
        // An area of 176 has room for 16 lamps of 10 in each direction, with 1 to spare for each.
        RectTransform pixelArea = Widgets.Area(screen, "Lamps", Vector2.Zero, new Vector2(10), new Vector2(176));
        Image pixel = Widgets.Plate(Widgets.Area(pixelArea, "Lamp", Vector2.Zero, Vector2.Zero, new Vector2(10)), Color.Clear, 2);
        pixel.TakesPointer = false;
        RectTransform number = Widgets.Area(screen, "Difficulty", new Vector2(0.5f), Vector2.Zero, new Vector2(40));
        var colors = new Gradient();
        colors.SetKeys(
            [new(Palette.Mint, 0), new(Palette.Sky, 0.4f), new(Palette.Gold, 0.7f), new(Palette.Coral, 1)],
                [new(1, 0), new(1, 1)]);
        return (LevelRadar)screen.Object.Add(new LevelRadar
        {
            pixelPrefab = pixel, traitTexture = wedge, iconAnimationTextures = planets, rainbowGradient = colors,
            difficultyText = Widgets.Label(number, 20, TextAlign.Centre),
        });
    }

    /// <summary>Draws the lower left quarter of a star. Pixels farther from the middle light up at higher values.</summary>
    private static Texture DrawWedge() => Draw("wedge", static (x, y) =>
    {
        const float middle = GridSize / 2f;
        float right = middle - x - 0.5f, up = middle - y - 0.5f;
        // Leaves out the other three quarters and the pixel next to the middle, (7, 7), where the
        // sum is only 1.
        if (right < 0 || up < 0 || right + up < 2) return default;
        // Runs up to 1 at the corner (0, 0), where the sum is 7.5 + 7.5 = 15. The red channel
        // stores this value.
        float distanceFraction = (right + up) / (2 * middle - 1);
        // The wedge narrows outwards. A difference of 3 is inside at (4, 7), where the limit is
        // 3.1, but outside at (0, 3), where it is 2.3.
        bool isIn = MathF.Abs(right - up) <= 3.5f - 1.5f * distanceFraction;
        return isIn ? ((byte)(255 * MathF.Min(distanceFraction, 1)), (byte)0, (byte)0, (byte)255) : default;
    });

    /// <summary>Draws two planets that orbit each other, a quarter turn per frame.</summary>
    private static Texture DrawPlanets(int frame) => Draw($"planets {frame}", (x, y) =>
    {
        (float sin, float cos) = MathF.SinCos(frame * MathF.PI / 2 + MathF.PI / 4);
        // The grid's middle lies between pixels, at 7.5. The planets are opposite each other, 8
        // apart with radii of 2.6, so they can't overlap. In frame 0, pixel (10, 10) is red and
        // (5, 5) blue.
        Vector2 position = new(x - 7.5f, y - 7.5f), planetPosition = 4 * new Vector2(cos, sin);
        if (Vector2.Distance(position, planetPosition) < 2.6f) return ((byte)255, (byte)92, (byte)86, (byte)255);
        return Vector2.Distance(position, -planetPosition) < 2.6f ? ((byte)56, (byte)184, (byte)255, (byte)255) : default;
    });

    /// <summary>
    /// Pixels are stored row by row with four bytes each: index 35 is x = 3, y = 2 and fills bytes
    /// 140 to 143.
    /// </summary>
    private static Texture Draw(string name, Func<int, int, (byte R, byte G, byte B, byte A)> colorAt)
    {
        var pixels = new byte[GridSize * GridSize * 4];
        for (int i = 0; i < GridSize * GridSize; i++)
            (pixels[4 * i], pixels[4 * i + 1], pixels[4 * i + 2], pixels[4 * i + 3]) = colorAt(i % GridSize, i / GridSize);
        return new Texture(GridSize, GridSize, pixels, name);
    }
}
