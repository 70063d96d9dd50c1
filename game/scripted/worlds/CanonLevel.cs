namespace Tessaroon;

/// <summary>The fifth world's large level, in which every planet has a voice of its own.</summary>
public sealed class CanonLevel() : UngradedLevel("5")
{
    protected override string Plan => "canon";
    protected override IEnumerable<StoryPiece> Pieces => [new ThirdVoice(), new AdriftLeaves()];
}
