namespace Tessaroon;

/// <summary>A level of the worlds in whose picture something moves that only a script can move.</summary>
/// <param name="plan">Where it stands.</param>
public sealed class PicturedLevel(string world, string plan, params StoryPiece[] pieces) : UngradedLevel(world)
{
    protected override string Plan => plan;
    protected override IEnumerable<StoryPiece> Pieces => pieces;
}
