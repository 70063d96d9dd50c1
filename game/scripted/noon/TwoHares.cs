using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Two hares on the meadow, one red and one blue, move like the planets: with each tile, the rear one leaps over the other. Where
/// one press counts for two tiles, both leap together.
/// </summary>
public sealed class TwoHares : StoryPiece
{
    /// <summary>Hares run from the left edge of a narrow screen to where the text at the end begins.</summary>
    private const float FirstX = -6.1f, Apart = 0.54f, Ground = -4.1f, Height = 0.9f, Size = 1.4f, LeapBeats = 0.45f;
    private const int Places = 6, Order = 12;
    /// <summary>The hares are in moonlight until the lamp is on.</summary>
    private const float LampGoesOn = 17, LampIsOn = 23;

    private static readonly Color moonlight = Color.Hex("7c80c8");
    private static readonly Color[] coats = [Color.Hex("ff8a80"), Color.Hex("7cc8ff")];

    private readonly SpriteRenderer[] hares = new SpriteRenderer[2];
    private readonly double[] leaps = [double.MinValue, double.MinValue];
    private readonly int[] tiles = [0, 1];
    private List<Sprite> run = null!;

    public override void SetUp()
    {
        run = Content.LoadDrawing("figures/noon")!.Row("hare");
        for (int i = 0; i < hares.Length; i++)
        {
            hares[i] = WorldParts.Picture(level.scenery.Transform, $"Hare {i}", run[0], Order, "Bg");
            hares[i].Transform.LocalScale = new Vector3(Size);
        }
    }

    public override void Update()
    {
        int reached = controller.currFloor.OrNull()?.seqID ?? 0;
        for (int i = 0; i < hares.Length; i++)
        {
            int tile = reached - (reached + i) % 2;
            if (tile > tiles[i]) (tiles[i], leaps[i]) = (tile, songBeat);
            Show(hares[i], i);
        }
    }

    private void Show(SpriteRenderer hare, int i)
    {
        float share = lowVfx ? 1 : (float)Math.Clamp((songBeat - leaps[i]) / LeapBeats, 0, 1), from = PlaceOf(tiles[i] - 2), to = PlaceOf(tiles[i]);
        hare.Transform.LocalPosition = new Vector3(float.Lerp(from, to, share), Ground + Height * 4 * share * (1 - share), 0);
        hare.Sprite = run[share < 1 ? 1 : 0];
        if (from != to) hare.FlipX = to < from;
        hare.Color = Color.Mix(coats[i] * moonlight, coats[i], Motion.Share(songBeat, LampGoesOn, LampIsOn));
    }

    /// <summary>X position of a hare on a tile. The hares run to the right, then back to the left, again and again.</summary>
    private static float PlaceOf(int tile)
    {
        int way = Math.Abs(tile) % (2 * Places);
        return FirstX + Apart * Math.Min(way, 2 * Places - way);
    }
}
