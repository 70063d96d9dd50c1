namespace Tessaroon;

/// <summary>What is drawn on a tile. Level files name these values.</summary>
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
