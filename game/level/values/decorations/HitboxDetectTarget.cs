namespace Tessaroon;

/// <summary>What a hitbox reacts to.</summary>
public enum HitboxDetectTarget
{
    Planet,
    Decoration,
}
