namespace Tessaroon;

/// <summary>A level whose picture contains something that only a script can move.</summary>
/// <param name="plan">Name of the scene plan that contains it.</param>
public sealed class PicturedLevel(string world, string plan, params StoryPiece[] pieces) : UngradedLevel(world)
{
    protected override string PlanName => plan;
    protected override IEnumerable<StoryPiece> Pieces => pieces;
}
