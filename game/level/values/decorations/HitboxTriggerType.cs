namespace Tessaroon;

/// <summary>When a hitbox that has fired fires again.</summary>
public enum HitboxTriggerType
{
    Once,
    PerTouch,
    Repeat,
}
