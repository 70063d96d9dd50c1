/*
 * Spreads the lit crystals evenly around the middle and draws their tilts, sizes and sprites from
 * a random generator. The base class calls Arrange only if at least one is lit.
 */
namespace Tessaroon;

/// <summary>Crystals with random sizes and tilts, which stay the same while the sign exists.</summary>
public sealed class WorldLightsDisplay_Crystals : WorldLightsDisplay
{
    public List<Sprite> sprites = [];
    public Sprite bigCrystalSprite = null!;
    /// <summary>Distance between neighbouring lit crystals.</summary>
    public float spacing;

    protected override void Arrange(Transform[] litLights)
    {
        // Two crystals stand at -0.5 and 0.5 times the spacing, three at -1, 0 and 1.
        for (int i = 0; i < litLights.Length; i++) litLights[i].LocalMoveX(spacing * (i - (litLights.Length - 1) / 2f));
        // The fixed seed repeats the same draws at every update. Adding or reordering draws below
        // changes how the crystals look.
        var random = new Random(Id);
        (float From, float To)[] tilts = litLights.Length switch
        {
            1 => [(-5, 5)],
            2 => [(18, 25), (-18, -25)],
            _ => [(20, 25), (-5, 5), (-20, -25)],
        };
        for (int i = 0; i < litLights.Length; i++) litLights[i].LocalEulerDeg = new Vector3(0, 0, Between(tilts[i].From, tilts[i].To));
        for (int i = 0; i < litLights.Length; i++)
        {
            // Turns about half of them upside down, by a negative height.
            bool isUpright = random.Next() % 2 == 1;
            float size = IsBig(i) ? Between(0.9f, 1.1f) : Between(0.75f, 0.9f);
            litLights[i].LocalScale = new Vector3(size, isUpright ? size : -size, size);
        }
        for (int i = 0; i < litLights.Length; i++)
            litLights[i].Object.GetInChildren<SpriteRenderer>()!.Sprite = IsBig(i) ? bigCrystalSprite
                : sprites[random.Next(sprites.Count)];

        bool IsBig(int i) => litLights.Length == 3 && i == 1;
        float Between(float from, float to) => from + (to - from) * random.NextSingle();
    }
}
