namespace Tessaroon;

/// <summary>Each blot becomes something by a stroke or two of the pen, and something else when its sheet is turned.</summary>
public sealed class InkLevel() : UngradedLevel("XI")
{
    protected override string Plan => "ink";

    protected override IEnumerable<StoryPiece> Pieces
    {
        get
        {
            var sheets = new InkSheets();
            return [sheets, new Signature(sheets), new Pen(sheets), new PaleRim(Color.Hex("fffdf6"))];
        }
    }
}
