using System.Numerics;

namespace Tessaroon;

/// <summary>
/// Two hares on the meadow, one red and one blue, move like the planets: with each tile, the rear one leaps over the other. Where
/// one press counts for two tiles, both leap together.
/// </summary>
public sealed class TwoHares : StoryPiece
{
    /// <summary>Hares run from the left edge of a narrow screen to where the text at the end begins.</summary>
    private const float FirstX = -6.1f, StepDistance = 0.54f, GroundY = -4.1f, LeapHeight = 0.9f, Scale = 1.4f, LeapBeats = 0.45f;
    private const int StepCount = 6, Order = 12;
    /// <summary>The hares are in moonlight until the lamp is on.</summary>
    private const float LampOnBeat = 17, FullLightBeat = 23;

    private static readonly Color moonlight = Color.Hex("7c80c8");
    private static readonly Color[] hareColors = [Color.Hex("ff8a80"), Color.Hex("7cc8ff")];

    private readonly SpriteRenderer[] hares = new SpriteRenderer[2];
    private readonly double[] leapStartBeats = [double.MinValue, double.MinValue];
    private readonly int[] tiles = [0, 1];
    private List<Sprite> runFrames = null!;

    public override void SetUp()
    {
        runFrames = Content.LoadDrawing("figures/noon")!.GetFrames("hare");
        for (int i = 0; i < hares.Length; i++)
        {
            hares[i] = WorldParts.Picture(level.scenery.Transform, $"Hare {i}", runFrames[0], Order, "Bg");
            hares[i].Transform.LocalScale = new Vector3(Scale);
        }
    }

    public override void Update()
    {
        int currentTile = controller.currFloor.OrNull()?.seqID ?? 0;
        for (int i = 0; i < hares.Length; i++)
        {
            int tile = currentTile - (currentTile + i) % 2;
            if (tile > tiles[i]) (tiles[i], leapStartBeats[i]) = (tile, songBeat);
            Show(hares[i], i);
        }
    }

    private void Show(SpriteRenderer hare, int i)
    {
        float progress = lowVfx ? 1 : (float)Math.Clamp((songBeat - leapStartBeats[i]) / LeapBeats, 0, 1),
            from = TileX(tiles[i] - 2), to = TileX(tiles[i]);
        hare.Transform.LocalPosition = new Vector3(float.Lerp(from, to, progress), GroundY + LeapHeight * 4 * progress * (1 - progress), 0);
        hare.Sprite = runFrames[progress < 1 ? 1 : 0];
        if (from != to) hare.FlipX = to < from;
        hare.Color = Color.Mix(hareColors[i] * moonlight, hareColors[i], Motion.SmoothStep(songBeat, LampOnBeat, FullLightBeat));
    }

    /// <summary>X position of a hare on a tile. The hares run to the right, then back to the left, again and again.</summary>
    private static float TileX(int tile)
    {
        int step = Math.Abs(tile) % (2 * StepCount);
        return FirstX + StepDistance * Math.Min(step, 2 * StepCount - step);
    }
}
