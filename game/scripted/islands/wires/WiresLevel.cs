namespace Tessaroon;

/// <summary>The picture tears for each cut of the song, and the path continues where the tear leads.</summary>
public sealed class WiresLevel() : UngradedLevel("XC")
{
    protected override string Plan => "wires";

    protected override IEnumerable<StoryPiece> Pieces
    {
        get
        {
            var road = new TornRoad();
            return [road, new CircuitBoard(road), new PassedTiles(TileFlashStyle.Christmas, Color.Hex("ffe14a"), Color.Hex("46e08a"))];
        }
    }
}
