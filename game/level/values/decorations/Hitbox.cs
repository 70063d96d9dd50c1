namespace Tessaroon;

/// <summary>The shape of the area that reacts to touches.</summary>
public enum Hitbox
{
    Box,
    Circle,
    Capsule,
}
