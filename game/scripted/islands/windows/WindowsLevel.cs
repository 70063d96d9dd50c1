namespace Tessaroon;

/// <summary>A house whose lit windows tell how far the path turns.</summary>
public sealed class WindowsLevel() : UngradedLevel("XO")
{
    private readonly HouseFront house = new();

    protected override string PlanName => "windows";
    protected override IEnumerable<StoryPiece> Pieces => [new TileRim(Color.Hex("3a1222")), house, new Curtains(house), new HouseDetails()];
}
