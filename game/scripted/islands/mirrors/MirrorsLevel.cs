namespace Tessaroon;

/// <summary>A night folded by mirrors, one of which the path leads through. Song and path are the same from both ends.</summary>
public sealed class MirrorsLevel() : UngradedLevel("MN")
{
    protected override string Plan => "mirrors";

    protected override IEnumerable<StoryPiece> Pieces
    {
        get
        {
            var road = new WayToStar();
            return [road, new GlassNight(road), new Mirrors(road), new PassedTiles(TileFlashStyle.PureWhite)];
        }
    }
}
