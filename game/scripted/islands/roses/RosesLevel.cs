namespace Tessaroon;

/// <summary>Three hares sing a round: the same tune, each starting later than the one before.</summary>
public sealed class RosesLevel() : UngradedLevel("XR")
{
    protected override string PlanName => "roses";
    protected override IEnumerable<StoryPiece> Pieces =>
        [new TileRim(Color.Hex("fff2ee")), new CustomTileFlash(TileFlashStyle.AlwaysOn), new Rose(), new Hares()];

    /// <summary>
    /// When a run fails, butterflies in the colours of the planets fly up, except with reduced effects or low quality.
    /// </summary>
    protected override void RegisterActions()
    {
        if (!Persistence.prefersReducedMotion) Add<scrButterfliesOnFail>();
    }
}
