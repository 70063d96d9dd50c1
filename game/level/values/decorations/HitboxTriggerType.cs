namespace Tessaroon;

/// <summary>Whether and when a hitbox can be triggered again.</summary>
public enum HitboxTriggerType
{
    Once,
    PerTouch,
    Repeat,
}
