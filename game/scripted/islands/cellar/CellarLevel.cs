namespace Tessaroon;

/// <summary>Somebody is chased through a dark cellar, because the cake is for him.</summary>
public sealed class CellarLevel() : UngradedLevel("ML")
{
    protected override string Plan => "cellar";
    protected override IEnumerable<StoryPiece> Pieces => [];
}
