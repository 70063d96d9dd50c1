namespace Tessaroon;

/// <summary>The large level of the fifth world, a canon in which each planet has its own voice.</summary>
public sealed class CanonLevel() : UngradedLevel("5")
{
    protected override string PlanName => "canon";
    protected override IEnumerable<StoryPiece> Pieces => [new ThirdVoice(), new AdriftLeaves()];
}
