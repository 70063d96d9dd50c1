namespace Tessaroon;

/// <summary>
/// Boats carry the planets over a lake at night. The boats and lily pads are in the level's file, so that they also appear at low
/// quality: the level can't be played without seeing them.
/// </summary>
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
