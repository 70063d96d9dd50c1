namespace Tessaroon;

/// <summary>The icons that authors can put on a tile. <see cref="FloorIcon"/> has the same names.</summary>
public enum CustomFloorIcon
{
    None, Snail, DoubleSnail, Rabbit, DoubleRabbit, Swirl, Checkpoint, HoldArrowShort, HoldArrowLong,
    HoldReleaseShort, HoldReleaseLong, MultiPlanetTwo, MultiPlanetThreeMore, Portal,
}
