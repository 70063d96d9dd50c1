namespace Tessaroon;

/// <summary>The colour schemes of a planet that is a decoration.</summary>
public enum PlanetDecorationColorType
{
    DefaultRed,
    DefaultBlue,
    Gold,
    Overseer,
    Custom,
}
