namespace Tessaroon;

/// <summary>When the planets reach each tile, and how far they turn on it.</summary>
public sealed partial class scrLevelMaker
{
    public void CalculateFloorEntryTimes() { } // declared only

    /// <summary>Makes the countdown a part of the first tile's turn.</summary>
    public void CalculateFloorAngleLengths() { } // declared only

    public double CalculateSingleFloorAngleLength(scrFloor cf) => 0; // declared only
}
