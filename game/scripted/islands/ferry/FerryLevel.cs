namespace Tessaroon;

/// <summary>A night on a lake. Boats and lily pads belong to the level's file, since nobody can play without seeing them.</summary>
public sealed class FerryLevel() : UngradedLevel("XM")
{
    protected override string Plan => "ferry";

    protected override IEnumerable<StoryPiece> Pieces
    {
        get
        {
            var shore = new Shore();
            var lanterns = new Lanterns();
            return [shore, lanterns, new NightWater(shore, lanterns), new Fish(shore), new Leaves()];
        }
    }
}
