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
        const float pixel = 2 * margin / FramePixels;
        return TilePictures.Paint(Columns * FramePixels, Rows * FramePixels, (x, y) =>
        {
            int frame = (int)(x * Columns) + (int)(y * Rows) * Columns;
            if (frame >= PlanetSprite.frameCount) return color.WithAlpha(0);
            Vector2 place = (new Vector2(x * Columns % 1, y * Rows % 1) - new Vector2(0.5f)) * 2 * margin;
            float light = 0.75f * Numbers.Clamp01(0.5f - DistanceToLight(place, frame) / pixel);
            return Color.Mix(color, Color.White, light).WithAlpha(Numbers.Clamp01(0.5f - (place.Length() - 1) / pixel));
        });
    }

    /// <summary>The light is a round-ended arc on the upper left.</summary>
    private static float DistanceToLight(Vector2 place, int frame)
    {
        const float radius = 0.68f, halfWidth = 0.09f, middleDeg = 116.5f, halfDeg = 48.5f;
        float swingDeg = 7 * MathF.Sin(frame * MathF.Tau / PlanetSprite.frameCount);
        Vector2 upright = place.GetRotatedVector((90 - middleDeg - swingDeg) * MathF.PI / 180);
        (float endX, float endY) = MathF.SinCos(halfDeg * MathF.PI / 180);
        bool isBeside = MathF.Abs(upright.X) * endY <= upright.Y * endX;
        float distance = isBeside
            ? MathF.Abs(upright.Length() - radius)
            : (new Vector2(MathF.Abs(upright.X), upright.Y) - radius * new Vector2(endX, endY)).Length();
        return distance - halfWidth;
    }
}
