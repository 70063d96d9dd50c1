namespace Tessaroon;

/// <summary>The icons that authors can put on a tile. <see cref="FloorIcon"/> has these names too.</summary>
public enum CustomFloorIcon
{
    None, Snail, DoubleSnail, Rabbit, DoubleRabbit, Swirl, Checkpoint, HoldArrowShort, HoldArrowLong,
    HoldReleaseShort, HoldReleaseLong, MultiPlanetTwo, MultiPlanetThreeMore, Portal,
}
