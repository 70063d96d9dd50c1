namespace Tessaroon;

/// <summary>A night folded by mirrors, one of which the path leads through. Song and path are the same from both ends.</summary>
public sealed class MirrorsLevel() : UngradedLevel("MN")
{
    protected override string PlanName => "mirrors";

    protected override IEnumerable<StoryPiece> Pieces
    {
        get
        {
            var path = new StarPath();
            return [path, new GlassMountains(path), new Mirrors(path), new CustomTileFlash(TileFlashStyle.PureWhite)];
        }
    }
}
