namespace Tessaroon;

/// <summary>One tree in four seasons, in each of which the path turns in its own way.</summary>
public sealed class TreeLevel() : UngradedLevel("XH")
{
    protected override string PlanName => "tree";
    protected override IEnumerable<StoryPiece> Pieces => [new Seasons(), new Crown(), new Dormouse()];
}
