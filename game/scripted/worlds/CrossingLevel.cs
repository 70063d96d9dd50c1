namespace Tessaroon;

/// <summary>6-2, behind whose shops the city goes on.</summary>
public sealed class CrossingLevel() : UngradedLevel("6")
{
    protected override string Plan => "crossing";
    protected override IEnumerable<StoryPiece> Pieces => [new FarHouses()];
}
