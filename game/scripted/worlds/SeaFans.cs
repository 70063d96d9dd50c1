using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Fans on the sea floor that grow with their frequency bands of the song, and small lights between them that glow with one of
/// these bands, except with reduced effects or low quality.
/// </summary>
public sealed class SeaFans : StoryPiece
{
    private const float FanDistance = 1.5f, TwoPi = 2 * MathF.PI;
    /// <summary>Stripes of light from above. The picture repeats without a seam.</summary>
    private static readonly Sprite lightSprite = new(new Texture(128, 16, static () => TilePictures.Paint(128, 16, static (x, y) =>
        Color.White.WithAlpha(MathF.Pow(0.5f + 0.3f * MathF.Sin(2 * TwoPi * x) + 0.2f * MathF.Sin(5 * TwoPi * x), 3) * (1 - MathF.Abs(2 * y - 1)))),
        "sea light"), pixelsPerUnit: 6);

    [Part] private SceneObject fans = null!, fan = null!, ground = null!;
    [Part] private List<SceneObject> lamp = null!;

    private scrBarMaker? barMaker;

    public override void SetUp()
    {
        ground.Add<WiderScreen>();
        if (IsMotionReduced)
        {
            fan.SetActive(false);
            return;
        }
        foreach (SceneObject one in lamp) one.Add(new scrVolumeTrackerFade { freq = 6, maxmultiplier = 2 });
        AddSeaLight();
        fan.Add(new scrBgbarnew { minheight = 0.35f, maxheight = 1.1f });
        barMaker = (scrBarMaker)fans.Add(new scrBarMaker { objBar = fan, barwidth = FanDistance, barborder = 0.3f, minfreq = 0, maxfreq = 120 });
    }

    private void AddSeaLight()
    {
        SpriteRenderer stripes = WorldParts.Picture(level.scenery.Transform, "Sea Light", lightSprite, -87, "Bg");
        stripes.SharedMaterial = new Material("Korvex/ScrollingSprite");
        stripes.Material.SetVector("_ScrollSpeed", default);
        (stripes.Color, stripes.Transform.LocalPosition) = (Color.Hex("7ff4ea").WithAlpha(0.35f), new Vector3(0, -4.6f, 0));
        stripes.Transform.LocalScale = new Vector3(1.3f, 0.6f, 1);
        stripes.Object.Add(new RotateCross { speed = new Vector2(0.015f, 0) });
    }

    /// <summary>
    /// Moves the fans to the middle of the view once they exist. They are created around the middle of the world.
    /// </summary>
    public override void Update()
    {
        if (barMaker is not { listBgbars: { Count: > 0 } bars }) return;
        for (int i = 0; i < bars.Count; i++) bars[i].Transform.LocalPosition = new Vector3(FanDistance * (i + 0.5f - bars.Count / 2f), 0, 0);
        barMaker = null;
    }
}
