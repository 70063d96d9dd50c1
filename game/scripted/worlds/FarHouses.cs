using System.Numerics;

namespace Tessaroon;

/// <summary>
/// A dark row of houses. Except with reduced effects, each grows a little with its frequency band of the song, and all flash
/// faintly with each hit.
/// </summary>
public sealed class FarHouses : StoryPiece
{
    /// <summary>Without overload, the highest house grows by about a tenth in the loudest bar of the song.</summary>
    private const float Rise = 2.6f;
    private const int Behind = -200, BandsApart = 2;
    private const float Apart = 1.05f;

    /// <summary>Heights from left to right, repeated along the row.</summary>
    private static readonly float[] heights = [4.1f, 4.9f, 3.6f, 5.2f, 4.4f, 3.9f, 5.5f, 4.6f, 3.4f];
    private static readonly Color dark = Color.Hex("6a5a8a").WithAlpha(0.1f), lighter = Color.Hex("6a5a8a").WithAlpha(0.16f);
    private static readonly Sprite upright = Blank.Sprite with { Pivot = new Vector2(0.5f, 0) };

    [Part] private Transform houses = null!;

    public override void SetUp()
    {
        const int toEachSide = 12;
        SpriteRenderer[] row = [.. Enumerable.Range(-toEachSide, 2 * toEachSide + 1).Select(Build)];
        if (level.lowVfx) return;
        ColourScheme colours = scrVfx.instance.currentColourScheme;
        colours.colourBarsIdle = colours.colourBarsMiss = dark;
        colours.colourBarsHit = lighter;
        houses.Object.Add(new scrBackgroundBars
        {
            arrBgbars = [.. row.Select(static house => house.Add<scrBgbar>())], indexMultiplier = BandsApart, heightMultiplier = Rise,
        });
    }

    private SpriteRenderer Build(int place)
    {
        SpriteRenderer house = WorldParts.Picture(houses, $"House {place}", upright, Behind, "Bg");
        house.Transform.LocalPosition = new Vector3(Apart * place, 0, 0);
        house.Transform.LocalScale = new Vector3(Apart, heights[(place + heights.Length * 2) % heights.Length], 1);
        house.Color = dark;
        return house;
    }
}
