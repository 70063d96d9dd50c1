namespace Tessaroon;

/// <summary>A house that writes in light how far the road turns.</summary>
public sealed class WindowsLevel() : UngradedLevel("XO")
{
    private readonly HouseFront house = new();

    protected override string Plan => "windows";
    protected override IEnumerable<StoryPiece> Pieces => [new PaleRim(Color.Hex("3a1222")), house, new Curtains(house), new HouseLife()];
}
