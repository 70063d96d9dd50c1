namespace Tessaroon;

/// <summary>Three hares sing a round: the same tune, each starting later than the one before.</summary>
public sealed class RosesLevel() : UngradedLevel("XR")
{
    protected override string Plan => "roses";
    protected override IEnumerable<StoryPiece> Pieces => [new PaleRim(Color.Hex("fff2ee")), new PassedTiles(TileFlashStyle.AlwaysOn), new Rose(), new Hares()];

    /// <summary>
    /// When a run fails, butterflies in the colours of the planets fly up, except with reduced effects or low quality.
    /// </summary>
    protected override void WriteBeats()
    {
        if (!Persistence.wantsCalm) Add<scrButterfliesOnFail>();
    }
}
