namespace Tessaroon;

/// <summary>Two friends turn a long rope over the road. Whoever looks at it presses right: it comes down on each tile in its time.</summary>
public sealed class RopeLevel() : UngradedLevel("RJ")
{
    protected override string Plan => "rope";

    protected override IEnumerable<StoryPiece> Pieces
    {
        get
        {
            var turns = new RopeTurns(this, Persistence.wantsCalm);
            var pig = new SkippingPig(turns);
            var ropes = new Ropes(turns);
            return
            [
                new PaleRim(Color.Hex("fff6e0")), new SchoolYard(turns), pig, new SkippingGhost(),
                new RopeDormouse(turns, pig), new RopeHare(turns, pig), ropes, new LatePigeon(turns, ropes),
            ];
        }
    }
}
