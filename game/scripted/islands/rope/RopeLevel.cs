namespace Tessaroon;

/// <summary>Two friends turn a long rope over the path. Each tile is struck exactly when the player has to press.</summary>
public sealed class RopeLevel() : UngradedLevel("RJ")
{
    protected override string PlanName => "rope";

    protected override IEnumerable<StoryPiece> Pieces
    {
        get
        {
            var turns = new RopeTurns(this, Persistence.prefersReducedMotion);
            var pig = new SkippingPig(turns);
            var ropes = new Ropes(turns);
            return
            [
                new TileRim(Color.Hex("fff6e0")), new SchoolYard(turns), pig, new SkippingGhost(),
                new RopeDormouse(turns, pig), new RopeHare(turns, pig), ropes, new LatePigeon(turns, ropes),
            ];
        }
    }
}
