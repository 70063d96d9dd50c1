namespace Tessaroon;

/// <summary>The icon on a tile. Level files use some of these names, see <see cref="CustomFloorIcon"/>.</summary>
public enum FloorIcon
{
    None,
    Snail,
    DoubleSnail,
    Rabbit,
    DoubleRabbit,
    Swirl,
    SwirlCW,
    SameSpeed,
    OneVfx,
    Vfx,
    Checkpoint,
    HoldArrowShort,
    HoldArrowLong,
    HoldReleaseShort,
    HoldReleaseLong,
    MultiPlanetTwo,
    MultiPlanetThreeMore,
    MultiPlanetThreeLess,
    ForceNone,
    AnimatedSnail,
    AnimatedRabbit,
    AnimatedDoubleSnail,
    AnimatedDoubleRabbit,
    Decoration,
    Portal,
}
