namespace Tessaroon;

/// <summary>A shadow play: two hands and a lamp play all the parts on a wall.</summary>
public sealed class ShadowsLevel() : UngradedLevel("XS")
{
    private readonly Lamplight lamp = new();

    protected override string Plan => "shadows";
    protected override IEnumerable<StoryPiece> Pieces =>
        [new PaleRim(Color.Hex("fff3d6")), new PassedTiles(TileFlashStyle.AlwaysBlack), lamp, new RoadShadow(lamp), new HandPlay(lamp), new Orrery(), new Viewers()];
}
