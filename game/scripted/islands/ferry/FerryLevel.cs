namespace Tessaroon;

/// <summary>
/// Boats carry the planets over a lake at night. The level can't be played without seeing the boats and lily pads, so they are in
/// its file, and also appear at low quality.
/// </summary>
public sealed class FerryLevel() : UngradedLevel("XM")
{
    protected override string PlanName => "ferry";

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
