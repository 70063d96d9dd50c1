namespace Tessaroon;

/// <summary>Level 6-2, with a row of houses far behind the shops.</summary>
public sealed class CrossingLevel() : UngradedLevel("6")
{
    protected override string PlanName => "crossing";
    protected override IEnumerable<StoryPiece> Pieces => [new FarHouses()];
}
