namespace Tessaroon;

/// <summary>A marching band accompanies the planets in step, and part of it finally crosses the path.</summary>
public sealed class FanfareLevel() : UngradedLevel("XF")
{
    /// <summary>Passed tiles take festive colours, as dark as the path.</summary>
    private static readonly CustomTileFlash confetti =
        new(TileFlashStyle.Rando, Color.Hex("7a2340"), Color.Hex("1f3f8a"), Color.Hex("4a2468"), Color.Hex("0f5a5a"));

    protected override string PlanName => "fanfare";
    protected override IEnumerable<StoryPiece> Pieces =>
        [new TileRim(Color.Hex("fff8e0")), confetti, new Street(), new BandStand(), new Pigeons(), new Parade()];
}
