namespace Tessaroon;

/// <summary>One tree in four seasons, each with its own way to turn.</summary>
public sealed class TreeLevel() : UngradedLevel("XH")
{
    protected override string Plan => "tree";
    protected override IEnumerable<StoryPiece> Pieces => [new Seasons(), new Crown(), new Dormouse()];
}
