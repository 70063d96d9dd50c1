namespace Tessaroon;

/// <summary>The icons that authors can put on a tile. The names are also values of <c>FloorIcon</c>.</summary>
public enum CustomFloorIcon
{
    None, Snail, DoubleSnail, Rabbit, DoubleRabbit, Swirl, Checkpoint, HoldArrowShort, HoldArrowLong,
    HoldReleaseShort, HoldReleaseLong, MultiPlanetTwo, MultiPlanetThreeMore, Portal,
}
