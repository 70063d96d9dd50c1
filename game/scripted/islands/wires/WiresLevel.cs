namespace Tessaroon;

/// <summary>The picture tears for each cut of the song, and the path continues where the tear leads.</summary>
public sealed class WiresLevel() : UngradedLevel("XC")
{
    protected override string PlanName => "wires";

    protected override IEnumerable<StoryPiece> Pieces
    {
        get
        {
            var path = new TornPath();
            return [path, new CircuitBoard(path), new CustomTileFlash(TileFlashStyle.Christmas, Color.Hex("ffe14a"), Color.Hex("46e08a"))];
        }
    }
}
