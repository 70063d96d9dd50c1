namespace Tessaroon;

/// <summary>
/// The bodies of the planets: flip-books of eleven frames in four columns, from the lower left. The light on them swings
/// a little, as on a lamp that hangs.
/// </summary>
public static class PlanetPictures
{
    private const int FramePixels = 128, Columns = 4, Rows = 3;

    public static readonly Texture White = Body("white planet", Color.White);
    public static readonly Texture Red = Body("red planet", Color.Hex("FF5C56"));
    public static readonly Texture Blue = Body("blue planet", Color.Hex("38B8FF"));
    public static readonly Texture Gold = Body("gold planet", Color.Hex("FFC857"));

    private static Texture Body(string name, Color color) =>
        new(Columns * FramePixels, Rows * FramePixels, () => Paint(color), name) { HasMipmaps = true };

    private static byte[] Paint(Color color)
    {
        // In radii of the body, which leaves a margin so that the frames do not run into each other.
        const float margin = 1.08f;
        var lights = new LineDrawing[PlanetSprite.frameCount];
        for (int i = 0; i < lights.Length; i++)
        {
            float swing = 7 * MathF.Sin(i * MathF.Tau / lights.Length);
            lights[i] = new LineDrawing { Radius = 0.09f }.Arc(default, 0.68f, 165 + swing, 68 + swing);
        }
        return TilePictures.Paint(Columns * FramePixels, Rows * FramePixels, (x, y) =>
        {
            int frame = (int)(x * Columns) + (int)(y * Rows) * Columns;
            if (frame >= lights.Length) return color.WithAlpha(0);
            Vector2 place = (new Vector2(x * Columns % 1, y * Rows % 1) - new Vector2(0.5f)) * 2 * margin;
            const float pixel = 2 * margin / FramePixels;
            float light = 0.75f * Numbers.Clamp01(0.5f - lights[frame].DistanceTo(place) / pixel);
            return Color.Mix(color, Color.White, light).WithAlpha(Numbers.Clamp01(0.5f - (place.Length() - 1) / pixel));
        });
    }
}
