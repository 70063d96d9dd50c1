namespace Tessaroon;

/// <summary>A round for three hares: the same tune three times at once.</summary>
public sealed class RosesLevel() : UngradedLevel("XR")
{
    protected override string Plan => "roses";
    protected override IEnumerable<StoryPiece> Pieces => [new Rose(), new Hares()];
}
