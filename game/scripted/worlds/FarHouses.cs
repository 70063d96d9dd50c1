using System.Numerics;

namespace Tessaroon;

/// <summary>
/// A dark row of houses. Except with reduced effects, each grows a little with its frequency band of the song, and all flash
/// faintly with each hit.
/// </summary>
public sealed class FarHouses : StoryPiece
{
    /// <summary>Without overload, the highest house grows by about a tenth in the loudest bar of the song.</summary>
    private const float HeightMultiplier = 2.6f;
    private const int SortingOrder = -200, BandsPerHouse = 2;
    private const float HouseDistance = 1.05f;

    /// <summary>Heights from left to right, repeated along the row.</summary>
    private static readonly float[] heights = [4.1f, 4.9f, 3.6f, 5.2f, 4.4f, 3.9f, 5.5f, 4.6f, 3.4f];
    private static readonly Color houseColor = Color.Hex("6a5a8a").WithAlpha(0.1f), hitColor = Color.Hex("6a5a8a").WithAlpha(0.16f);
    private static readonly Sprite houseSprite = WhiteSquare.Sprite with { Pivot = new Vector2(0.5f, 0) };

    [Part] private Transform houses = null!;

    public override void SetUp()
    {
        const int housesPerSide = 12;
        SpriteRenderer[] row = [.. Enumerable.Range(-housesPerSide, 2 * housesPerSide + 1).Select(Build)];
        if (level.lowVfx) return;
        ColourScheme colours = scrVfx.instance.currentColourScheme;
        colours.colourBarsIdle = colours.colourBarsMiss = houseColor;
        colours.colourBarsHit = hitColor;
        houses.Object.Add(new scrBackgroundBars
        {
            arrBgbars = [.. row.Select(static house => house.Add<scrBgbar>())], indexMultiplier = BandsPerHouse, heightMultiplier = HeightMultiplier,
        });
    }

    private SpriteRenderer Build(int index)
    {
        SpriteRenderer house = WorldParts.Picture(houses, $"House {index}", houseSprite, SortingOrder, "Bg");
        house.Transform.LocalPosition = new Vector3(HouseDistance * index, 0, 0);
        house.Transform.LocalScale = new Vector3(HouseDistance, heights[(index + heights.Length * 2) % heights.Length], 1);
        house.Color = houseColor;
        return house;
    }
}
