namespace Tessaroon;

/// <summary>The fonts that levels may choose by name. Where a system lacks one, one of equal widths takes its place.</summary>
public sealed partial class QelConstants
{
    public Font arialFont = new("Arial", 400);
    public Font comicSansMSFont = new("Comic Sans MS", 400);
    public Font courierNewFont = new("Courier New", 400);
    public Font georgiaFont = new("Georgia", 400);
    public Font impactFont = new("Impact", 400);
    public Font timesNewRomanFont = new("Times New Roman", 400);
}
