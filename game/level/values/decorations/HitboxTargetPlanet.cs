namespace Tessaroon;

/// <summary>Which planets a hitbox reacts to: the one standing on the tile, the others, or all.</summary>
public enum HitboxTargetPlanet
{
    Any,
    Center,
    Orbiting,
}
