namespace Tessaroon;

/// <summary>A round for three hares: the same tune three times at once.</summary>
public sealed class RosesLevel() : UngradedLevel("XR")
{
    protected override string Plan => "roses";
    protected override IEnumerable<StoryPiece> Pieces => [new PaleRim(Color.Hex("fff2ee")), new PassedTiles(TileFlashStyle.AlwaysOn), new Rose(), new Hares()];

    /// <summary>Whoever misses is left by two kinds of butterflies.</summary>
    protected override void WriteBeats()
    {
        if (!Persistence.wantsCalm) Add<scrButterfliesOnFail>();
    }
}
