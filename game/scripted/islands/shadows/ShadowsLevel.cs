namespace Tessaroon;

/// <summary>A shadow play: two hands and a lamp play all the parts on a wall.</summary>
public sealed class ShadowsLevel() : UngradedLevel("XS")
{
    private readonly Lamplight lamp = new();

    protected override string PlanName => "shadows";
    protected override IEnumerable<StoryPiece> Pieces =>
        [new TileRim(Color.Hex("fff3d6")), new CustomTileFlash(TileFlashStyle.AlwaysBlack), lamp, new PathShadow(lamp), new HandPlay(lamp),
            new Orrery(), new Viewers()];
}
