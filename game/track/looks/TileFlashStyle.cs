namespace Tessaroon;

/// <summary>How the tiles of a built-in world light up when a planet lands.</summary>
public enum TileFlashStyle
{
    Rando,
    Christmas,
    PureWhite,
    OnlyTopWhite,
    AlwaysOn,
    AlwaysBlack,
    RandomGlowSprites,
    MoveToTopLayer,
}
