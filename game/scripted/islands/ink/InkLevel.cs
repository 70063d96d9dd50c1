namespace Tessaroon;

/// <summary>A few lines of the pen turn each blot into a picture, and into another one when its sheet has been turned.</summary>
public sealed class InkLevel() : UngradedLevel("XI")
{
    protected override string PlanName => "ink";

    protected override IEnumerable<StoryPiece> Pieces
    {
        get
        {
            var sheets = new InkSheets();
            return [sheets, new Signature(sheets), new Pen(sheets), new TileRim(Color.Hex("fffdf6"))];
        }
    }
}
