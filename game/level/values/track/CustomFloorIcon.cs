namespace Tessaroon;

/// <summary>The icons that a level maker may put on a tile; each has its namesake in <see cref="FloorIcon"/>.</summary>
public enum CustomFloorIcon
{
    None, Snail, DoubleSnail, Rabbit, DoubleRabbit, Swirl, Checkpoint, HoldArrowShort, HoldArrowLong,
    HoldReleaseShort, HoldReleaseLong, MultiPlanetTwo, MultiPlanetThreeMore, Portal,
}
